import { StyleSheet } from 'react-native';
import { flexCostControlTagging as tagging } from '../../Analytics/costControlEvents';
import { NO_PRICE } from '../../Localisation/amounts';
import { useIsFlexPaymentRunning, useMentionedFlexPayment, usePhoneNumber } from '../../Store/hooks';
import { flexPlanKey } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { Spacing, typography } from '../../Theme/AppTheme';
import { CompactText } from '../Controls/CompactText';
import { AmountInLei } from './AmountInLei';
import { FlexPaymentSuccess } from './flexResults';
import { PaymentForm } from './PaymentForm';
import type { TopUpContentProps } from './topUpContentTypes';
import { useTopUpSheetSelector } from './useTopUpSheetSelector';

function pay() {
  store.dispatch(TopUpActions.quoFlexManualPaymentAttempt());
  tagging.onPaymentButtonClick();
}

/** Pays the next month of an expired Flex plan. */
export function FlexPayment(sheet: TopUpContentProps) {
  const { form } = sheet;
  const plan = useTopUpSheetSelector(({ quoFlex }) => quoFlex.quoFlexStatusData);
  const paymentKey = useMentionedFlexPayment(flexPlanKey(usePhoneNumber()));
  const isPlanChanging = useIsFlexPaymentRunning();
  // The plan is no longer expired, so a payment without a response was successful. Don't let the user pay twice.
  if (plan?.id !== undefined && !plan.gracePeriod) return <FlexPaymentSuccess {...sheet} />;
  const { offerName = '', amountEur } = plan ?? {};
  return (
    <PaymentForm
      paymentKey={paymentKey}
      form={form}
      isMonthly
      isUnpriced={amountEur === undefined}
      isBusy={isPlanChanging}
      onPay={pay}
      analytics={{ onEdit: tagging.onChoosePaymentMethodButtonClick }}
      amount={
        <>
          <CompactText accessibilityRole="header" style={[typography.subheading, styles.centred]}>
            {offerName}
          </CompactText>
          <CompactText style={[typography.figure, styles.centred]}>
            {amountEur === undefined ? NO_PRICE : `${amountEur} €`}
          </CompactText>
          {amountEur !== undefined && <AmountInLei euros={Number(amountEur)} isVatIncluded />}
        </>
      }
      amountStyle={styles.plan}
    />
  );
}

const styles = StyleSheet.create({
  plan: { marginBottom: Spacing.page, gap: 4 },
  centred: { textAlign: 'center' },
});
