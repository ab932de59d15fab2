import { waitFor } from '@testing-library/react-native';
import {
  createPendingResponse,
  flushPromises,
  gatewaySuccess,
  httpError,
  mockApi,
  primeSuccess,
} from '../../test/mockApi';
import { mockNavigator } from '../../test/mockNavigator';
import { signIn } from '../../test/signIn';
import { CHANGE_UNKNOWN } from '../Localisation/alertErrors';
import { createStore } from '../Shell/createStore';
import { NavigationActions } from '../Store/navigation';
import { OfferInAdvanceActions } from '../Store/offerInAdvance';
import { PaymentActions } from '../Store/payment';
import { PaymentLogActions } from '../Store/paymentLog';
import { PREPAID_TO_FLEX, QuoFlexActions } from '../Store/quoFlex';
import { TopUpActions } from '../Store/topUp';

const ELIGIBILITY = 'get /ppb/api/eia/eligibility';
const ORDER = 'get /ppb/api/eia/order';
const SWITCH = 'post /ppb/api/eia/toggle';
const RECHARGE = 'post payment/recharge';
const withValue = (value: unknown) => primeSuccess({ value });

const opened: string[] = [];
let route = '';
beforeEach(() => {
  opened.length = 0;
  route = 'OfferInAdvanceScreen';
  mockNavigator(
    (name) => opened.push(name),
    () => route,
  );
});
const names = (calls: { call: string }[]) => calls.map(({ call }) => call);

test.each([
  ['switched on', withValue(-1), { isEligible: true, creditSwitch: true }, true],
  ['can be used', withValue(0), { isEligible: true, creditSwitch: false }, true],
  ['can be used again', withValue(4), { isEligible: true }, true],
  ['too few renewals', withValue(3), { isEligible: false, showSecondMessage: true }, false],
  ['debt', withValue(6), { isEligible: false, showSecondMessage: false }, false],
  ['an unknown code', withValue(8), { isEligible: null, hasFailed: false }, false],
  ['no code', primeSuccess({ other: 1 }), { isEligible: null, hasFailed: false }, false],
  ['an empty response', primeSuccess(null), { isEligible: null, hasFailed: true }, false],
])('stores whether the user is eligible: %s', async (_, response, expected, isOrderRead) => {
  const calls = mockApi({ [ELIGIBILITY]: response, [ORDER]: withValue(0) });
  const store = createStore();
  store.dispatch(OfferInAdvanceActions.checkOfferEligibilityAttempt());
  await waitFor(() => expect(store.getState().offerInAdvance).toMatchObject({ loading: false, ...expected }));
  expect(names(calls)).toEqual(isOrderRead ? [ELIGIBILITY, ORDER] : [ELIGIBILITY]);
});

test.each([
  ['debt', { status: 1, credit: 0, credit_date: '', debt: 5 }, { noCredit: true, credit: 0, creditDate: '', debt: 5 }],
  ['a date in milliseconds', { status: 1, credit_date: Date.UTC(2026, 11, 31) }, { creditDate: '31.12.2026' }],
  ['no debt', { status: 0 }, { noCredit: false, debt: '' }],
  ['only a status', 3, { noCredit: true }],
  ['no order', null, { noCredit: false }],
  ['an order without a status', { debt: 5 }, { noCredit: null, debt: 5, hasFailed: true }],
  ['invalid amounts and dates', { status: 1, debt: {}, credit_date: {} }, { noCredit: true, debt: '', creditDate: '' }],
  ['a missing order', undefined, { noCredit: null, hasFailed: true }],
])('stores the advanced credit: %s', async (_, value, expected) => {
  jest.spyOn(console, 'error').mockImplementation();
  mockApi({ [ORDER]: withValue(value) });
  const store = createStore();
  store.dispatch(OfferInAdvanceActions.getEiaOrderAttempt());
  await waitFor(() => expect(store.getState().offerInAdvance).toMatchObject({ isOrderLoading: false, ...expected }));
});

