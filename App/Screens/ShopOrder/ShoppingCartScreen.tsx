import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { Heading } from '../../Components/Controls/Heading';
import { RefreshIcon } from '../../Components/Controls/RefreshIcon';
import { Touchable } from '../../Components/Controls/Touchable';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { useAppForeground } from '../../Components/Frame/useAppForeground';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { HideOnScrollView } from '../../Components/Shop/HideOnScrollView';
import { TAB_BAR_HEIGHT } from '../../Components/Shop/tabBarHeight';
import { toNationalNumber } from '../../Customer/msisdn';
import { cartTexts as texts } from '../../Localisation/cartTexts';
import { CartActions } from '../../Store/cart';
import { useAppSelector } from '../../Store/hooks';
import { getPurchase } from '../../Store/orderItems';
import { ProfileSelectors } from '../../Store/profile';
import { store } from '../../Store/store';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { CartContent } from './CartContent';
import { EmptyCart, refreshCart } from './EmptyCart';
import { checkProcessingOrders } from './LastOrderNote';

function checkVoucherAndOrders() {
  store.dispatch(CartActions.getCartActiveOffersAttempt());
  checkProcessingOrders();
}

/** Callers start loading the cart before they open this screen. */
export const ShoppingCartScreen = withPageTracker(function ShoppingCartScreen() {
  const purchase = getPurchase(useAppSelector(({ cart }) => cart.orderItems));
  const isRefreshing = useAppSelector(({ cart }) => cart.isRefreshing);
  const hasFailed = useAppSelector(({ cart }) => cart.requestState === 'failed');
  // Called on focus, because a new purchase in the cart has another voucher, or none.
  useFocusEffect(useCallback(checkVoucherAndOrders, []));
  useAppForeground(checkProcessingOrders);

  return (
    <>
      <WhiteHeader title={texts.cart} exitButton="close" />
      <ScreenContainer isLoading={isRefreshing}>
        <HideOnScrollView
          keyboardShouldPersistTaps="handled"
          automaticallyAdjustKeyboardInsets
          contentContainerStyle={[styles.content, { paddingBottom: TAB_BAR_HEIGHT }]}
        >
          <Top isKnown={purchase !== undefined || !(isRefreshing || hasFailed)} count={purchase ? 1 : 0} />
          {purchase && <CartContent purchase={purchase} />}
          {!purchase && !isRefreshing && (
            <View style={styles.empty}>
              <EmptyCart hasFailed={hasFailed} />
            </View>
          )}
        </HideOnScrollView>
      </ScreenContainer>
    </>
  );
}, 'ShoppingCartScreen');

/** Doesn't call the cart empty while its contents are unknown. */
function Top({ isKnown, count }: { isKnown: boolean; count: number }) {
  const msisdn = useAppSelector(ProfileSelectors.selectMsisdn);
  return (
    <View>
      <Heading>{isKnown ? texts.inCart(count) : ' '}</Heading>
      <View style={styles.row}>
        <Text style={typography.body}>{toNationalNumber(msisdn)}</Text>
        <Touchable onPress={refreshCart} style={styles.reload}>
          <Text style={styles.reloadText}>{texts.reload}</Text>
          <RefreshIcon color={Colors.qlAnotherRed} />
        </Touchable>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, padding: Spacing.screen, gap: Spacing.tiles },
  empty: { flexGrow: 1, marginHorizontal: -Spacing.screen }, // it has its own padding
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', columnGap: 8 },
  reload: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  reloadText: { ...typography.body, color: Colors.qlAnotherRed },
});
