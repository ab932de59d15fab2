import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { gatewaySuccess, mockApi } from '../../../test/mockApi';
import { mockAppState } from '../../../test/mockAppState';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import '../../Components/Forms/calendar'; // loaded lazily by the screen
import { PaymentAgreementActions } from '../../Store/paymentAgreement';
import { store } from '../../Store/store';
import { PaymentAgreementScreen } from './PaymentAgreementScreen';

beforeEach(() => jest.useFakeTimers()); // for the sheet's animation
afterEach(() => act(() => jest.runOnlyPendingTimers())); // otherwise the next sheet waits for this one

const QUERY = 'get billing/payment/agreement/';

test.each([
  ['a large company to call its specialist', 'XXL0', /contactaţi *specialistul/, false],
  ['a small company to write to its specialist', 'XL10', /Trimite o solicitare/, false],
  ['any other business to choose a date', 'XM00', 'Selectează data', true],
])('asks %s', async (_, qlCustomerTreatmentSegment, expected, isRequested) => {
  const calls = mockApi({ [QUERY]: gatewaySuccess({ maxAgreementDays: 5 }) });
  renderScreen(PaymentAgreementScreen, undefined, () => {
    const legacyRole = { qlCustomerType: 'nonquorvel', qlEBUMigrated: true, qlCustomerTreatmentSegment };
    signIn({ legacyRole });
    // Persisted result of a visit that ended when the app was closed.
    store.dispatch(PaymentAgreementActions.setActiveOverlay('Failure', 'of the last time'));
  });
  expect(await screen.findByText(expected)).toBeTruthy();
  expect(screen.queryByText(/last/)).toBeNull();
  expect(calls.some(({ call }) => call === QUERY)).toBe(isRequested);
});

test.each([
  ['refused', { transactionFault: { faultCode: '5705' } }, 'Eroare plată', /nu *a *fost *trimisă/],
  ['no response', undefined, 'Nu am primit confirmarea', /așteaptă două zile lucrătoare/],
])('reports an error about a request to a specialist only if it was refused: %s', async (_, response, title, text) => {
  mockApi({ 'post billing/payment/agreement/email/': response });
  renderScreen(PaymentAgreementScreen, undefined, () =>
    signIn({ legacyRole: { qlCustomerType: 'nonquorvel', qlEBUMigrated: true, qlCustomerTreatmentSegment: 'XL10' } }),
  );
  fireEvent.press(await screen.findByText('Trimite'));
  expect(await screen.findByText(title)).toBeVisible();
  expect(screen.getByText(text)).toBeVisible();
});

const AGREEMENT = gatewaySuccess({ maxAgreementDays: 5 });
const SEND = 'put billing/payment/agreement/';
const HOUR_MS = 60 * 60_000;

/** Selects today at ten to midnight in Romania, and opens the confirmation. */
async function selectToday(responses: object = {}) {
  jest.setSystemTime(Date.parse('2027-01-15T21:50:00Z'));
  const changeAppState = mockAppState();
  const calls = mockApi({ [QUERY]: AGREEMENT, [SEND]: { transactionStatus: 0 }, ...responses });
  renderScreen(PaymentAgreementScreen, undefined, signIn);
  fireEvent.press(await screen.findByLabelText(/ 15 ianuarie 2027/i));
  fireEvent.press(screen.getByText('Amană plata'));
  return { changeAppState, getCalls: () => calls.map(({ call }) => call).filter((call) => /agreement/.test(call)) };
}

test.each([
  ['the user returns the next morning', 8 * HOUR_MS, true],
  ['midnight has passed', HOUR_MS, false],
])('asks for another date when %s', async (_, passedMs, hasLeft) => {
  const { changeAppState, getCalls } = await selectToday();
  if (hasLeft) await changeAppState('background');
  jest.setSystemTime(Date.now() + passedMs);
  if (hasLeft) await changeAppState('active');
  else fireEvent.press(await screen.findByText('Da'));
  expect(await screen.findByLabelText(/ 15 ianuarie 2027/i)).toBeDisabled();
  expect(screen.getByLabelText(/ 16 ianuarie 2027/i)).toBeEnabled();
  expect(screen.getByLabelText(/ 20 ianuarie 2027/i)).toBeEnabled();
  expect(screen.getByLabelText(/ 21 ianuarie 2027/i)).toBeDisabled();
  expect(screen.getByTestId('PostponePaymentButton')).toBeDisabled();
  await waitFor(() => expect(screen.queryByText('Da')).not.toBeOnTheScreen());
  expect(getCalls()).toEqual([QUERY, QUERY]);
});

test('offers the dates again if the phone is online only after the user has returned', async () => {
  const responses = [AGREEMENT, undefined, AGREEMENT];
  const { changeAppState } = await selectToday({ [QUERY]: () => responses.shift() });
  await changeAppState('background');
  jest.setSystemTime(Date.now() + 8 * HOUR_MS);
  await changeAppState('active');
  expect(await screen.findByText('Apasă pentru a reîncerca.')).toBeTruthy();
  expect(await screen.findByLabelText(/ 15 ianuarie 2027/i, undefined, { timeout: 5000 })).toBeDisabled();
});

test('keeps the selected date during a short break', async () => {
  const { changeAppState, getCalls } = await selectToday();
  await changeAppState('background');
  jest.setSystemTime(Date.now() + HOUR_MS / 12);
  await changeAppState('active');
  fireEvent.press(await screen.findByText('Da'));
  await waitFor(() => expect(getCalls()).toEqual([QUERY, SEND]));
});

test('shows the outcome to users who return the next day', async () => {
  const { changeAppState, getCalls } = await selectToday();
  fireEvent.press(await screen.findByText('Da'));
  await screen.findByText('Ai amanât plata cu succes.');
  await changeAppState('background');
  jest.setSystemTime(Date.now() + 8 * HOUR_MS);
  await changeAppState('active');
  expect(screen.getByText('Ai amanât plata cu succes.')).toBeVisible();
  expect(getCalls()).toEqual([QUERY, SEND]);
});
