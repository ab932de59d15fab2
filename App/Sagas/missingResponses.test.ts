import { gatewayError, mockApi, NO_RESPONSE } from '../../test/mockApi';
import { signIn } from '../../test/signIn';
import { createStore } from '../Shell/createStore';
import { AuthActions } from '../Store/auth';
import { BillingActions } from '../Store/billing';
import { PaymentActions } from '../Store/payment';
import type { RootState } from '../Store/reducers';
import { TopUpActions } from '../Store/topUp';

const NUMBER = '0700100103';
const offer = { offerId: '5201', customerType: 'prepaid', qlPhoneNumber: NUMBER };
const invoiceSearch = { isRunning: true };
const endInvoiceSearch = () => {
  invoiceSearch.isRunning = false;
};

test.each<[string, number, string, (user: RootState['auth']['user']) => object | null, (state: RootState) => unknown]>([
  [
    'the saved cards',
    30,
    'get payment/cards',
    () => PaymentActions.getCardsAttempt(),
    ({ payment }) => payment.loading,
  ],
  [
    'the available options',
    30,
    'get offers/prepaid/available',
    () => TopUpActions.getAvailableOffersListRequest(),
    ({ topUp }) => topUp.errorMessage === null,
  ],
  ['the bill', 30, 'get bill/', () => BillingActions.getCurrentBill({}), ({ billing }) => billing.loadingCurrentBill],
  [
    'the bill of another number',
    30,
    'get billing/invoice',
    () => BillingActions.findInvoice(NUMBER, endInvoiceSearch, endInvoiceSearch),
    () => invoiceSearch.isRunning,
  ],
  [
    'the check of another number',
    30,
    `get subscriber/${NUMBER}/validation`,
    () => TopUpActions.checkPhoneNoValidityAttempt(NUMBER),
    ({ topUp }) => topUp.isMsisdnInCheck,
  ],
  [
    'the recommended amount',
    5,
    'get recharges/recommended-values',
    () => TopUpActions.getRecommendedTopUpValueAttempt(),
    ({ topUp }) => topUp.spinnerLoading,
  ],
  [
    'the credit after a declined purchase',
    5,
    'get subscriber/prepaid/balance/credit',
    () => TopUpActions.activatePrepaidOfferRequest(offer),
    ({ topUp }) => topUp.isPaying,
  ],
  [
    'the end of an option, and for the list that may show it',
    40,
    'put offers/prepaid/available/5201/',
    () => TopUpActions.deactivatePrepaidOfferRequest(offer),
    ({ topUp }) => topUp.offerActivationStatus === null,
  ],
  [
    'linked lines',
    30,
    'get contact-roles',
    (user) => user && AuthActions.associateServicesRequest({ user }),
    ({ auth }) => auth.loading,
  ],
])('stops waiting for %s after %i seconds', async (_, seconds, call, createAction, isWaiting) => {
  jest.useFakeTimers();
  const calls = mockApi({ 'put offers/prepaid/available/5201/': gatewayError({}), [call]: NO_RESPONSE });
  const { dispatch, getState } = createStore();
  signIn({ isSeamless: true, webUser: { contact_id: 'C-1' }, legacyRole: { qlPhoneNumber: NUMBER } });
  const action = createAction(getState().auth.user);
  if (action) dispatch(action as Parameters<typeof dispatch>[0]);
  await jest.advanceTimersByTimeAsync(seconds * 1000 - 100);
  expect(calls.map((request) => request.call)).toContain(call);
  expect(isWaiting(getState())).toBe(true);
  await jest.advanceTimersByTimeAsync(200);
  expect(isWaiting(getState())).toBe(false);
});
