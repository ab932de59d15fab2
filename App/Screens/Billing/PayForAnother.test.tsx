import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { createPendingResponse, gatewaySuccess, mockApi } from '../../../test/mockApi';
import { renderScreen } from '../../../test/renderScreen';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { PaymentLogActions } from '../../Store/paymentLog';
import { store } from '../../Store/store';
import { PayForAnother } from './PayForAnother';

beforeEach(() => jest.useFakeTimers()); // for the sheet's animation

const INVOICE = 'get billing/invoice';
const invoiceResponse = gatewaySuccess({ accountNo: '4400104', invoiceNo: 204417 });

function fillForm(amount: string) {
  renderScreen(PayForAnother);
  fireEvent.changeText(screen.getByLabelText('Număr'), '0700100104');
  fireEvent.changeText(screen.getByLabelText('Sumă'), amount);
  fireEvent.changeText(screen.getByLabelText('Email'), 'ana@example.ro');
  return screen.getByRole('button', { name: 'Continuă' });
}

test.each([
  [
    'the number has no open bill',
    { transactionStatus: 1, transactionFault: { faultCode: 'EC1404' } },
    /număr de telefon validă/,
  ],
  ['there is no response', undefined, /conexiune activă la internet/],
])('shows an error if %s', async (_, response, expected) => {
  mockApi({ [INVOICE]: response });
  fireEvent.press(fillForm('50'));
  expect(await screen.findByText(expected)).toBeTruthy();
});

test('pays to the account of the other number', async () => {
  const calls = mockApi({ [INVOICE]: invoiceResponse, 'post payment/pbu/': undefined });
  fireEvent.press(fillForm('50,5'));
  fireEvent.press(await screen.findByTestId('billing_checkOut_confirmButton'));
  const body = { amount: 50.5, email: 'ana@example.ro', accountNo: '4400104', invoiceNo: '204417' };
  await waitFor(() => expect(calls).toContainEqual({ call: 'post payment/pbu/', body: expect.objectContaining(body) }));
});

test.each(['', '0', '0.99', '1,2,5', '.', '1e3', '12.345'])('rejects the amount "%s"', (amount) => {
  expect(fillForm(amount)).toBeDisabled();
});

test.each([
  ['the number has changed since', 'Număr', '0700100105'],
  ['the user is changing the amount', 'Sumă', ''],
])('ignores the bill that was found if %s', async (_, field, text) => {
  const { pending, respond } = createPendingResponse();
  const calls = mockApi({ [INVOICE]: pending });
  fireEvent.press(fillForm('50'));
  await waitFor(() => expect(calls.some(({ call }) => call === INVOICE)).toBe(true));
  fireEvent.changeText(screen.getByLabelText(field), text);
  await act(() => respond(invoiceResponse));
  expect(screen.queryByTestId('billing_checkOut_confirmButton')).toBeNull();
  fireEvent.changeText(screen.getByLabelText('Sumă'), '50');
  expect(screen.getByRole('button', { name: 'Continuă' })).toBeEnabled();
});

test('clears the form after a payment, and then pays for the next number, also if both share a bill', async () => {
  const calls = mockApi({ [INVOICE]: invoiceResponse, 'post payment/pbu/': gatewaySuccess({ htmlForm: '<page>' }) });
  jest.spyOn(rootNavigationService, 'navigate').mockReturnValue();
  const search = fillForm('50');
  async function pay() {
    fireEvent.press(search);
    fireEvent.press(await screen.findByTestId('billing_checkOut_confirmButton'));
    await waitFor(() => expect(store.getState().paymentLog.log.at(-1)?.state).toBe('at the bank'));
    act(() => void store.dispatch(PaymentLogActions.leaveBank('<page>', 'done')));
    fireEvent.press(await screen.findByTestId('billing_success_dismissBtn'));
    act(() => jest.advanceTimersByTime(1000));
  }
  await pay();
  expect(search).toBeDisabled();
  fireEvent.changeText(screen.getByLabelText('Număr'), '0700100105');
  fireEvent.changeText(screen.getByLabelText('Sumă'), '20');
  await pay();
  const payments = calls.filter(({ call }) => call === 'post payment/pbu/').map(({ body }) => body);
  expect(payments).toEqual([
    expect.objectContaining({ amount: 50, phoneNumber: '0700100104' }),
    expect.objectContaining({ amount: 20, phoneNumber: '0700100105' }),
  ]);
});

test('opens no page for an abandoned payment while another one is in progress', async () => {
  const navigate = jest.spyOn(rootNavigationService, 'navigate').mockReturnValue();
  const table: Record<string, unknown> = { [INVOICE]: invoiceResponse };
  const calls = mockApi(table);
  async function pay() {
    const { pending, respond } = createPendingResponse();
    table['post payment/pbu/'] = pending;
    fireEvent.press(await screen.findByTestId('billing_checkOut_confirmButton'));
    await waitFor(() => expect(calls.at(-1)?.call).toBe('post payment/pbu/'));
    return respond;
  }
  const search = fillForm('50');
  fireEvent.press(search);
  const respondToFirst = await pay();
  fireEvent.press(screen.getAllByLabelText('Închide').at(-1) as never);
  act(() => jest.advanceTimersByTime(1000));
  table[INVOICE] = gatewaySuccess({ accountNo: '4400105', invoiceNo: 204418 });
  fireEvent.changeText(screen.getByLabelText('Număr'), '0700100105');
  fireEvent.press(search);
  await waitFor(() => expect(calls.filter(({ call }) => call === INVOICE)).toHaveLength(2));
  const respondToSecond = await pay();
  await act(() => respondToFirst(gatewaySuccess({ htmlForm: '<first>' })));
  expect(navigate).not.toHaveBeenCalled();
  await act(() => respondToSecond(gatewaySuccess({ htmlForm: '<second>' })));
  expect(navigate).toHaveBeenCalledWith(
    'PaymentWebView',
    expect.objectContaining({ payUInfo: { htmlForm: '<second>' } }),
  );
});
