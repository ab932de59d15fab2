import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { QLScreen } from 'rn-qlx-foundation';
import { useFontScale } from 'rn-qlx-foundation/Components/textSize';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { Heading } from '../../Components/Controls/Heading';
import { ContactsPicker } from '../../Components/Forms/ContactsPicker';
import { FormMessage } from '../../Components/Forms/FormMessage';
import { isBillingEmail } from '../../Components/Forms/fieldRules';
import { EMAIL_INPUT_PROPS } from '../../Components/Forms/OutlinedTextInput';
import { BottomSheetModal } from '../../Components/Sheets/BottomSheetModal';
import { isMobileNumber, PHONE_LENGTH } from '../../Customer/msisdn';
import { appStrings } from '../../Localisation/appStrings';
import { billPaymentTexts } from '../../Localisation/billPaymentTexts';
import { DateFormatters } from '../../Localisation/dates';
import { BillingActions, type UnpaidInvoice } from '../../Store/billing';
import { CreditCardsActions } from '../../Store/creditCards';
import { store } from '../../Store/store';
import { Colors, Spacing } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { getBillPayer } from './bills';
import { AMOUNT_PATTERN } from './CheckOut';
import { PayBillSheet } from './PayBillSheet';
import { PaymentTextInput } from './PaymentTextInput';
import { useBillPayment } from './useBillPayment';

const { billing, COMMON, payment: texts } = appStrings;

/** Widths of the fields in points, for ten digits and for "1234.56". */
const NUMBER_WIDTH = 188;
const AMOUNT_WIDTH = 154;
const CURRENCY = 'RON';
const MIN_AMOUNT = 1;

