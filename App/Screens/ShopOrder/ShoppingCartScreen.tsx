import { useFocusEffect } from '@react-navigation/native';
import { Image } from 'expo-image';
import { useCallback, useRef } from 'react';
import { KeyboardAvoidingView, StyleSheet, Text, View } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { Heading } from '../../Components/Controls/Heading';
import { RefreshIcon } from '../../Components/Controls/RefreshIcon';
import { Touchable } from '../../Components/Controls/Touchable';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { Notice } from '../../Components/Notices/Notice';
import { HideOnScrollView } from '../../Components/Shop/HideOnScrollView';
import { useTabBarRoom } from '../../Components/Shop/useTabBarRoom';
import { nationalNumber } from '../../Customer/msisdn';
import { ALERT_ERRORS } from '../../Localisation/alertErrors';
import { appStrings } from '../../Localisation/appStrings';
import { cartTexts as texts } from '../../Localisation/cartTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { CartActions, purchaseIn } from '../../Store/cart';
import { FlowActions } from '../../Store/flow';
import { useStoreState } from '../../Store/hooks';
import { ProductDetailsActions } from '../../Store/productDetails';
import { ProfileActions, ProfileSelectors } from '../../Store/profile';
import type { RootState } from '../../Store/reducers';
import { store } from '../../Store/store';
import { Colors, IS_IOS_DEVICE, Spacing, typography } from '../../Theme/AppTheme';
import { CartContent } from './CartContent';

const refresh = () => store.dispatch(CartActions.refreshCartAttempt());
const askForOffers = () => void store.dispatch(CartActions.getCartActiveOffersAttempt());

const askedNumber = ({ productDetails, flow }: RootState) => ({
  isNew: Boolean(productDetails.isRequestingNewContractNumber),
  isExamined: flow.isVettingACQ,
  isPrepaid: flow.mnpPrepaid,
});

/**
 * Whoever goes on with the cart asks for its number. Back here, it is again that of the offer that lies below: else the
 * next press on its button would order it for the other one.
 */
function useNumberBelow() {
  const below = useRef<ReturnType<typeof askedNumber>>(undefined);
  const askAgain = useCallback(() => {
    const { dispatch, getState } = store;
    const now = askedNumber(getState());
    below.current ??= now;
    const { isNew, isExamined, isPrepaid } = below.current;
    dispatch(FlowActions.setVettingACQ(isExamined));
    dispatch(FlowActions.setMnpPrepaid(isPrepaid));
    if (isNew === now.isNew) return;
    dispatch(ProductDetailsActions.setIsRequestingNewContractNumber(isNew));
    // The back end offers plans for the number that it was told last.
    const { personalInfo } = getState().profile;
    dispatch(ProfileActions.savePersonalInfoAttempt(personalInfo, isNew ? 'refreshACQ' : 'refresh'));
  }, []);
  useFocusEffect(askAgain);
}

/** The one purchase that the customer has under way. Whoever opens it has asked for what it holds. */
export const ShoppingCartScreen = withPageTracker(function ShoppingCartScreen() {
  const purchase = purchaseIn(useStoreState(({ cart }) => cart.orderItems));
  const isRefreshing = useStoreState(({ cart }) => cart.isRefreshing);
  const hasFailed = useStoreState(({ cart }) => cart.serverError !== null);
  const paddingBottom = useTabBarRoom();
  // Another purchase may have been put in while the cart lay below: it has another voucher, or none.
  useFocusEffect(useCallback(askForOffers, []));
  useNumberBelow();

  return (
    <>
      <WhiteHeader title={texts.cart} exit="close" />
      <ScreenContainer isLoading={isRefreshing}>
        <KeyboardAvoidingView behavior={IS_IOS_DEVICE ? 'padding' : undefined} style={styles.fill}>
          <HideOnScrollView
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={[styles.content, { paddingBottom }]}
          >
            <Top isKnown={purchase !== undefined || !(isRefreshing || hasFailed)} count={purchase ? 1 : 0} />
            {purchase && <CartContent purchase={purchase} />}
            {!purchase && !isRefreshing && (hasFailed ? <Failed /> : <Empty />)}
          </HideOnScrollView>
        </KeyboardAvoidingView>
      </ScreenContainer>
    </>
  );
}, 'ShoppingCartScreen');

/** A cart that nobody could be asked about isn't called empty. */
function Top({ isKnown, count }: { isKnown: boolean; count: number }) {
  const msisdn = useStoreState(ProfileSelectors.selectMsisdn);
  return (
    <View>
      <Heading>{isKnown ? texts.inCart(count) : ' '}</Heading>
      <View style={styles.row}>
        <Text style={typography.body}>{nationalNumber(msisdn)}</Text>
        <Touchable onPress={refresh} style={styles.reload}>
          <Text style={styles.reloadText}>{texts.reload}</Text>
          <RefreshIcon color={Colors.qlAnotherRed} />
        </Touchable>
      </View>
    </View>
  );
}

const Failed = () => (
  <Notice
    text={ALERT_ERRORS.alert_all_data_not_loaded}
    action={{ text: appStrings.COMMON.tryAgainNetwork, onPress: refresh }}
  />
);
const Empty = () => (
  <Notice
    kind="nothing"
    picture={<Image source={require('../../Images/Eshop/SimReplacement/cos-icon.svg')} style={styles.drawing} />}
    title={texts.empty}
    text={texts.emptyText}
    action={{ text: texts.backToShop, onPress: () => rootNavigationService.navigate('EshopDashboardScreen') }}
  />
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { flexGrow: 1, padding: Spacing.screen, gap: Spacing.tiles },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', columnGap: 8 },
  reload: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  reloadText: { ...typography.body, color: Colors.qlAnotherRed },
  drawing: { width: 96, height: 96 },
});
