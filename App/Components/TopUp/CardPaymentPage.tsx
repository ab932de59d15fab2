import { PaymentPage } from '../Web/PaymentPage';
import { useTopUpSheetSelector } from './useTopUpSheetSelector';

export const CardPaymentPage = () => (
  <PaymentPage
    url3DS={useTopUpSheetSelector(({ topUp }) => topUp.topUpUrl3DS)}
    htmlForm={useTopUpSheetSelector(({ topUp }) => topUp.topUpHtml)}
    htmlHasBackslash
    successUrl={useTopUpSheetSelector(({ topUp }) => topUp.topUpCreditUrl)}
  />
);
