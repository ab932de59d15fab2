import { type ComponentProps, type PropsWithChildren, type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useIsTextLarge } from 'rn-qlx-foundation/Components/textSize';
import { topUpTexts as texts } from '../../Localisation/topUpTexts';
import { usePaymentStatus } from '../../Store/hooks';
import { showTopUpContent } from '../../Store/topUpSheet';
import { Colors, Spacing } from '../../Theme/AppTheme';
import { deselectExpiredCard } from '../Cards/choosePayment';
import { useOwnPaymentChoice } from '../Cards/useOwnPaymentChoice';
import { ActionButton } from '../Controls/ActionButton';
import { PaymentStatusNote } from '../Notices/PaymentStatusNote';
import { SheetForm } from '../Sheets/SheetForm';
import { PaymentMethod } from './PaymentMethod';
import { useTopUpSheetSelector } from './useTopUpSheetSelector';

interface Props extends ComponentProps<typeof PaymentMethod>, ComponentProps<typeof PaymentStatusNote> {
  /** The price, or the wheel to choose an amount. */
  amount: ReactNode;
  amountStyle?: StyleProp<ViewStyle>;
  isUnpriced?: boolean;
  /** Whether the price is being reloaded. */
  isPriceOutdated?: boolean;
  onPay: () => void;
}

/**
 * Form with a payment method and a pay button. For a top-up code, the button opens the form to enter it. With large text,
 * or a note about the last payment, the amount is next to the button and the card at the top, so that users see both
 * before they pay. While users choose a card, the payer is then hidden, so that the form can scroll to the cards.
 */
export function PaymentForm({
  paymentKey,
  texts: statusTexts,
  amount,
  amountStyle,
  isUnpriced,
  isPriceOutdated = false,
  onPay,
  children,
  ...method
}: PropsWithChildren<Props>) {
  useOwnPaymentChoice();
  const { form } = method;
  const status = usePaymentStatus(paymentKey);
  const isRunning = status === 'running';
  const [hadNote] = useState(status !== undefined); // a later note doesn't move the amount
  const isCompact = useIsTextLarge() || hadNote;
  const isCardFirst = isCompact && !form.isEditingMethod;
  const isVoucherSelected = useTopUpSheetSelector(({ payment }) => payment.paymentWithScratchCard) === true;
  const canPay = useTopUpSheetSelector(
    ({ payment }) => payment.directPaymentWithNewCard === true || payment.selectedPaymentMethod !== null,
  );
  const pay = () => {
    form.setEditingMethod(false); // show the selected method if the user comes back
    if (!deselectExpiredCard()) onPay();
  };
  return (
    <SheetForm
      scrollsToEnd={form.isEditingMethod}
      isFooterFixed
      footer={
        <>
          {isCompact && <View style={[amountStyle, styles.amountInFooter]}>{amount}</View>}
          <ActionButton
            text={isVoucherSelected ? texts.continue : texts.pay}
            disabled={isUnpriced || (!canPay && !isVoucherSelected)}
            loading={isRunning || isPriceOutdated}
            marginTop={0}
            onPress={() => (isVoucherSelected ? showTopUpContent('topUpScratchCard') : pay())}
          />
        </>
      }
    >
      <View style={isCardFirst && styles.reversed}>
        <View>
          <PaymentStatusNote paymentKey={paymentKey} texts={statusTexts} marginTop={isCardFirst ? Spacing.tiles : 0} />
          {!isCompact && children}
          {!isCompact && <View style={amountStyle}>{amount}</View>}
        </View>
        <PaymentMethod {...method} />
      </View>
      {isCardFirst && children}
    </SheetForm>
  );
}

const styles = StyleSheet.create({
  reversed: { flexDirection: 'column-reverse' },
  amountInFooter: {
    marginTop: 0,
    marginBottom: 10,
    paddingTop: 6,
    borderTopWidth: 1,
    borderTopColor: Colors.qlBorder,
  },
});
