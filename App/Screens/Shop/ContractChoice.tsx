import { StyleSheet, Text, View } from 'react-native';
import { Toggle } from 'rn-qlx-foundation/Components/Toggle';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { CompactText } from '../../Components/Controls/CompactText';
import { getPriceTexts } from '../../Components/Shop/skuDetails';
import { ALERT_ERRORS } from '../../Localisation/alertErrors';
import { NO_PRICE } from '../../Localisation/amounts';
import { appStrings } from '../../Localisation/appStrings';
import { shopTexts as texts } from '../../Localisation/shopTexts';
import { CartActions } from '../../Store/cart';
import type { Sku } from '../../Store/catalog';
import { useAppSelector } from '../../Store/hooks';
import { ProductDetailsActions } from '../../Store/productDetails';
import { store } from '../../Store/store';
import { Colors, IS_ANDROID_DEVICE, Spacing, typography } from '../../Theme/AppTheme';
import { PricePlanPicker } from './PricePlanPicker';
import { StrikethroughPrice } from './StrikethroughPrice';
import { formatAdvance, getInstallmentSku, type PlanChoice } from './usePlanChoice';

export function ContractChoice({ sku, planChoice }: { sku?: Sku; planChoice: PlanChoice }) {
  const appFlow = useAppSelector(({ flow }) => flow.appFlow);
  const isLoading = useAppSelector(({ productDetails }) => productDetails.loading);
  const hasFailed = useAppSelector(({ productDetails }) => productDetails.serverError !== null);
  const { plans, plan, isAvailable, isFlex, withContract, switchContract } = planChoice;
  const hasChoice = isAvailable && !isFlex && (appFlow === 'MNP' || appFlow === 'MFP' || plans.length > 0);
  return (
    <>
      {hasChoice && (
        <View style={styles.row}>
          <CompactText style={[typography.subheading, !withContract && styles.pale]}>{texts.withContract}</CompactText>
          <Toggle selected={withContract} onChange={switchContract} accessibilityLabel={texts.withContract} />
        </View>
      )}
      {!withContract && <PhoneOnlyPrice sku={sku} />}
      {(withContract || (hasFailed && !isFlex)) && plans.length === 0 && !isLoading && (
        <NoPlans hasFailed={hasFailed} />
      )}
      {withContract && plans.length > 0 && (
        <>
          <PricePlanPicker {...planChoice} />
          {plan && <PlanPrices plan={plan} />}
        </>
      )}
    </>
  );
}

function NoPlans({ hasFailed }: { hasFailed: boolean }) {
  if (!hasFailed) return <Text style={styles.note}>{texts.noPlans}</Text>;
  return (
    <View style={styles.failed}>
      <Text style={typography.note}>{ALERT_ERRORS.alert_all_data_not_loaded}</Text>
      <ActionButton
        text={appStrings.COMMON.tryAgainNetwork}
        type="secondary"
        mode="outlined"
        marginTop={0}
        onPress={() => store.dispatch(ProductDetailsActions.getProductAttempt())}
      />
    </View>
  );
}

function PhoneOnlyPrice({ sku }: { sku?: Sku }) {
  const { price, originalPrice } = getPriceTexts(sku);
  return (
    <View style={styles.alone}>
      <CompactText style={styles.price}>{price}</CompactText>
      {originalPrice && <StrikethroughPrice price={originalPrice} />}
      <Text style={typography.note}>{texts.withoutContract}</Text>
    </View>
  );
}

function PlanPrices({ plan }: { plan: NonNullable<PlanChoice['plan']> }) {
  const withInstallments = useAppSelector(({ cart }) => cart.withInstallments);
  const installment = getInstallmentSku(plan);
  const isOn = withInstallments && installment !== undefined;
  const advance = formatAdvance(isOn ? installment : plan.defaultSku);
  const { amount: rate, currency: rateCurrency } = installment?.salePrice ?? {};
  return (
    <View style={styles.terms}>
      <Amount name={texts.advance} amount={advance ?? NO_PRICE} />
      {installment && (
        <>
          <Amount name={texts.rate} amount={`${isOn ? rate : 0} ${rateCurrency}`} />
          <View style={styles.switch}>
            <Text style={typography.note}>{isOn ? texts.withInstallments : texts.withoutInstallments}</Text>
            <Toggle
              selected={isOn}
              onChange={(isSelected) => store.dispatch(CartActions.setWithInstallmentsFlow(isSelected))}
              accessibilityLabel={texts.withInstallments}
            />
          </View>
        </>
      )}
    </View>
  );
}

const Amount = ({ name, amount }: { name: string; amount: string }) => (
  <View
    accessible={IS_ANDROID_DEVICE} // otherwise, TalkBack reads the names first, and then the amounts
    style={styles.amount}
  >
    <Text style={typography.note}>{name}</Text>
    <Text style={typography.subheading}>{amount}</Text>
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: Spacing.screen,
  },
  pale: { color: Colors.qlSteel },
  note: { ...typography.note, paddingHorizontal: Spacing.screen },
  failed: { gap: Spacing.tiles, paddingHorizontal: Spacing.screen },
  alone: { alignItems: 'center', gap: 4 },
  price: { ...typography.figure, color: Colors.qlRed },
  terms: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: Spacing.tiles,
    paddingHorizontal: Spacing.screen,
  },
  amount: { flexGrow: 1, minWidth: 80, gap: 2 },
  switch: { alignItems: 'center', gap: 4 },
});