test('opens the card page for a debt, and reloads the order afterwards', async () => {
  const page = { htmlForm: '<form>', successUrl: 'http://operator.localhost/done' };
  const calls = mockApi({
    [ELIGIBILITY]: withValue(5),
    [ORDER]: withValue({ status: 1, debt: 5 }),
    [RECHARGE]: gatewaySuccess(page),
  });
  const store = createStore();
  route = 'DashboardScreen'; // a link starts the check before it opens the screen
  store.dispatch(OfferInAdvanceActions.checkOfferEligibilityAttempt());
  route = 'OfferInAdvanceDetailsScreen';
  store.dispatch(NavigationActions.setCurrentRoute(route));
  await waitFor(() => expect(opened).toEqual(['RechargeCreditScreen']));
  expect(calls.at(-1)?.body).toMatchObject({ amount: 5, email: '', token: null });
  expect(store.getState().alert.allowedRoutes).toEqual(['RechargeCreditScreen']);
  store.dispatch(PaymentActions.refreshAfterRechargeCredit());
  await waitFor(() => expect(names(calls)).toEqual([ELIGIBILITY, ORDER, RECHARGE, ORDER]));
  expect(opened.at(-1)).toBe('OfferInAdvanceDetailsScreen');
});

test.each([
  ['all of it, not counted yet', 5, 5, { noCredit: false, debt: 0 }],
  ['a part, not counted yet', 3, 5, { noCredit: true, debt: 2 }],
  ['a part, counted', 3, 2, { noCredit: true, debt: 2 }],
])('shows what remains of a debt of 5 € after a payment: %s', async (_, amount, reported, expected) => {
  const page = { htmlForm: '<form>', successUrl: 'http://operator.localhost/done' };
  const table = {
    [ORDER]: withValue({ status: 1, debt: 5 }),
    [RECHARGE]: gatewaySuccess(page),
  };
  mockApi(table);
  const store = createStore();
  store.dispatch(OfferInAdvanceActions.getEiaOrderAttempt());
  await waitFor(() => expect(store.getState().offerInAdvance.debt).toBe(5));
  store.dispatch(PaymentActions.rechargeCreditAttempt(amount, 'OfferInAdvance'));
  await waitFor(() => expect(opened).toEqual(['RechargeCreditScreen']));
  table[ORDER] = withValue({ status: 1, debt: reported });
  store.dispatch(PaymentLogActions.leaveBank(page.htmlForm, 'done'));
  await waitFor(() => expect(store.getState().offerInAdvance).toMatchObject(expected));
  expect(opened.at(-1)).toBe('OfferInAdvanceDetailsScreen');
});

test('uses the back end’s figure for a debt that was unknown before the top-up', async () => {
  const page = { htmlForm: '<form>', successUrl: 'http://operator.localhost/done' };
  mockApi({
    [ORDER]: withValue({ status: 3, debt: 2 }),
    [RECHARGE]: gatewaySuccess(page),
  });
  const store = createStore();
  store.dispatch(PaymentActions.rechargeCreditAttempt(3, 'OfferInAdvance'));
  await waitFor(() => expect(opened).toEqual(['RechargeCreditScreen']));
  store.dispatch(PaymentLogActions.leaveBank(page.htmlForm, 'done'));
  await waitFor(() => expect(store.getState().offerInAdvance).toMatchObject({ noCredit: true, debt: 2 }));
});

test('shows no outage over a successful top-up because the debt can’t be reloaded', async () => {
  const responses: Record<string, unknown> = {
    [ORDER]: withValue({ status: 1, debt: 5 }),
    'post payment/recharge/voucher': gatewaySuccess({ rechargedCredit: 5 }),
    'get subscriber/prepaid/balance/credit': gatewaySuccess({ balance: 5 }),
  };
  const calls = mockApi(responses);
  const store = createStore();
  store.dispatch(OfferInAdvanceActions.getEiaOrderAttempt());
  await waitFor(() => expect(store.getState().offerInAdvance.debt).toBe(5));
  responses[ORDER] = httpError(503, '');
  store.dispatch(TopUpActions.topUpScratchCardAttempt('12345678901234', ''));
  await waitFor(() => expect(names(calls).filter((call) => call === ORDER)).toHaveLength(2));
  await flushPromises();
  expect(opened).toEqual([]);
});

