import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { FormMessage } from '../../Components/Forms/FormMessage';
import { useAddToCart } from '../../Components/Shop/useAddToCart';
import { ALERT_ERRORS } from '../../Localisation/alertErrors';
import { BUY_LABELS, shopTexts as texts } from '../../Localisation/shopTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { CartActions } from '../../Store/cart';
import type { Sku } from '../../Store/catalog';
import { FlowActions } from '../../Store/flow';
import { useAppSelector } from '../../Store/hooks';
import { ProductDetailsActions, type ServicePlan } from '../../Store/productDetails';
import type { FlowType } from '../../Store/profile';
import { beginPurchase } from '../../Store/purchase';
import { store } from '../../Store/store';
import { Spacing } from '../../Theme/AppTheme';
import { advanceOf, type Offer, shownInstallment } from './useOffer';

const examine = (stage: FlowType) => rootNavigationService.navigate('VettingScreen', { stage });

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
  beginPurchase('phone');
  store.dispatch(FlowActions.setAbleToBuyAfterVetting(true));
  switchContract(false);
  store.dispatch(CartActions.setWithInstallmentsFlow(false));
  store.dispatch(ProductDetailsActions.getProductAttempt());
}

export function BuyButtons({ sku = {}, offer }: { sku?: Sku; offer: Offer }) {
  const { appFlow, isVettingACQ, ableToBuyAfterVetting } = useAppSelector(({ flow }) => flow);
  const isForNewNumber = useAppSelector(({ productDetails }) => productDetails.isRequestingNewContractNumber);
  const isLooking = useAppSelector(({ productDetails }) => productDetails.loading);
  const { add, isAdding, hasFailed } = useAddToCart();
  const { plan, isAvailable, isFlex, withContract, switchContract } = offer;
  const needsVetting =
    withContract && !isVettingACQ && !ableToBuyAfterVetting && (appFlow === 'MNP' || appFlow === 'MFP');

  /** What has no price can't be bought now. */
  const isPriced = withContract ? advanceOf(plan?.defaultSku) !== undefined : sku.salePrice !== undefined;

  const buy = () => {
    if (needsVetting) return examine('phoneToServiceVetting');
    if (!withContract) add(CartActions.addToCartPhoneOnlyAttempt(sku.id));
    else if (plan) add(packageOf(sku, plan));
  };
  const buyLabel = appFlow && withContract && !isVettingACQ ? BUY_LABELS[appFlow] : texts.addToCart;
  const ownNumber = appFlow ? BUY_LABELS[appFlow] : texts.buyWithOwnNumber;
  return (
    <View style={styles.buttons}>
      <ActionButton
        text={isAvailable ? buyLabel : texts.soldOut}
        disabled={!isAvailable || isLooking || (!needsVetting && !isPriced)}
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
          loading={isLooking}
          marginTop={0}
          onPress={() => (isForNewNumber ? keepNumber(switchContract) : examine('vetting'))}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ buttons: { gap: Spacing.tiles, paddingHorizontal: Spacing.screen } });