/** Pays the bill of another phone number. */
export function PayForAnother() {
  const { goBack } = useNavigation();
  const fontScale = useFontScale(1.25); // the text in the fields doesn't grow further
  const [number, setNumber] = useState('');
  const [isNumberValid, setNumberValid] = useState(true);
  const [amount, setAmount] = useState<string>();
  const [email, setEmail] = useState(() => store.getState().auth.user?.webUser.email ?? '');
  const [areContactsOpen, setContactsOpen] = useState(false);
  const [searchStatus, setSearchStatus] = useState<'running' | 'failed'>();
  /** The last bill that was found, with the form's data. The sheet doesn't change while the user fills in the form again. */
  const [bill, setBill] = useState<UnpaidInvoice & typeof form>();
  useEffect(() => void store.dispatch(CreditCardsActions.getCreditCards()), []);

  const form = { number, amount: Number(amount), email };
  const isAmountValid = AMOUNT_PATTERN.test(amount ?? '') && Number(amount) >= MIN_AMOUNT;
  const isEmailValid = isBillingEmail(email);
  const isFormValid = number !== '' && isNumberValid && isAmountValid && isEmailValid;
  const latestForm = useRef<typeof form>(undefined);
  latestForm.current = isFormValid ? form : undefined;
  /** Identifies the current search, so that a late response can't offer the bill of a number that has changed since. */
  const currentSearchRef = useRef<object>(undefined);
  const changeNumber = (text: string) => {
    currentSearchRef.current = undefined;
    setSearchStatus(undefined);
    setNumber(text);
    setNumberValid(isMobileNumber(text));
  };

  useEffect(
    () => () => {
      currentSearchRef.current = undefined;
    },
    [],
  );
  const { show, sheet } = useBillPayment('PayForAnother');
  const isPaid = sheet.activeScreen === 'SuccessPayment';
  useEffect(() => {
    if (!isPaid) return;
    setNumber('');
    setAmount(undefined);
  }, [isPaid]);
  function find() {
    const search = {};
    currentSearchRef.current = search;
    setSearchStatus('running');
    const onFound = (unpaid: UnpaidInvoice) => {
      if (currentSearchRef.current !== search) return;
      setSearchStatus(undefined);
      if (!latestForm.current) return; // the user is changing the amount or the email
      setBill({ ...unpaid, ...latestForm.current });
      show('CheckOut');
    };
    store.dispatch(
      BillingActions.findInvoice(number, onFound, (isNumberRefused) => {
        if (currentSearchRef.current !== search) return;
        setSearchStatus(isNumberRefused ? undefined : 'failed');
        if (isNumberRefused) setNumberValid(false);
      }),
    );
  }

  return (
    <QLScreen title={billing.payNow} showBack={false} onClose={goBack} containerStyle={styles.screen}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        automaticallyAdjustKeyboardInsets
        contentContainerStyle={styles.form}
      >
        <Heading size="subheading">{texts.enterData}</Heading>
        <View style={styles.fields}>
          <View style={{ flexGrow: 1, flexBasis: NUMBER_WIDTH * fontScale }}>
            <PaymentTextInput
              label={billPaymentTexts.number}
              value={number}
              onChangeText={changeNumber}
              maxLength={PHONE_LENGTH}
              keyboardType="number-pad"
              enableRightSection
              rightIcon={Images.contacts}
              rightIconLabel={billPaymentTexts.contacts}
              onPressRightIcon={() => setContactsOpen(true)}
            />
            <FormMessage isVisible={!isNumberValid} message={billPaymentTexts.invalidNumber} />
          </View>
          <View style={{ flexGrow: 1, flexBasis: AMOUNT_WIDTH * fontScale }}>
            <PaymentTextInput
              label={billPaymentTexts.amount}
              value={amount ?? ''}
              // Romanian number pads have a comma instead of a point
              onChangeText={(text) => setAmount(text.replace(',', '.'))}
              keyboardType="decimal-pad"
              enableRightSection
              rightText={CURRENCY}
            />
            <FormMessage isVisible={amount !== undefined && !isAmountValid} message={billPaymentTexts.invalidAmount} />
          </View>
        </View>
        <View>
          <PaymentTextInput
            {...EMAIL_INPUT_PROPS}
            label={billPaymentTexts.email}
            value={email}
            onChangeText={setEmail}
            keyboardType="email-address"
          />
          <FormMessage isVisible={email !== '' && !isEmailValid} message={billPaymentTexts.invalidEmail} />
        </View>
      </ScrollView>
      <View style={styles.foot}>
        <FormMessage isVisible={searchStatus === 'failed'} message={COMMON.serviceDown} />
        <ActionButton
          text={texts.continue}
          disabled={!isFormValid}
          loading={searchStatus === 'running'}
          onPress={find}
        />
      </View>
      <BottomSheetModal
        isModalVisible={areContactsOpen}
        type="secondary"
        title={billPaymentTexts.contacts}
        minHeight="60%"
        hasOwnScroll
        onClose={() => setContactsOpen(false)}
      >
        <ContactsPicker
          setPhoneNumber={(contactNumber) => {
            changeNumber(contactNumber);
            setContactsOpen(false);
          }}
        />
      </BottomSheetModal>
      {bill && (
        <PayBillSheet
          key={`${bill.invoiceNo} ${bill.number} ${bill.email}`}
          {...sheet}
          billInfo={{
            value: bill.amount,
            unit: CURRENCY,
            timePeriod: bill.issueDate && billPaymentTexts.bill(DateFormatters.getMonthWithYear(bill.issueDate)),
            invoiceNo: String(bill.invoiceNo),
          }}
          paymentUserInfo={{
            ...getBillPayer(store.getState().auth.user ?? {}),
            email: bill.email,
            phoneNumber: bill.number,
            customerId: String(bill.accountNo),
          }}
        />
      )}
    </QLScreen>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: Colors.qlWhite },
  form: { padding: Spacing.screen, gap: Spacing.page },
  /** Wraps on small phones or with large fonts, so that users see the whole number and amount. */
  fields: { flexDirection: 'row', flexWrap: 'wrap', columnGap: Spacing.tiles, rowGap: Spacing.page },
  foot: { padding: Spacing.screen, paddingTop: 0 },
});
