import { type ComponentProps, type PropsWithChildren, type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { useIsRoomScarce } from 'rn-qlx-foundation/Components/textSize';
import { cardTexts } from '../../Localisation/cardTexts';
import { topUpTexts as texts } from '../../Localisation/topUpTexts';
import { usePaymentStatus } from '../../Store/hooks';
import { needsAnotherCard } from '../../Store/payment';
import { showTopUpContent } from '../../Store/topUpSheet';
import { Colors, Spacing } from '../../Theme/AppTheme';
import { deselectExpiredCard } from '../Cards/choosePayment';
import { useOwnPaymentChoice } from '../Cards/useOwnPaymentChoice';
import { ActionButton } from '../Controls/ActionButton';
import { FormMessage } from '../Forms/FormMessage';
import { PaymentStatusNote } from '../Notices/PaymentStatusNote';
import { SheetForm } from '../Sheets/SheetForm';
import { PaymentMethod } from './PaymentMethod';
import { useTopUpSheetSelector } from './useTopUpSheetSelector';

interface Props extends ComponentProps<typeof PaymentMethod>, ComponentProps<typeof PaymentStatusNote> {
  /** The price, or the wheel to choose an amount. */
  amount: ReactNode;
  amountStyle?: StyleProp<ViewStyle>;
  hasWheel?: boolean;
  isUnpriced?: boolean;
  isBusy?: boolean;
  onPay: () => void;
}

/**
 * Form with a payment method and a pay button. For a top-up code, the button opens the form to enter it. If room is
 * scarce, or with a note about the last payment, the amount is next to the button and the card at the top, so that users
 * see both before they pay. If the button doesn't scroll, the payer is then hidden while users choose a card, so that the
 * form can scroll to the cards.
 */
export function PaymentForm({
  paymentKey,
  texts: statusTexts,
  amount,
  amountStyle,
  hasWheel = false,
  isUnpriced,
  isBusy = false,
  onPay,
  children,
  ...method
}: PropsWithChildren<Props>) {
  useOwnPaymentChoice();
  const { form } = method;
  const status = usePaymentStatus(paymentKey);
  const isRunning = status === 'running';
  const [hadNote] = useState(status !== undefined); // a later note doesn't move the amount
  const isRoomScarce = useIsRoomScarce();
  const isCompact = isRoomScarce || hadNote;
  const { height, fontScale } = useWindowDimensions();
  /**
   * Only if the card fits above the wheel and the button. Not with a note, otherwise users could pay before they have
   * seen the whole warning.
   */
  const isFooterFixed = hasWheel && !hadNote && height >= 450 + 50 * fontScale;
  const scrollsToCards = form.isEditingMethod && (isFooterFixed || !isRoomScarce);
  const isCardFirst = isCompact && !scrollsToCards;
  const isVoucherSelected = useTopUpSheetSelector(({ payment }) => payment.paymentWithScratchCard) === true;
  const canPay = useTopUpSheetSelector(
    ({ payment }) => payment.directPaymentWithNewCard === true || payment.selectedPaymentMethod !== null,
  );
  const hasCardExpired = useTopUpSheetSelector(needsAnotherCard);
  const isAmountHidden = isFooterFixed && hasCardExpired; // leaves room to select another card
  const pay = () => {
    form.setEditingMethod(false); // show the selected method if the user comes back
    if (!deselectExpiredCard()) onPay();
  };
  return (
    <SheetForm
      scrollsToEnd={scrollsToCards}
      isFooterFixed={isFooterFixed}
      footer={
        <>
          {isCompact && !isAmountHidden && <View style={[amountStyle, styles.amountInFooter]}>{amount}</View>}
          <FormMessage isVisible={isRoomScarce && hasCardExpired} message={cardTexts.expired} />
          <ActionButton
            text={isVoucherSelected ? texts.continue : texts.pay}
            disabled={isUnpriced || (!canPay && !isVoucherSelected)}
            loading={isRunning || isBusy}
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
