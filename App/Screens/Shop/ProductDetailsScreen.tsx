import { useFocusEffect } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { Notice } from '../../Components/Notices/Notice';
import { DescriptionSections } from '../../Components/Shop/DescriptionSections';
import { HideOnScrollView } from '../../Components/Shop/HideOnScrollView';
import { TAB_BAR_HEIGHT } from '../../Components/Shop/tabBarHeight';
import { ALERT_ERRORS } from '../../Localisation/alertErrors';
import { appStrings } from '../../Localisation/appStrings';
import { shopTexts as texts } from '../../Localisation/shopTexts';
import { useAppSelector } from '../../Store/hooks';
import { ProductDetailsActions } from '../../Store/productDetails';
import { beginPurchase } from '../../Store/purchase';
import { store } from '../../Store/store';
import { ProductDetails } from './ProductDetails';

const resetFilters = () => void store.dispatch(ProductDetailsActions.applyResetFilters());
/** Called on focus, because the user may have started another purchase in the meantime. */
const resumePurchase = () => beginPurchase('phone', store.getState().productDetails.isShownForNewNumber);

/** Callers start loading the phone before they open this screen. */
export const ProductDetailsScreen = withPageTracker(function ProductDetailsScreen() {
  const product = useAppSelector(({ productDetails }) => productDetails.product);
  const isLoading = useAppSelector(({ productDetails }) => productDetails.loading);
  const hasFailed = useAppSelector(({ productDetails }) => productDetails.serverError !== null);
  useEffect(() => resetFilters, []);
  useFocusEffect(resumePurchase);

  return (
    <>
      <WhiteHeader title={texts.chosenPhone} />
      <ScreenContainer isLoading={isLoading}>
        {product && (
          <HideOnScrollView contentContainerStyle={[styles.content, { paddingBottom: TAB_BAR_HEIGHT }]}>
            <ProductDetails product={product} />
            <DescriptionSections longDescription={product.longDescription} />
          </HideOnScrollView>
        )}
        {!product && !isLoading && (
          <View style={[styles.notice, { paddingBottom: TAB_BAR_HEIGHT }]}>
            {hasFailed ? <Failed /> : <NotFound />}
          </View>
        )}
      </ScreenContainer>
    </>
  );
}, 'ProductDetailsScreen');

const Failed = () => (
  <Notice
    text={ALERT_ERRORS.alert_all_data_not_loaded}
    action={{ text: appStrings.COMMON.tryAgainNetwork, onPress: resetFilters }}
  />
);
const NotFound = () => (
  <Notice kind="nothing" title={texts.notInFilters} action={{ text: texts.seeInAnyForm, onPress: resetFilters }} />
);

const styles = StyleSheet.create({ content: { gap: 12 }, notice: { flex: 1 } });
