import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { createPendingResponse, gatewaySuccess, httpError, mockApi } from '../../../test/mockApi';
import { mockAppState } from '../../../test/mockAppState';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { BillingActions } from '../../Store/billing';
import { DashboardActions } from '../../Store/dashboard';
import { PaymentLogActions } from '../../Store/paymentLog';
import { store } from '../../Store/store';
import { BillingScreen } from './BillingScreen';

const PAGE = { htmlForm: '<form></form>', successUrl: 'https://pay.example/done' };
const bill = (value: number) => ({ id: '7', amountDue: { value, unit: 'LEI' } });
const previousBill = {
  ...bill(142.5),
  billingPeriod: { startDateTime: '2026-11-01T00:00:00+02:00', endDateTime: '2026-11-30T23:59:59+02:00' },
};

/** Route parameters of each payment page that was opened. */
const pages: { onClose: () => void }[] = [];
beforeEach(() => {
  jest.useFakeTimers();
  pages.length = 0;
  jest.spyOn(rootNavigationService, 'navigate').mockImplementation((...[name, params]) => {
    if (name === 'PaymentWebView') pages.push(params);
  });
});

const balance = (id: string, value = 142.5) => ({ bill: { id, amountDue: { value } } });
const signInByCable = () => signIn({ legacyRole: { qlCRMRole: 'FixedContractOwner' } });

/** Opens the checkout. Tests can still change `responses`. */
async function openCheckout(paymentResponse: unknown, balanceResponse: unknown = balance('7001')) {
  const responses: Record<string, unknown> = {
    'get bill/': bill(142.5),
    'get balance': balanceResponse,
    'get /history': [],
    'post payment/pbu/': paymentResponse,
  };
  const calls = mockApi(responses);
  renderScreen(BillingScreen, undefined, signInByCable);
  fireEvent.press(await screen.findByText('Plătește factura'));
  const payments = () => calls.filter(({ call }) => call === 'post payment/pbu/');
  return { responses, payments, pay: await screen.findByTestId('billing_checkOut_confirmButton') };
}

function enterAmount(amount: string) {
  fireEvent.press(screen.getByLabelText('Modifică suma'));
  fireEvent.changeText(screen.getByTestId('billing_checkOut_editPaymentValInput'), amount);
  fireEvent.press(screen.getByTestId('billing_checkOut_savePaymentValBtn'));
}

/** The dashboard does this when the user returns to the app. */
const reloadBalance = () =>
  act(async () => {
    const { user } = store.getState().auth;
    if (user) store.dispatch(DashboardActions.getPaymentRequest({ user, userData: {} }));
  });

test('makes one payment, and opens one page, after a double tap', async () => {
  const { pay, payments } = await openCheckout(gatewaySuccess(PAGE));
  act(() => {
    fireEvent.press(pay);
    fireEvent.press(pay);
  });
  await waitFor(() => expect(pages).toHaveLength(1));
  expect(payments()).toHaveLength(1);
  expect(payments()[0].body).toMatchObject({ amount: 142.5, saveCreditCard: false, BROWSER_JAVA_ENABLED: 'NO' });
});

test.each([
  ['the gateway rejects it', { transactionStatus: 1, transactionFault: { faultCode: 'EC2404' } }],
  ['the request fails', httpError(500, {})],
  ['the response is empty', gatewaySuccess(undefined)],
  ['the response contains no page', gatewaySuccess({ successUrl: PAGE.successUrl })],
])('offers to retry a payment if %s', async (_, response) => {
  jest.spyOn(console, 'error').mockImplementation();
  const { pay } = await openCheckout(response);
  fireEvent.press(pay);
  expect(await screen.findByText('Eroare plată')).toBeTruthy();
  fireEvent.press(screen.getByText('Încearcă din nou'));
  expect(await screen.findByTestId('billing_checkOut_confirmButton')).toBeEnabled();
  expect(pages).toEqual([]);
});

test('does not pay without an invoice number, and reloads it on retry', async () => {
  const { pending, respond } = createPendingResponse();
  const { pay, payments, responses } = await openCheckout(gatewaySuccess(PAGE), pending);
  fireEvent.press(pay);
  await act(() => respond(httpError(500, {})));
  expect(await screen.findByText(/probleme cu încărcarea/)).toBeTruthy();
  expect(screen.queryByText('Eroare plată')).toBeNull(); // nothing was paid yet
  expect(payments()).toEqual([]);
  responses['get balance'] = balance('7002');
  fireEvent.press(screen.getByText('Încearcă din nou'));
  await waitFor(() => expect(screen.getByTestId('billing_checkOut_confirmButton')).toBeEnabled());
  fireEvent.press(screen.getByTestId('billing_checkOut_confirmButton'));
  await waitFor(() => expect(payments()).toMatchObject([{ body: { invoiceNo: '7002' } }]));
});

