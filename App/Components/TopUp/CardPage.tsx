import type { Action } from 'redux';
import { PaymentActions } from '../../Store/payment';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { PaymentPage } from '../Web/PaymentPage';
import { openBody, type SheetBodyProps } from './sheetBody';
import { useOpenState } from './useOpenState';

/** The pages of the gateway and the bank, on which something is paid by card. */
const cardPage = (paid: () => Action, failure: string) =>
  function CardPage({ form }: SheetBodyProps) {
    const url3DS = useOpenState(({ topUp }) => topUp.topUpUrl3DS);
    const htmlForm = useOpenState(({ topUp }) => topUp.topUpHtml);
    const successUrl = useOpenState(({ topUp }) => topUp.topUpCreditUrl);
    const finish = () => {
      store.dispatch(PaymentActions.getCardsAttempt());
      form.setCardSaved(false);
      store.dispatch(paid());
    };
    return (
      <PaymentPage
        url3DS={url3DS}
        htmlForm={htmlForm.replace('\\', '')} // the gateway puts one in front of its page
        successUrl={successUrl}
        onPaid={finish}
        onFailed={() => openBody(failure)}
      />
    );
  };

export const TopUpCardPage = cardPage(
  () => TopUpActions.topUpSuccess(undefined, store.getState().quoFlex.showFlexJourneyDebtPaymentSuccess),
  'topUpFailure',
);
export const OfferCardPage = cardPage(
  () => TopUpActions.activateOfferByCardSuccess(undefined),
  'activatePrepaidOfferFailure',
);
export const FlexCardPage = cardPage(
  () => TopUpActions.quoFlexManualPaymentSuccess(undefined),
  'quoFlexManualPaymentFailure',
);