test('starts another recharge while the page of the first is still open', async () => {
  const table = { [RECHARGE]: gatewaySuccess({ htmlForm: '<form 1>', successUrl: '' }) };
  const calls = mockApi(table);
  const store = createStore();
  store.dispatch(PaymentActions.rechargeCreditAttempt(5, 'OfferInAdvance'));
  await waitFor(() => expect(opened).toEqual(['RechargeCreditScreen']));
  route = 'ChangeYourNumberScreen';
  table[RECHARGE] = gatewaySuccess({ htmlForm: '<form 2>', successUrl: '' });
  store.dispatch(PaymentActions.rechargeCreditAttempt(5, 'ChangeYourNumber'));
  await waitFor(() => expect(store.getState().payment.rechargeHtml).toBe('<form 2>'));
  expect(names(calls)).toEqual([RECHARGE, RECHARGE]);
});

test.each([
  ['the order can’t be loaded', 'OfferInAdvanceScreen', httpError(500, {})],
  ['there is no debt', 'OfferInAdvanceScreen', withValue({ status: 2, debt: 0 })],
  ['the user has moved on', 'DashboardScreen', withValue({ status: 1, debt: 5 })],
])('starts no payment if %s', async (_, screen, order) => {
  const calls = mockApi({ [ELIGIBILITY]: withValue(5), [ORDER]: order });
  const store = createStore();
  store.dispatch(OfferInAdvanceActions.checkOfferEligibilityAttempt());
  store.dispatch(NavigationActions.setCurrentRoute(screen));
  await waitFor(() => expect(store.getState().offerInAdvance.isOrderLoading).toBe(false));
  expect(names(calls)).toEqual([ELIGIBILITY, ORDER]);
  expect(store.getState().payment.loading).toBe(false);
});

test.each([
  ['no page', gatewaySuccess({})],
  ['an error', { transactionStatus: 1 }],
])('shows an alert if a recharge can’t start: %s', async (_, response) => {
  jest.spyOn(console, 'error').mockImplementation();
  mockApi({ [RECHARGE]: response });
  const store = createStore();
  store.dispatch(PaymentActions.rechargeCreditAttempt('5', 'ChangeYourNumber'));
  await waitFor(() => expect(store.getState().alert.type).toBe('danger'));
  expect(store.getState()).toMatchObject({ payment: { loading: false, rechargeFor: '' } });
  expect(opened).toEqual([]);
});

test.each([
  ['success', primeSuccess({ enabled: true }), true],
  ['an empty response', primeSuccess(null), false],
  ['declined', { errorCode: 'not_eligible', payload: {} }, false],
  ['no response, but switched on', undefined, true],
])('switches the service on: %s', async (_, response, creditSwitch) => {
  mockApi({ [SWITCH]: response, [ELIGIBILITY]: withValue(-1) });
  const store = createStore();
  store.dispatch(OfferInAdvanceActions.enableEiaAttempt());
  await waitFor(() => expect(store.getState().offerInAdvance).toMatchObject({ isSwitching: false, creditSwitch }));
});

const REFUSAL = { errorCode: 'not_eligible', payload: {} };
const REFUSED = 'Ne cerem scuze, operațiunea nu s-a putut realiza.';
test.each([
  ['still on the screen', 'OfferInAdvanceDetailsScreen', '1', REFUSAL, REFUSED],
  ['no response', 'OfferInAdvanceDetailsScreen', '1', undefined, CHANGE_UNKNOWN],
  ['gone back', 'DashboardScreen', '1', REFUSAL, `Serviciul Ofertă în avans: ${REFUSED}`],
  ['other line selected', 'DashboardScreen', '2', REFUSAL, `Serviciul Ofertă în avans: ${REFUSED}`],
])(
  'reports a failed change of the service, also to users who have left: %s',
  async (_, route, qlSid, response, message) => {
    const { pending, respond } = createPendingResponse();
    mockApi({ [SWITCH]: pending });
    const store = createStore();
    signIn({ legacyRole: { qlSid: '1' } });
    store.dispatch(NavigationActions.setCurrentRoute('OfferInAdvanceDetailsScreen'));
    store.dispatch(OfferInAdvanceActions.enableEiaAttempt());
    await flushPromises();
    signIn({ legacyRole: { qlSid } });
    store.dispatch(NavigationActions.setCurrentRoute(route));
    respond(response);
    await waitFor(() => expect(store.getState().alert.messageLabel).toBe(message));
  },
);

