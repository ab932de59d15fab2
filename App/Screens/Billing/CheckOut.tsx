import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { CompactText } from '../../Components/Controls/CompactText';
import { PaymentStatusNote } from '../../Components/Notices/PaymentStatusNote';
import { SheetForm } from '../../Components/Sheets/SheetForm';
import { appStrings } from '../../Localisation/appStrings';
import { billPaymentTexts } from '../../Localisation/billPaymentTexts';
import { type BillPayment, billKey, type Payer } from '../../Store/billing';
import { usePaymentStatus } from '../../Store/hooks';
import { Fonts, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { PaymentIconButton } from './PaymentIconButton';
import { PaymentTextInput } from './PaymentTextInput';

const { payment: texts } = appStrings;

export interface BillToPay {
  /** Total amount due. */
  value?: number;
  /** Currency. */
  unit: string;
  timePeriod?: string;
  /** Empty while loading; the user can't pay until it is known. */
  invoiceNo: string;
}

interface Props {
  billInfo: BillToPay;
  userInfo: Payer;
  /** The previous attempt, if it wasn't for the whole bill. Its amount is preselected. */
  partialPayment?: BillToPay & BillPayment;
  onCheckOut: (userInfo: Payer, billingInfo: BillToPay & BillPayment) => void;
  onEditInfo: () => void;
}

/** Also matches incomplete input, such as "12.". */
export const AMOUNT_PATTERN = /^\d{0,5}(\.\d{0,2})?$/;

const withoutPoint = (text: string) => text.replace(/[.,]/, '');

/**
 * Returns the new text if it is a valid amount, otherwise the previous one. A typed comma becomes a decimal point,
 * because the number pad of Romanian phones has no point. If it were rejected, typing "50,25" would result in 5025.
 */
function toAmountText(previousText: string, text: string) {
  const isTyped = withoutPoint(text).startsWith(withoutPoint(previousText));
  const amount = isTyped ? text.replace(',', '.') : text;
  return AMOUNT_PATTERN.test(amount) ? amount : previousText;
}

/** Payment form with the payer and the amount, by default the whole bill. */
export function CheckOut({ billInfo, userInfo, partialPayment, onCheckOut, onEditInfo }: Props) {
  const { value, unit, timePeriod, invoiceNo } = billInfo;
  const paymentKey = billKey(invoiceNo);
  const isRunning = usePaymentStatus(paymentKey) === 'running';
  const [savedAmount, setSavedAmount] = useState(partialPayment?.amount);
  const [isEditEnable, setEditEnable] = useState(false);
  const [editedText, setEditedText] = useState<string>();
  const [lastBill, setLastBill] = useState<BillToPay>(partialPayment ?? billInfo);
  if (invoiceNo && (invoiceNo !== lastBill.invoiceNo || value !== lastBill.value)) {
    setLastBill(billInfo);
    const isNew = lastBill.invoiceNo !== '' && invoiceNo !== lastBill.invoiceNo;
    const isReduced = Number(value) < Number(lastBill.value);
    /** Whether it was entered for the previous bill, or before a part of this one was paid elsewhere. */
    const isOutdated = (entered?: number | string) => isNew || (isReduced && Number(entered) > Number(value));
    if (isOutdated(savedAmount)) setSavedAmount(undefined);
    if (isOutdated(editedText)) setEditedText(undefined);
  }
  const amount = savedAmount ?? (value || 0);
  const amountText = `${amount} ${unit}`;
  const inputText = editedText ?? String(savedAmount ?? value ?? '');
  const enteredAmount = Number(inputText);
  const canSave = enteredAmount > 0;
  const save = () => {
    if (!canSave) return;
    setSavedAmount(enteredAmount);
    setEditedText(String(enteredAmount));
    setEditEnable(false);
  };
  return (
    <SheetForm
      footer={
        // The amount is in the footer, so that it stays next to the button on any screen.
        <>
          <CompactText
            maxFontScale={1.25}
            testID="billing_checkOut_paymentDateLbl"
            style={[styles.light, styles.period]}
          >
            {timePeriod}
          </CompactText>
          {isEditEnable ? (
            <View style={[styles.amount, styles.editing]}>
              <View style={styles.input}>
                <PaymentTextInput
                  autoFocus
                  selectTextOnFocus
                  label={billPaymentTexts.amount}
                  value={inputText}
                  onChangeText={(text) => setEditedText(toAmountText(inputText, text))}
                  onSubmitEditing={save}
                  keyboardType="decimal-pad"
                  enableRightSection
                  rightText={unit}
                  testID="billing_checkOut_editPaymentValInput"
                />
              </View>
              <PaymentIconButton
                source={Images.icTickSolved}
                label={billPaymentTexts.saveAmount}
                testID="billing_checkOut_savePaymentValBtn"
                disabled={!canSave}
                onPress={save}
              />
              <PaymentIconButton
                source={Images.close}
                label={billPaymentTexts.keepAmount}
                testID="billing_checkOut_editPaymentValBtn"
                onPress={() => setEditEnable(false)}
              />
            </View>
          ) : (
            <View style={styles.amount}>
              <View style={styles.balance} />
              <CompactText
                maxFontScale={1.25}
                numberOfLines={1}
                adjustsFontSizeToFit
                testID="billing_checkOut_costLabel"
                style={styles.figure}
              >
                {amountText}
              </CompactText>
              <PaymentIconButton
                source={Images.icEditGray}
                label={billPaymentTexts.editAmount}
                testID="billing_checkOut_editPaymentValBtn"
                onPress={() => setEditEnable(true)}
              />
            </View>
          )}
          <Text
            testID="billing_checkOut_vatIncludedLbl"
            style={[typography.note, styles.vat, !isEditEnable && styles.centred]}
          >
            {texts.vatIncluded}
          </Text>
          <ActionButton
            text={texts.checkOut}
            testID="billing_checkOut_confirmButton"
            disabled={isEditEnable || !(amount > 0)}
            loading={!invoiceNo || isRunning}
            marginTop={0}
            onPress={() => onCheckOut(userInfo, { ...billInfo, amount })}
          />
        </>
      }
    >
      <PaymentStatusNote paymentKey={paymentKey} />
      <View testID="billing_checkOut_container" style={styles.row}>
        <CompactText
          maxFontScale={2}
          accessibilityRole="header"
          testID="billing_checkOut_userDataLbl"
          style={[styles.light, styles.heading]}
        >
          {texts.yourData}
        </CompactText>
        <PaymentIconButton
          source={Images.icEditGray}
          label={billPaymentTexts.editData}
          testID="billing_checkOut_editUserDataBtn"
          onPress={onEditInfo}
        />
      </View>
      <Text testID="billing_checkOut_userName" style={styles.bold}>
        {`${userInfo.firstName} ${userInfo.lastName}`.trim()}
      </Text>
      <Text testID="billing_checkOut_email" style={styles.bold}>
        {userInfo.email}
      </Text>
    </SheetForm>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginRight: -12 },
  light: { ...typography.title, ...Fonts.quorvel.light },
  heading: { flexShrink: 1 },
  bold: { ...typography.body, ...Fonts.quorvel.bold },
  period: { marginVertical: 6, textAlign: 'center' },
  /** Same height whether the amount is displayed or edited. */
  amount: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 66,
  },
  editing: { marginRight: -12, paddingTop: 11 }, // room for the field's label, which overlaps its border
  /** Same width as the pencil button, so that the amount is centred. Shrinks if the amount is long. */
  balance: { flexBasis: 50, flexShrink: 1e6 },
  input: { flex: 1 },
  figure: { ...typography.figure, fontSize: 48, lineHeight: 58, flexShrink: 1, textAlign: 'center' },
  vat: { marginTop: 2, marginBottom: 24 },
  centred: { textAlign: 'center' },
});