test('keeps a typed amount while the email address is edited', async () => {
  await openCheckout(undefined);
  enterAmount('100');
  fireEvent.press(screen.getByLabelText('Modifică datele'));
  fireEvent.press(screen.getByText('Continuă'));
  expect(screen.getByText('100 lei')).toBeVisible();
});

test('keeps a typed amount for a retry, and starts a new payment with the full amount', async () => {
  const { pay } = await openCheckout(httpError(500, {}));
  enterAmount('100');
  fireEvent.press(pay);
  fireEvent.press(await screen.findByText('Încearcă din nou'));
  expect(await screen.findByText('100 lei')).toBeVisible();
  fireEvent.press(screen.getByLabelText('Închide'));
  act(() => jest.runOnlyPendingTimers());
  fireEvent.press(screen.getByText('Plătește factura'));
  expect(await screen.findByText('142.5 lei')).toBeVisible();
});

test.each([
  ['', '40 lei'],
  ['30', '30 lei'],
  ['100', '40 lei'],
])(
  'refreshes the amount due when the user returns to the app, after they have entered "%s"',
  async (entered, shown) => {
    const changeAppState = mockAppState();
    const { responses } = await openCheckout(undefined);
    if (entered) enterAmount(entered);
    responses['get bill/'] = bill(40);
    await changeAppState('background');
    jest.setSystemTime(Date.now() + 3_600_000);
    await changeAppState('active');
    await waitFor(() => expect(screen.getByTestId('billing_checkOut_confirmButton')).toBeEnabled());
    expect(screen.getByText(shown)).toBeVisible();
  },
);

test.each([
  [
    'edits the amount',
    undefined,
    async (): Promise<void> => {
      fireEvent.press(screen.getByLabelText('Modifică suma'));
      fireEvent.changeText(screen.getByTestId('billing_checkOut_editPaymentValInput'), '100');
    },
    (): void => fireEvent.press(screen.getByTestId('billing_checkOut_savePaymentValBtn')),
  ],
  [
    'makes a payment that fails',
    httpError(500, {}),
    async (): Promise<void> => {
      enterAmount('100');
      fireEvent.press(screen.getByTestId('billing_checkOut_confirmButton'));
      await screen.findByText('Eroare plată');
    },
    (): void => fireEvent.press(screen.getByText('Încearcă din nou')),
  ],
])('offers only what is left if a part is paid elsewhere while the user %s', async (_, response, begin, finish) => {
  await openCheckout(response);
  await begin();
  await act(async () => store.dispatch(BillingActions.getCurrentBillSuccess(bill(40))));
  finish();
  expect(await screen.findByText('40 lei')).toBeVisible();
});

test('pays a new bill with its own amount if it was issued while the checkout was open', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const changeAppState = mockAppState();
  const { responses, payments } = await openCheckout(gatewaySuccess(PAGE));
  responses['get bill/'] = httpError(500, {});
  responses['get balance'] = balance('7002', 99);
  responses['get /history'] = [previousBill];
  await changeAppState('background');
  jest.setSystemTime(Date.now() + 3_600_000);
  await changeAppState('active');
  await reloadBalance();
  await screen.findAllByText(/probleme cu încărcarea/);
  expect(screen.getByRole('button', { name: 'Noiembrie 2026, 142.50 lei' })).toBeTruthy();

  responses['get bill/'] = bill(99);
  fireEvent.press(screen.getByText('Încearcă din nou'));
  expect(screen.getByTestId('billing_checkOut_confirmButton')).toBeDisabled(); // the sheet stays open
  expect(await screen.findByText('99 lei')).toBeVisible();
  await waitFor(() => expect(screen.getByTestId('billing_checkOut_confirmButton')).toBeEnabled());
  fireEvent.press(screen.getByTestId('billing_checkOut_confirmButton'));
  await waitFor(() => expect(payments()).toMatchObject([{ body: { amount: 99, invoiceNo: '7002' } }]));
});

test('doesn’t pay the amount entered for one bill for the next', async () => {
  const { responses } = await openCheckout(undefined);
  enterAmount('100');
  await reloadBalance();
  expect(screen.getByText('100 lei')).toBeVisible();
  responses['get bill/'] = bill(60);
  responses['get balance'] = balance('7002', 60);
  await reloadBalance();
  expect(await screen.findByText('60 lei')).toBeVisible();
});

