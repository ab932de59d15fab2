import { Notice, type NoticeProps } from '../../Components/Notices/Notice';
import { PaymentStatusNote } from '../../Components/Notices/PaymentStatusNote';
import { BottomSheetModal } from '../../Components/Sheets/BottomSheetModal';
import { useLastOpenValue } from '../../Components/Sheets/useLastOpenValue';
import { changeYourNumberTexts as texts } from '../../Localisation/changeYourNumberTexts';
import { topUpStatusTexts } from '../../Localisation/paymentStatusTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { ChangeYourNumberActions, type CynModalContent, subtractVoucher } from '../../Store/changeYourNumber';
import { useAppSelector, usePaymentStatus, usePhoneNumber } from '../../Store/hooks';
import { PaymentActions } from '../../Store/payment';
import { store } from '../../Store/store';
import { creditKey } from '../../Store/topUp';

/** Used if the back end requires credit for a number without a price. */
const DEFAULT_RECHARGE_EUR = 5;

const CONTENT_AFTER_CHANGE: CynModalContent[] = ['changeNumberSuccess', 'changeNumberUnknown'];

export const closeSheet = () => store.dispatch(ChangeYourNumberActions.setCynModal(false));

export function closeAndReset() {
  closeSheet();
  store.dispatch(ChangeYourNumberActions.setCynModalContent('default'));
}

export function goToDashboard() {
  rootNavigationService.navigate('DashboardScreen');
  closeAndReset();
}

function changeNumber(amountDue: number) {
  const { selectedNumber, appliedVoucher } = store.getState().changeYourNumber;
  closeSheet();
  if (selectedNumber) {
    store.dispatch(ChangeYourNumberActions.changeNumberAttempt(selectedNumber.msisdnLocked, appliedVoucher, amountDue));
  }
}

/**
 * Asks the user to confirm the change, and shows the result. Sagas open it as well, for example after a top-up. `price`
 * doesn't include the voucher.
 */
export function ChangeNumberSheet({ price }: { price: number }) {
  const isVisible = useAppSelector(({ changeYourNumber }) => changeYourNumber.cynModalState);
  const shownContent = useLastOpenValue(
    isVisible,
    useAppSelector(({ changeYourNumber }) => changeYourNumber.cynModalContent),
  );
  const topUpKey = creditKey(usePhoneNumber());
  const isToppingUp = usePaymentStatus(topUpKey) === 'running';
  const amountDue = useAppSelector(({ changeYourNumber: { appliedVoucher, appliedVoucherAmount } }) =>
    subtractVoucher(price, appliedVoucher && appliedVoucherAmount),
  );
  const newNumber = useAppSelector(({ changeYourNumber }) => changeYourNumber.newNumber);

  const dismiss = () => {
    // The number has changed, or may have. Reload what can be selected, so that the user doesn't pay twice.
    if (CONTENT_AFTER_CHANGE.includes(shownContent))
      store.dispatch(ChangeYourNumberActions.checkNumberEligibilityAttempt());
    closeAndReset();
  };

  const bodies: Record<CynModalContent, NoticeProps> = {
    default: {
      kind: 'information',
      image: false,
      title: texts.confirmQuestion,
      text: texts.irreversible,
      action: { text: texts.yes, onPress: () => changeNumber(amountDue) },
      secondAction: { text: texts.no, onPress: closeSheet },
    },
    changeNumberSuccess: {
      kind: 'success',
      title: texts.done,
      text: texts.newNumber(newNumber),
      action: { text: texts.backToAccount, onPress: goToDashboard },
    },
    changeNumberUnknown: {
      title: texts.unknown,
      text: texts.findOut,
      action: { text: texts.backToChange, onPress: dismiss },
    },
    rechargeSuccess: {
      kind: 'success',
      title: texts.recharged,
      text: texts.creditComes,
      action: { text: texts.backToChange, onPress: closeAndReset },
    },
    insufficientFunds: {
      title: texts.noCredit,
      text: texts.rechargeFirst,
      action: {
        text: texts.recharge,
        isBusy: isToppingUp,
        onPress: () => {
          closeAndReset();
          store.dispatch(PaymentActions.rechargeCreditAttempt(price || DEFAULT_RECHARGE_EUR, 'ChangeYourNumber'));
        },
      },
      children: <PaymentStatusNote paymentKey={topUpKey} texts={topUpStatusTexts} />, // the last top-up may not be counted yet
    },
  };
  return (
    <BottomSheetModal
      isModalVisible={isVisible}
      type="secondary"
      title={texts.header}
      minHeight={shownContent === 'default' ? '35%' : '55%'}
      hasOwnScroll
      applyContentPaddingHorizontal={false}
      onClose={dismiss}
    >
      <Notice key={shownContent} {...bodies[shownContent]} />
    </BottomSheetModal>
  );
}
