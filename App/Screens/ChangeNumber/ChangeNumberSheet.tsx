import { useRef } from 'react';
import { Notice, type NoticeProps } from '../../Components/Notices/Notice';
import { BottomSheetModal } from '../../Components/Sheets/BottomSheetModal';
import { changeNumberTexts as texts } from '../../Localisation/changeNumberTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { ChangeYourNumberActions, type CynModalContent, subtractVoucher } from '../../Store/changeYourNumber';
import { useAppSelector } from '../../Store/hooks';
import { PaymentActions } from '../../Store/payment';
import { store } from '../../Store/store';

/** In euro, where the back end wants credit for a number that it gives no price for. */
const USUAL_RECHARGE = 5;

const MAY_BE_CHANGED: CynModalContent[] = ['changeNumberSuccess', 'changeNumberUnknown'];

const close = () => store.dispatch(ChangeYourNumberActions.setCynModal(false));

export function closeAndReset() {
  close();
  store.dispatch(ChangeYourNumberActions.setCynModalContent('default'));
}

export function leaveForDashboard() {
  rootNavigationService.navigate('DashboardScreen');
  closeAndReset();
}

function change(price: number) {
  const { selectedNumber, appliedVoucher, appliedVoucherAmount } = store.getState().changeYourNumber;
  const left = subtractVoucher(price, appliedVoucher && appliedVoucherAmount);
  close();
  if (selectedNumber) {
    store.dispatch(ChangeYourNumberActions.changeNumberAttempt(selectedNumber.msisdnLocked, appliedVoucher, left));
  }
}

/** Asks before the number is changed, and tells how it went; also opened by whoever led back from the card page. */
export function ChangeNumberSheet({ price }: { price: number }) {
  const isVisible = useAppSelector(({ changeYourNumber }) => changeYourNumber.cynModalState);
  const content = useAppSelector(({ changeYourNumber }) => changeYourNumber.cynModalContent);
  const sentNumber = useAppSelector(({ changeYourNumber }) => changeYourNumber.sentNumber);
  /** While it slides away it stays as it was. */
  const shown = useRef(content);
  if (isVisible) shown.current = content;

  const dismiss = () => {
    // The number may have been changed: what can be chosen is asked for anew, so that nobody pays twice.
    if (MAY_BE_CHANGED.includes(shown.current)) store.dispatch(ChangeYourNumberActions.checkNumberEligibilityAttempt());
    closeAndReset();
  };

  const bodies: Record<CynModalContent, NoticeProps> = {
    default: {
      kind: 'information',
      picture: <></>,
      title: texts.confirmQuestion,
      text: texts.irreversible,
      action: { text: texts.yes, onPress: () => change(price) },
      secondAction: { text: texts.no, onPress: close },
    },
    changeNumberSuccess: {
      kind: 'success',
      title: texts.done,
      text: texts.newNumber(sentNumber),
      action: { text: texts.backToAccount, onPress: leaveForDashboard },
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
        onPress: () => {
          closeAndReset();
          store.dispatch(PaymentActions.rechargeCreditAttempt(price || USUAL_RECHARGE, 'ChangeYourNumber'));
        },
      },
    },
  };
  return (
    <BottomSheetModal
      isModalVisible={isVisible}
      type="secondary"
      title={texts.header}
      minHeight={shown.current === 'default' ? '35%' : '55%'}
      hasOwnScroll
      onClose={dismiss}
    >
      <Notice {...bodies[shown.current]} />
    </BottomSheetModal>
  );
}
