import { PaymentPage } from '../Web/PaymentPage';
import { useTopUpSheetSelector } from './useTopUpSheetSelector';

/** The pages of the gateway and the bank, on which something is paid by card. */
export const CardPaymentPage = () => (
  <PaymentPage
    url3DS={useTopUpSheetSelector(({ topUp }) => topUp.topUpUrl3DS)}
    htmlForm={useTopUpSheetSelector(({ topUp }) => topUp.topUpHtml)}
    hasBackslash
    successUrl={useTopUpSheetSelector(({ topUp }) => topUp.topUpCreditUrl)}
  />
);
