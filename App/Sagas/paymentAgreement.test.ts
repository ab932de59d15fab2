import { renderHook, waitFor } from '@testing-library/react-native';
import {
  createPendingResponse,
  flushPromises,
  gatewaySuccess,
  httpError,
  mockApi,
  NO_RESPONSE,
} from '../../test/mockApi';
import { mockAppState } from '../../test/mockAppState';
import { createAppUser } from '../Customer/appUser';
import { createStore } from '../Shell/createStore';
import { AuthActions } from '../Store/auth';
import { NavigationActions } from '../Store/navigation';
import { INITIAL_STATE, PaymentAgreementActions } from '../Store/paymentAgreement';
import { useScreenState } from '../Store/screenState';

const URL = 'billing/payment/agreement/';
const fault = (faultCode?: string) => ({ transactionStatus: 1, transactionFault: { faultCode } });
const EXPIRED = 'Scadența facturii tale a expirat și nu se mai poate înregistra o amânare de plată.';
const NO_SERVICE = 'Serviciu momentan indisponibil. Apasă pentru a reîncerca.';

const closeScreen = () => renderHook(() => useScreenState(PaymentAgreementActions.resetPaymentAgreement)).unmount();

test.each([
  ['a code with letters', fault('PAY5703'), EXPIRED],
  ['a code with a leading 0', fault('05703'), EXPIRED],
  ['a code with an HTTP error', httpError(500, fault('5703')), EXPIRED],
  ['another code', fault('5705'), NO_SERVICE],
  ['no code', fault(), NO_SERVICE],
  ['no response', undefined, NO_SERVICE],
])('shows why a bill can’t be postponed: %s', async (_, response, message) => {
  mockApi({ [`get ${URL}`]: response });
  const store = createStore();
  store.dispatch(PaymentAgreementActions.getPaymentAgreement());
  await waitFor(() => expect(store.getState().paymentAgreement).toMatchObject({ activeOverlay: 'Failure', message }));
});

test.each([
  ['postponed', fault('EC5704'), 'Success', false],
  ['not postponed', gatewaySuccess({ maxAgreementDays: 5 }), 'Failure', false],
  ['unknown', NO_RESPONSE, 'Failure', true],
])(
  'checks whether a bill was postponed after a lost response: %s',
  async (_, agreement, activeOverlay, isOutcomeUnknown) => {
    jest.useFakeTimers();
    mockApi({ [`get ${URL}`]: agreement });
    const store = createStore();
    store.dispatch(PaymentAgreementActions.putPaymentAgreement(1798848000000));
    await jest.advanceTimersByTimeAsync(15_000);
    const outcome = { activeOverlay, isOutcomeUnknown, loading: false };
    expect(store.getState().paymentAgreement).toMatchObject(outcome);
  },
);

test('reports no success if the bill was already postponed to another date', async () => {
  mockApi({ [`put ${URL}`]: fault('5705'), [`get ${URL}`]: fault('EC5704') });
  const store = createStore();
  store.dispatch(PaymentAgreementActions.putPaymentAgreement(1798848000000));
  const message = 'Data scadentă a plății a fost deja amânată.';
  await waitFor(() => expect(store.getState().paymentAgreement).toMatchObject({ activeOverlay: 'Failure', message }));
});

test('keeps checking whether a bill was postponed until the user has returned to the app', async () => {
  jest.useFakeTimers();
  const changeAppState = mockAppState();
  mockApi({ [`get ${URL}`]: undefined });
  const store = createStore();
  store.dispatch(PaymentAgreementActions.putPaymentAgreement(1798848000000));
  await changeAppState('background');
  await jest.advanceTimersByTimeAsync(20_000);
  await changeAppState('active');
  mockApi({ [`get ${URL}`]: fault('EC5704') });
  await jest.advanceTimersByTimeAsync(15_000);
  expect(store.getState().paymentAgreement).toMatchObject({ activeOverlay: 'Success', loading: false });
});

test('shows no outcome after the user has left the screen, but updates the dashboard', async () => {
  const { pending, respond } = createPendingResponse();
  const calls = mockApi({ [`put ${URL}`]: pending });
  const store = createStore();
  const user = createAppUser({ accessToken: '', refreshToken: '', isSeamless: true, legacyRole: {} });
  store.dispatch(AuthActions.selectedIdentitySuccess({ user, selected: [], isAssociating: false }));
  store.dispatch(PaymentAgreementActions.putPaymentAgreement(1798848000000));
  await waitFor(() =>
    expect(calls).toMatchObject([{ body: { agreementDate: 1798848000000, userStatus: 'seamless' } }]),
  );
  closeScreen();
  respond({ transactionStatus: 0 });
  await waitFor(() => expect(calls.at(-1)?.call).toBe('get billing/invoice'));
  expect(store.getState().paymentAgreement).toEqual(INITIAL_STATE);
});

const POSTPONE = PaymentAgreementActions.putPaymentAgreement(1798848000000);
const CONTACT = PaymentAgreementActions.postPaymentAgreement();
const NOT_POSTPONED = gatewaySuccess({ maxAgreementDays: 5 });

test.each([
  ['a postponement was refused', 'put', '', POSTPONE, fault('5705'), NOT_POSTPONED, 'nu s-a putut'],
  ['a postponement got no response, and wasn’t made', 'put', '', POSTPONE, undefined, NOT_POSTPONED, 'nu s-a putut'],
  ['a postponement got no response, and may have been made', 'put', '', POSTPONE, undefined, fault(), 'verifică dacă'],
  ['a request to a specialist was refused', 'post', 'email/', CONTACT, fault('5705'), undefined, 'nu a fost trimisă'],
  [
    'a request to a specialist got no response',
    'post',
    'email/',
    CONTACT,
    undefined,
    undefined,
    'două zile lucrătoare',
  ],
])('tells users who have gone back: %s', async (_, method, path, action, response, agreement, message) => {
  const { pending, respond } = createPendingResponse();
  mockApi({ [`${method} ${URL}${path}`]: pending, [`get ${URL}`]: agreement });
  const store = createStore();
  store.dispatch(action);
  await flushPromises();
  closeScreen();
  store.dispatch(NavigationActions.setCurrentRoute('DashboardScreen'));
  respond(response);
  await waitFor(() => expect(store.getState().alert.messageLabel).toMatch(/^Amânare plată: /));
  expect(store.getState().alert.messageLabel).toMatch(message);
  expect(store.getState().paymentAgreement).toEqual(INITIAL_STATE);
});
