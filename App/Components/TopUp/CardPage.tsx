import { PaymentPage } from '../Web/PaymentPage';
import { useOpenState } from './useOpenState';

/** The pages of the gateway and the bank, on which something is paid by card. */
export const CardPage = () => (
  <PaymentPage
    url3DS={useOpenState(({ topUp }) => topUp.topUpUrl3DS)}
    htmlForm={useOpenState(({ topUp }) => topUp.topUpHtml)}
    hasBackslash
    successUrl={useOpenState(({ topUp }) => topUp.topUpCreditUrl)}
  />
);
