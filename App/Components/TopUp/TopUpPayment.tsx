import { type RefObject, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { getTopUpTagging, tnpsTagging, topUpOtherNumberTagging, topUpTagging } from '../../Analytics/topUpEvents';
import { topUpStatusTexts } from '../../Localisation/paymentStatusTexts';
import { topUpTexts as texts } from '../../Localisation/topUpTexts';
import { store } from '../../Store/store';
import { creditKey, TopUpActions, WHEEL_VALUES } from '../../Store/topUp';
import { showTopUpContent } from '../../Store/topUpSheet';
import { IS_SMALL_DEVICE, Spacing, typography } from '../../Theme/AppTheme';
import { CompactText } from '../Controls/CompactText';
import { AmountInLei } from './AmountInLei';
import { CreditWheel } from './CreditWheel';
import { PayerSummary } from './PayerSummary';
import { PaymentForm } from './PaymentForm';
import type { TopUpContentProps } from './topUpContentTypes';
import type { TopUpForm } from './useTopUpForm';
import { useTopUpSheetSelector } from './useTopUpSheetSelector';

function surveySource(isOtherNumber: boolean, screenName: string | null) {
  if (screenName !== 'DashboardScreen') return 'topUpCostControl';
  return isOtherNumber ? 'topUpDashboardFAF' : 'topUpDashboardTile';
}

function pay({ isOtherNumber, values, shouldSaveCard }: TopUpForm) {
  const { topUp, payment, navigation } = store.getState();
  const { topUpAmount } = topUp;
  getTopUpTagging(isOtherNumber).onPayButtonClick(topUpAmount);
  tnpsTagging.onTnpsTopUpClick(navigation.currentRoute, surveySource(isOtherNumber, navigation.currentRoute));
  if (!Number(topUpAmount)) return;
  const { phoneNumberFAF, emailFAF, topUpEmail, topUpFirstName, topUpLastName } = values;
  store.dispatch(
    TopUpActions.topUpAttempt({
      topUpAmount,
      cardToken: payment.selectedPaymentMethod?.token ?? null,
      directPaymentWithNewCard: payment.directPaymentWithNewCard,
      saveCreditCard: shouldSaveCard,
      topUpFirstName,
      topUpLastName,
      // For another number, send the e-mail entered for it, not the payer's own.
      ...(isOtherNumber ? { phoneNumberFAF, emailFAF } : { topUpEmail }),
    }),
  );
}

export function TopUpPayment({ form }: TopUpContentProps) {
  const tagging = getTopUpTagging(form.isOtherNumber);
  const isFixed = useTopUpSheetSelector(({ topUp }) => topUp.isFixedAmount);
  /** Blocks the payment while the wheel is turning, because the amount is about to change. */
  const isTurning = useRef(false);
  return (
    <PaymentForm
      paymentKey={creditKey(form.recipient)}
      texts={topUpStatusTexts}
      form={form}
      acceptsVoucher={!isFixed}
      onPay={() => !isTurning.current && pay(form)}
      amount={isFixed ? <FixedAmount /> : <AmountWheel isTurning={isTurning} onChange={tagging.onChooseCreditScroll} />}
      amountStyle={isFixed ? styles.fixedAmount : styles.wheel}
      hasWheel={!isFixed}
      analytics={{
        onEdit: tagging.onEditPaymentMethodButtonClick,
        onNewCard: tagging.onPayWithCardButtonClick,
        onCode: tagging.onPaymentWithScratchCard,
        onSaveCard: tagging.onSaveCardButtonClick,
      }}
    >
      <Payer form={form} />
    </PaymentForm>
  );
}

function Payer({ form: { isOtherNumber, values } }: Pick<TopUpContentProps, 'form'>) {
  const isSeamless = useTopUpSheetSelector(({ auth }) => auth.user?.isSeamless === true);
  const { phoneNumberFAF, emailFAF, topUpFirstName, topUpLastName, topUpEmail } = values;
  const lines = isOtherNumber
    ? [phoneNumberFAF, emailFAF]
    : [isSeamless && `${topUpFirstName} ${topUpLastName}`, topUpEmail];
  const edit = () => {
    if (isOtherNumber) {
      showTopUpContent('topUpFAF');
      topUpOtherNumberTagging.onEditContactButtonClick();
    } else {
      showTopUpContent('topUpData');
      topUpTagging.onEditPersonalDataButtonClick();
    }
  };
  return <PayerSummary title={isOtherNumber ? texts.forWhom : undefined} lines={lines} onEdit={edit} />;
}

interface AmountWheelProps {
  isTurning: RefObject<boolean>;
  onChange: (item: { value: number }) => void;
}

function AmountWheel({ isTurning, onChange }: AmountWheelProps) {
  const amount = useTopUpSheetSelector(({ topUp }) => topUp.topUpAmount);
  return (
    <>
      <CreditWheel
        wheelValues={WHEEL_VALUES}
        selectedIndex={WHEEL_VALUES.findIndex(({ value }) => value === amount)}
        currency="€"
        onTurning={(isMoving) => {
          isTurning.current = isMoving;
        }}
        onValueChange={(item) => {
          store.dispatch(TopUpActions.setTopUpProps('topUpAmount', item.value));
          onChange(item);
        }}
      />
      <AmountInLei euros={amount} />
    </>
  );
}

function FixedAmount() {
  const amount = useTopUpSheetSelector(({ topUp }) => topUp.topUpAmount);
  const price = `${amount} €`;
  return (
    <>
      <CompactText style={[typography.figure, styles.centred]}>{price}</CompactText>
      <AmountInLei euros={amount} />
    </>
  );
}

const styles = StyleSheet.create({
  wheel: { marginVertical: IS_SMALL_DEVICE ? 0 : Spacing.page },
  fixedAmount: { marginVertical: Spacing.page },
  centred: { textAlign: 'center' },
});
