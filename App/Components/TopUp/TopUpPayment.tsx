import { type RefObject, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { tnpsTagging, topUpOtherNumberTagging, topUpTagging } from '../../Analytics/topUpEvents';
import { topUpTexts as texts } from '../../Localisation/topUpTexts';
import { store } from '../../Store/store';
import { TopUpActions, WHEEL_VALUES } from '../../Store/topUp';
import { IS_SMALL_DEVICE, Spacing, typography } from '../../Theme/AppTheme';
import { ActionButton } from '../Controls/ActionButton';
import { SheetForm } from '../Sheets/SheetForm';
import { CreditWheel } from './CreditWheel';
import { EditRow } from './EditRow';
import { PaymentMethod } from './PaymentMethod';
import { openBody, type SheetBodyProps } from './sheetBody';
import { useOpenState } from './useOpenState';
import type { TopUpForm } from './useTopUpForm';

function changeAmount(value: number) {
  store.dispatch(TopUpActions.setTopUpProps('topUpAmount', value));
  store.dispatch(TopUpActions.convertEuroToRonAttempt(value));
}

/** Which press the operator may ask about afterwards. */
function surveySource(isOtherNumber: boolean, screenName: string | null) {
  if (screenName !== 'DashboardScreen') return 'topUpCostControl';
  return isOtherNumber ? 'topUpDashboardFAF' : 'topUpDashboardTile';
}

function pay({ isOtherNumber, values, isCardSaved, setMethodOpen }: TopUpForm) {
  const { topUp, payment, navigation } = store.getState();
  const { topUpAmount } = topUp;
  (isOtherNumber ? topUpOtherNumberTagging : topUpTagging).onPayButtonClick(topUpAmount);
  tnpsTagging.onTnpsTopUpClick(navigation.currentRoute, surveySource(isOtherNumber, navigation.currentRoute));
  if (!Number(topUpAmount)) return;
  setMethodOpen(false); // whoever comes back reads what was chosen
  const { phoneNumberFAF, emailFAF, topUpEmail, topUpFirstName, topUpLastName } = values;
  store.dispatch(
    TopUpActions.topUpAttempt({
      topUpAmount,
      cardToken: payment.selectedPaymentMethod?.token ?? null,
      directPaymentWithNewCard: payment.directPaymentWithNewCard,
      saveCreditCard: isCardSaved,
      topUpFirstName,
      topUpLastName,
      // The other number's e-mail was typed for it: the payer's own must not take its place.
      ...(isOtherNumber ? { phoneNumberFAF, emailFAF } : { topUpEmail }),
    }),
  );
}

/** How much, for whom, and how it is paid. */
export function TopUpPayment({ form }: SheetBodyProps) {
  const { isOtherNumber } = form;
  const tagging = isOtherNumber ? topUpOtherNumberTagging : topUpTagging;
  const isFixed = useOpenState(({ topUp }) => topUp.isFixedAmount);
  const isCode = useOpenState(({ payment }) => payment.paymentWithScratchCard) === true;
  /** Nobody pays an amount that has just rolled away. */
  const isTurning = useRef(false);
  const canPay = useOpenState(
    ({ payment }) => payment.directPaymentWithNewCard === true || payment.selectedPaymentMethod !== null,
  );
  return (
    <SheetForm
      isEndShown={form.isMethodOpen}
      foot={
        <ActionButton
          text={isCode ? texts.continue : texts.pay}
          disabled={!canPay && !isCode}
          marginTop={0}
          onPress={() => {
            if (isCode) openBody('topUpScratchCard');
            else if (!isTurning.current) pay(form);
          }}
        />
      }
    >
      <Payer form={form} />
      <View style={styles.amount}>
        {isFixed ? <FixedAmount /> : <AmountWheel isTurning={isTurning} onChange={tagging.onChooseCreditScroll} />}
        <Lei />
      </View>
      <PaymentMethod
        form={form}
        hasCode={!isFixed}
        events={{
          onEdit: tagging.onEditPaymentMethodButtonClick,
          onNewCard: tagging.onPayWithCardButtonClick,
          onCode: tagging.onPaymentWithScratchCard,
          onSaveCard: tagging.onSaveCardButtonClick,
        }}
      />
    </SheetForm>
  );
}

function Payer({ form: { isOtherNumber, values } }: Pick<SheetBodyProps, 'form'>) {
  const isSeamless = useOpenState(({ auth }) => auth.user?.isSeamless === true);
  const { phoneNumberFAF, emailFAF, topUpFirstName, topUpLastName, topUpEmail } = values;
  const lines = isOtherNumber
    ? [phoneNumberFAF, emailFAF]
    : [isSeamless && `${topUpFirstName} ${topUpLastName}`, topUpEmail];
  const edit = () => {
    if (isOtherNumber) {
      openBody('topUpFAF');
      topUpOtherNumberTagging.onEditContactButtonClick();
    } else {
      store.dispatch(TopUpActions.setTopUpProps('isTopUpDataEdit', true));
      openBody('topUpData');
      topUpTagging.onEditPersonalDataButtonClick();
    }
  };
  return (
    <View>
      <EditRow title={isOtherNumber ? texts.forWhom : texts.personalData} label={texts.editData} onPress={edit} />
      {lines.map(
        (line) =>
          line && (
            <Text key={line} numberOfLines={1} style={typography.body}>
              {line}
            </Text>
          ),
      )}
    </View>
  );
}

interface AmountWheelProps {
  isTurning: RefObject<boolean>;
  onChange: (item: { value: number }) => void;
}

function AmountWheel({ isTurning, onChange }: AmountWheelProps) {
  const amount = useOpenState(({ topUp }) => topUp.topUpAmount);
  return (
    <CreditWheel
      wheelValues={WHEEL_VALUES}
      selectedIndex={WHEEL_VALUES.findIndex(({ value }) => value === amount)}
      currency="€"
      onTurning={(isMoving) => {
        isTurning.current = isMoving;
      }}
      onValueChange={(item) => {
        changeAmount(item.value);
        onChange(item);
      }}
    />
  );
}

const FixedAmount = () => (
  <Text style={[typography.figure, styles.centred]}>{`${useOpenState(({ topUp }) => topUp.topUpAmount)} €`}</Text>
);

/** Its place is kept while the amount is converted. */
function Lei() {
  const lei = useOpenState(({ topUp }) => topUp.euroToRonAmount);
  return (
    <Text accessibilityLiveRegion="polite" style={[typography.body, styles.centred]}>
      {lei === null ? ' ' : texts.lei(lei)}
    </Text>
  );
}

const styles = StyleSheet.create({
  amount: { marginVertical: IS_SMALL_DEVICE ? 0 : Spacing.page },
  centred: { textAlign: 'center' },
});
