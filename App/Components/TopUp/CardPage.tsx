import { PaymentActions } from '../../Store/payment';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { PaymentPage } from '../Web/PaymentPage';
import { openBody, type SheetBodyProps } from './sheetBody';
import { useOpenState } from './useOpenState';

/** The pages of the gateway and the bank, on which a top-up by card is paid. */
export function TopUpCardPage({ form }: SheetBodyProps) {
  const url3DS = useOpenState(({ topUp }) => topUp.topUpUrl3DS);
  const htmlForm = useOpenState(({ topUp }) => topUp.topUpHtml);
  const successUrl = useOpenState(({ topUp }) => topUp.topUpCreditUrl);
  const finish = () => {
    const { showFlexJourneyDebtPaymentSuccess } = store.getState().quoFlex;
    store.dispatch(PaymentActions.getCardsAttempt());
    form.setCardSaved(false);
    store.dispatch(TopUpActions.topUpSuccess(undefined, showFlexJourneyDebtPaymentSuccess));
  };
  return (
    <PaymentPage
      url3DS={url3DS}
      htmlForm={htmlForm.replace('\\', '')} // the gateway puts one in front of its page
      successUrl={successUrl}
      onPaid={finish}
      onFailed={() => openBody('topUpFailure')}
    />
  );
}
