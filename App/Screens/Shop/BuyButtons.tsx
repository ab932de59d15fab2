import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { FormMessage } from '../../Components/Forms/FormMessage';
import { useCartButton } from '../../Components/Shop/useCartButton';
import { ALERT_ERRORS } from '../../Localisation/alertErrors';
import { BUY_LABELS, shopTexts as texts } from '../../Localisation/shopTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { CartActions } from '../../Store/cart';
import type { Sku } from '../../Store/catalog';
import { FlowActions } from '../../Store/flow';
import { useStoreState } from '../../Store/hooks';
import { ProductDetailsActions, type ServicePlan } from '../../Store/productDetails';
import { ProfileActions } from '../../Store/profile';
import { store } from '../../Store/store';
import { Spacing } from '../../Theme/AppTheme';
import { type Offer, shownInstallment } from './useOffer';

function examine(isForNewNumber: boolean) {
  // For this phone, whatever the cart holds from before.
  store.dispatch(CartActions.setIsServiceOnlyFlow(false));
  store.dispatch(CartActions.setIsMifiFlow(false));
  store.dispatch(FlowActions.setVettingACQ(isForNewNumber));
  rootNavigationService.navigate('VettingScreen');
}

function packageOf(sku: Sku, plan: ServicePlan) {
  const phoneSkuId = sku.id;
  const serviceSkuId = plan.defaultSku?.id;
  const installmentSkuId = store.getState().cart.withInstallments ? shownInstallment(plan)?.id : undefined;
  store.dispatch(
    ProductDetailsActions.updateProductBundle(phoneSkuId ?? null, serviceSkuId ?? null, installmentSkuId ?? null),
  );
  return CartActions.addToCartAttempt({ phoneSkuId, serviceSkuId, ...(installmentSkuId && { installmentSkuId }) });
}

/** Back to the buyer's own number: the phone's plans are looked for again. */
function keepNumber(switchContract: Offer['switchContract']) {
  store.dispatch(FlowActions.setAbleToBuyAfterVetting(true));
  store.dispatch(FlowActions.setVettingACQ(false));
  store.dispatch(ProductDetailsActions.setIsRequestingNewContractNumber(false));
  switchContract(false);
  store.dispatch(CartActions.setWithInstallmentsFlow(false));
  store.dispatch(ProfileActions.savePersonalInfoAttempt(store.getState().profile.personalInfo, 'refresh', true));
}

export function BuyButtons({ sku = {}, offer }: { sku?: Sku; offer: Offer }) {
  const { appFlow, isVettingACQ, ableToBuyAfterVetting } = useStoreState(({ flow }) => flow);
  const isForNewNumber = useStoreState(({ productDetails }) => productDetails.isRequestingNewContractNumber);
  /** Until the shop knows for which number, it shows the plans of the other one. */
  const isSaving = useStoreState(({ personalInformation }) => personalInformation.loading);
  const { add, isAdding, hasFailed } = useCartButton();
  const { plan, isAvailable, isFlex, withContract, switchContract } = offer;
  const needsVetting =
    withContract && !isVettingACQ && !ableToBuyAfterVetting && (appFlow === 'MNP' || appFlow === 'MFP');

  const buy = () => {
    if (needsVetting) return examine(false);
    if (!withContract) add(CartActions.addToCartPhoneOnlyAttempt(sku.id));
    else if (plan) add(packageOf(sku, plan));
  };
  const buyLabel = appFlow && withContract && !isVettingACQ ? BUY_LABELS[appFlow] : texts.addToCart;
  const ownNumber = appFlow ? BUY_LABELS[appFlow] : texts.buyWithOwnNumber;
  return (
    <View style={styles.buttons}>
      <ActionButton
        text={isAvailable ? buyLabel : texts.soldOut}
        disabled={!isAvailable || isSaving || (withContract && !plan && !needsVetting)}
        loading={isAdding}
        marginTop={0}
        onPress={buy}
      />
      <FormMessage isVisible={hasFailed} message={ALERT_ERRORS.alert_error_message} />
      {isAvailable && !isFlex && (
        <ActionButton
          text={isForNewNumber ? ownNumber : texts.buyWithNewNumber}
          type="secondary"
          mode="outlined"
          loading={isSaving}
          marginTop={0}
          onPress={() => (isForNewNumber ? keepNumber(switchContract) : examine(true))}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ buttons: { gap: Spacing.tiles, paddingHorizontal: Spacing.screen } });