test('ignores a late response to an earlier change', async () => {
  const { pending, respond } = createPendingResponse();
  mockApi({ [ELIGIBILITY]: pending });
  const store = createStore();
  store.dispatch(OfferInAdvanceActions.enableEiaAttempt());
  await waitFor(() => expect(store.getState().offerInAdvance.creditSwitch).toBeNull());
  mockApi({ 'delete /ppb/api/eia/toggle': primeSuccess({ enabled: false }) });
  store.dispatch(OfferInAdvanceActions.disableEiaAttempt());
  await waitFor(() => expect(store.getState().offerInAdvance.creditSwitch).toBe(false));
  await respond(withValue(-1));
  expect(store.getState().offerInAdvance.creditSwitch).toBe(false);
});

test('sends a change again after a lost response, even while the app is still checking the first one', async () => {
  const responses: Record<string, unknown> = { [SWITCH]: undefined, [ELIGIBILITY]: undefined };
  mockApi(responses);
  const store = createStore();
  store.dispatch(OfferInAdvanceActions.enableEiaAttempt());
  await waitFor(() => expect(store.getState().offerInAdvance.hasFailed).toBe(true));
  Object.assign(responses, { [SWITCH]: primeSuccess({ enabled: true }), [ELIGIBILITY]: withValue(0) });
  store.dispatch(OfferInAdvanceActions.checkOfferEligibilityAttempt()); // the user taps "Încearcă din nou"
  await waitFor(() => expect(store.getState().offerInAdvance.creditSwitch).toBe(false));
  store.dispatch(OfferInAdvanceActions.enableEiaAttempt());
  await waitFor(() =>
    expect(store.getState().offerInAdvance).toMatchObject({ isSwitching: false, creditSwitch: true }),
  );
});

const CART = 'QuoFlexCartScreen';
const debt = { [ORDER]: withValue({ status: 1, debt: 12.5 }) };
test.each<[string, object, boolean, object]>([
  ['no debt', { [ELIGIBILITY]: withValue(2) }, false, { opens: CART }],
  ['a debt', { [ELIGIBILITY]: withValue(5), ...debt }, false, { amount: '12.50' }],
  ['a debt after a top-up', { [ELIGIBILITY]: withValue(5), ...debt }, true, { opens: CART }],
  ['the check fails', {}, false, { warns: 'danger' }],
  ['the order can’t be loaded', { [ELIGIBILITY]: withValue(0) }, false, { warns: 'warning' }],
])('checks for debt before a switch to Flex: %s', async (_, table, hasToppedUp, expected) => {
  mockApi({
    'delete /bl/api/cart': primeSuccess({}),
    'post /bl/api/cart/item': primeSuccess({ id: 1 }),
    ...table,
  });
  const store = createStore();
  store.dispatch(QuoFlexActions.setFlexProps('isPrepaidToFlexEnabled', hasToppedUp));
  store.dispatch(QuoFlexActions.setFlexProps('loading', true));
  const data = { skuId: 9, flowType: PREPAID_TO_FLEX } as const;
  store.dispatch(OfferInAdvanceActions.checkOfferEligibilityAttempt({ type: 'QuoFlex', data }));
  await waitFor(() => {
    const { topUp, alert, quoFlex } = store.getState();
    expect(quoFlex.loading).toBe(false);
    expect({
      ...(opened.length > 0 && { opens: opened[0] }),
      ...(topUp.isModalVisible && { amount: topUp.topUpAmount }),
      ...(alert.type && { warns: alert.type }),
    }).toEqual(expected);
  });
});

test('doesn’t ask for a top-up if the user has left the plan', async () => {
  const { pending, respond } = createPendingResponse();
  const calls = mockApi({ [ELIGIBILITY]: withValue(5), [ORDER]: pending });
  const store = createStore();
  store.dispatch(QuoFlexActions.setFlexProps('loading', true));
  store.dispatch(OfferInAdvanceActions.checkOfferEligibilityAttempt({ type: 'QuoFlex', data: { skuId: 9 } }));
  await waitFor(() => expect(names(calls)).toContain(ORDER));
  route = 'DashboardScreen';
  respond(debt[ORDER]);
  await waitFor(() => expect(store.getState().quoFlex.loading).toBe(false));
  expect(store.getState().topUp.isModalVisible).toBe(false);
});
