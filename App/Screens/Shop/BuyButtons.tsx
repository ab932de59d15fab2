import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { FormMessage } from '../../Components/Forms/FormMessage';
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
import { installmentOf, type Offer } from './useOffer';

const { dispatch, getState } = store;

function examine(isForNewNumber: boolean) {
  dispatch(FlowActions.setVettingACQ(isForNewNumber));
  rootNavigationService.navigate('VettingScreen');
}

function addWithPlan(sku: Sku, plan: ServicePlan) {
  const phoneSkuId = sku.id;
  const serviceSkuId = plan.defaultSku?.id;
  const installmentSkuId = getState().cart.withInstallments ? installmentOf(plan)?.id : undefined;
  dispatch(
    ProductDetailsActions.updateProductBundle(phoneSkuId ?? null, serviceSkuId ?? null, installmentSkuId ?? null),
  );
  dispatch(CartActions.addToCartAttempt({ phoneSkuId, serviceSkuId, ...(installmentSkuId && { installmentSkuId }) }));
}

/** Back to the buyer's own number: the phone's plans are looked for again. */
function keepNumber(switchContract: Offer['switchContract']) {
  dispatch(FlowActions.setAbleToBuyAfterVetting(true));
  dispatch(FlowActions.setVettingACQ(false));
  dispatch(ProductDetailsActions.setIsRequestingNewContractNumber(false));
  switchContract(false);
  dispatch(CartActions.setWithInstallmentsFlow(false));
  dispatch(ProfileActions.savePersonalInfoAttempt(getState().profile.personalInfo, 'refresh', true));
}

export function BuyButtons({ sku = {}, offer }: { sku?: Sku; offer: Offer }) {
  const { appFlow, isVettingACQ, ableToBuyAfterVetting } = useStoreState(({ flow }) => flow);
  const isForNewNumber = useStoreState(({ productDetails }) => productDetails.isRequestingNewContractNumber);
  const isAdding = useStoreState(({ cart }) => cart.loading);
  const hasFailed = useStoreState(({ cart }) => cart.serverError !== null);
  const [isAsked, setAsked] = useState(false);
  const { plan, isAvailable, isFlex, withContract, switchContract } = offer;
  const needsVetting =
    withContract && !isVettingACQ && !ableToBuyAfterVetting && (appFlow === 'MNP' || appFlow === 'MFP');

  const buy = () => {
    if (needsVetting) return examine(false);
    setAsked(true);
    if (!withContract) dispatch(CartActions.addToCartPhoneOnlyAttempt(sku.id));
    else if (plan) addWithPlan(sku, plan);
  };
  const buyLabel = appFlow && withContract && !isVettingACQ ? BUY_LABELS[appFlow] : texts.addToCart;
  const ownNumber = appFlow ? BUY_LABELS[appFlow] : texts.buyWithOwnNumber;
  return (
    <View style={styles.buttons}>
      <ActionButton
        text={isAvailable ? buyLabel : texts.soldOut}
        disabled={!isAvailable || (withContract && !plan && !needsVetting)}
        loading={isAdding}
        marginTop={0}
        onPress={buy}
      />
      <FormMessage isVisible={isAsked && hasFailed && !isAdding} message={ALERT_ERRORS.alert_error_message} />
      {isAvailable && !isFlex && (
        <ActionButton
          text={isForNewNumber ? ownNumber : texts.buyWithNewNumber}
          type="secondary"
          mode="outlined"
          marginTop={0}
          onPress={() => (isForNewNumber ? keepNumber(switchContract) : examine(true))}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ buttons: { gap: Spacing.tiles, paddingHorizontal: Spacing.screen } });
