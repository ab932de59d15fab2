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
import { formatAdvance, getInstallmentSku, type PlanChoice } from './usePlanChoice';

const openVetting = (stage: FlowType) => rootNavigationService.navigate('VettingScreen', { stage });

function addBundle(sku: Sku, plan: ServicePlan, add: ReturnType<typeof useAddToCart>['add']) {
  const phoneSkuId = sku.id;
  const serviceSkuId = plan.defaultSku?.id;
  const installmentSkuId = store.getState().cart.withInstallments ? getInstallmentSku(plan)?.id : undefined;
  store.dispatch(
    ProductDetailsActions.updateProductBundle(phoneSkuId ?? null, serviceSkuId ?? null, installmentSkuId ?? null),
  );
  add(CartActions.addToCartAttempt({ phoneSkuId, serviceSkuId, ...(installmentSkuId && { installmentSkuId }) }));
}

/** Switches from a new number back to the buyer's own, and loads its plans. */
function switchToOwnNumber(switchContract: PlanChoice['switchContract']) {
  const { appFlow, mnpPrepaid } = store.getState().flow;
  beginPurchase('phone');
  // Buyers who port a number need another vetting, unless it is known whether that number is prepaid. The vetting for a
  // new number doesn't ask that.
  if (appFlow !== 'MNP' || mnpPrepaid !== null) store.dispatch(FlowActions.setAbleToBuyAfterVetting(true));
  switchContract(false);
  store.dispatch(CartActions.setWithInstallmentsFlow(false));
  store.dispatch(ProductDetailsActions.getProductAttempt());
}

export function BuyButtons({ sku = {}, planChoice }: { sku?: Sku; planChoice: PlanChoice }) {
  const { appFlow, ableToBuyAfterVetting } = useAppSelector(({ flow }) => flow);
  const isForNewNumber = useAppSelector(({ productDetails }) => productDetails.isRequestingNewContractNumber);
  const isLoading = useAppSelector(({ productDetails }) => productDetails.loading);
  const { add, isAdding, hasFailed } = useAddToCart();
  const { plan, isAvailable, isFlex, withContract, switchContract } = planChoice;
  const needsVetting =
    withContract && !isForNewNumber && !ableToBuyAfterVetting && (appFlow === 'MNP' || appFlow === 'MFP');

  const isPriced = withContract ? formatAdvance(plan?.defaultSku) !== undefined : sku.salePrice !== undefined;

  const buy = () => {
    if (needsVetting) return openVetting('phoneToServiceVetting');
    if (!withContract) add(CartActions.addToCartPhoneOnlyAttempt(sku.id));
    else if (plan) addBundle(sku, plan, add);
  };
  const buyLabel = appFlow && withContract && !isForNewNumber ? BUY_LABELS[appFlow] : texts.addToCart;
  const ownNumber = appFlow ? BUY_LABELS[appFlow] : texts.buyWithOwnNumber;
  return (
    <View style={styles.buttons}>
      <ActionButton
        text={isAvailable ? buyLabel : texts.soldOut}
        disabled={!isAvailable || isLoading || (!needsVetting && !isPriced)}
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
          loading={isLoading}
          marginTop={0}
          onPress={() => (isForNewNumber ? switchToOwnNumber(switchContract) : openVetting('vetting'))}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ buttons: { gap: Spacing.tiles, paddingHorizontal: Spacing.screen } });