test('opens no payment page after the sheet was closed', async () => {
  const { pending, respond } = createPendingResponse();
  const { pay, payments } = await openCheckout(pending);
  fireEvent.press(pay);
  await waitFor(() => expect(payments()).toHaveLength(1));
  fireEvent.press(screen.getByLabelText('Închide'));
  await act(() => respond(gatewaySuccess(PAGE)));
  expect(pages).toEqual([]);
});

test.each([
  ['a paid bill after a payment', 'done', 142.5, ['Confirmare plată', 'Factura este plătită']],
  [
    'a warning at the checkout if the outcome is unknown',
    'unanswered',
    142.5,
    [/Nu știm dacă ultima plată/, '142.5 lei'],
  ],
  [
    'a paid bill if the outcome is unknown but nothing is due any more',
    'unanswered',
    0,
    ['Confirmare plată', 'Factura este plătită'],
  ],
  ['an error if the page fails to open', 'refused', 142.5, ['Eroare plată', 'Plătește factura']],
] as const)('leaves the bank’s page and shows %s', async (_, outcome, amountDue, expected) => {
  const { pay, responses } = await openCheckout(gatewaySuccess(PAGE));
  fireEvent.press(pay);
  await waitFor(() => expect(pages).toHaveLength(1));
  responses['get balance'] = balance('7001', amountDue);
  await act(async () => {
    store.dispatch(PaymentLogActions.leaveBank(PAGE.htmlForm, outcome));
    pages[0].onClose();
  });
  for (const text of expected) expect(await screen.findByText(text)).toBeTruthy();
});

test('offers only the remaining amount after a partial payment', async () => {
  const { pay, payments } = await openCheckout(gatewaySuccess(PAGE));
  enterAmount('100');
  fireEvent.press(pay);
  await waitFor(() => expect(pages).toHaveLength(1));
  await act(async () => store.dispatch(PaymentLogActions.leaveBank(PAGE.htmlForm, 'done')));
  fireEvent.press(await screen.findByLabelText('Închide'));
  act(() => jest.runOnlyPendingTimers());
  expect(screen.getByText('42.50 lei')).toBeTruthy();
  fireEvent.press(screen.getByText('Plătește factura'));
  fireEvent.press(await screen.findByTestId('billing_checkOut_confirmButton'));
  await waitFor(() => expect(payments()).toMatchObject([{ body: { amount: 100 } }, { body: { amount: 42.5 } }]));
});

test.each([
  ['123456', '142.5', true],
  ['12.345', '142.5', true],
  ['12,5', '142.5', true],
  ['-1', '142.5', true],
  ['', '', false],
  ['.', '.', false],
  ['0.00', '0.00', false],
  ['.5', '.5', true],
  ['99999.99', '99999.99', true],
])('validates the typed amount "%s"', async (typed, expectedText, isPayable) => {
  const { pay } = await openCheckout(undefined);
  fireEvent.press(screen.getByLabelText('Modifică suma'));
  const field = screen.getByTestId('billing_checkOut_editPaymentValInput');
  fireEvent.changeText(field, typed);
  expect(field.props.value).toBe(expectedText);
  expect(pay).toBeDisabled(); // would pay the previous amount
  const save = screen.getByTestId('billing_checkOut_savePaymentValBtn');
  if (!isPayable) return expect(save).toBeDisabled();
  fireEvent.press(save);
  expect(screen.getByText(`${Number(expectedText)} lei`)).toBeTruthy();
  expect(pay).toBeEnabled();
});

test.each([
  ['at the end', ['', '5', '50', '50,', '50.2', '50.25']],
  ['faster than the field updates', ['', '50', '50,2', '50,25']],
  ['between the digits', ['', '5025', '50,25']],
  ['on an Arabic phone', ['', '٥', '5٠', '50٫', '50.٢', '50.2٥']],
])('accepts a comma as the decimal separator, typed %s', async (_, texts) => {
  const { pay, payments } = await openCheckout(gatewaySuccess(PAGE));
  fireEvent.press(screen.getByLabelText('Modifică suma'));
  const field = screen.getByTestId('billing_checkOut_editPaymentValInput');
  for (const text of texts) fireEvent.changeText(field, text);
  fireEvent.press(screen.getByTestId('billing_checkOut_savePaymentValBtn'));
  fireEvent.press(pay);
  await waitFor(() => expect(payments()).toMatchObject([{ body: { amount: 50.25 } }]));
});
