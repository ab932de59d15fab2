import { waitFor } from '@testing-library/react-native';
import {
  createPendingResponse,
  flushPromises,
  gatewayError,
  gatewaySuccess,
  httpError,
  mockApi,
  NO_RESPONSE,
  primeSuccess,
  WHILE_VERIFYING,
} from '../../test/mockApi';
import { signIn } from '../../test/signIn';
import { PAYU_BROWSER_PROPS } from '../Services/payment';
import { createStore } from '../Shell/createStore';
import { PaymentLogActions } from '../Store/paymentLog';
import { QuoFlexActions } from '../Store/quoFlex';
import { store } from '../Store/store';
import { TopUpActions, type TopUpData } from '../Store/topUp';
import { closeTopUp, openTopUp } from '../Store/topUpSheet';

const createElenaStore = () => {
  const store = createStore();
  signIn({
    webUser: { username: 'elena' },
    legacyUser: { qlSsoEmail: 'elena@example.ro', qlSsoUsername: 'elena' },
    legacyRole: { qlPhoneNumber: '40700100103' },
  });
  return store;
};

const bySavedCard = { cardToken: 'T1', directPaymentWithNewCard: false };
const byNewCard = { cardToken: null, directPaymentWithNewCard: true };
const createTopUpData = (changes: Partial<TopUpData>) => ({
  topUpAmount: 15,
  saveCreditCard: false,
  ...bySavedCard,
  ...changes,
});

test.each([
  ['a saved card', bySavedCard, gatewaySuccess({}), 'topUpSuccess', true],
  ['an empty response', bySavedCard, { transactionStatus: 0 }, 'topUpSuccess', true],
  [
    'a saved card that the bank has to confirm',
    bySavedCard,
    gatewaySuccess({ url3DS: 'https://bank', htmlForm: '<p>' }),
    'topUpNoSavedCard',
    false,
  ],
  ['a new card', byNewCard, gatewaySuccess({ htmlForm: '<p>' }), 'topUpNoSavedCard', false],
  ['an invalid page', bySavedCard, gatewaySuccess({ url3DS: {} }), 'topUpFailure', false],
  ['no page to enter a new card', byNewCard, gatewaySuccess({}), 'topUpFailure', false],
  ['insufficient funds, by code', bySavedCard, gatewayError({ faultCode: 'EC02406' }), 'topUpNoFunds', false],
  [
    'insufficient funds, by message',
    bySavedCard,
    gatewayError({ faultMessage: 'Insufficient funds' }),
    'topUpNoFunds',
    false,
  ],
  ['another error', bySavedCard, gatewayError({ faultCode: 'EC1' }), 'topUpFailure', false],
  ['no response', bySavedCard, undefined, 'topUpFailure', false],
])('sends a top-up once and shows the outcome: %s', async (_, data, response, modalContent, isPrepaidToFlexEnabled) => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation();
  const calls = mockApi({ 'post payment/recharge': response });
  const store = createElenaStore();
  store.dispatch(TopUpActions.topUpAttempt(createTopUpData(data)));
  store.dispatch(TopUpActions.topUpAttempt(createTopUpData(data)));
  expect(store.getState().topUp.isPaying).toBe(true);
  const done = { isPaying: false, spinnerLoading: false };
  await waitFor(() => expect(store.getState().topUp).toMatchObject(done), WHILE_VERIFYING);
  expect(store.getState()).toMatchObject({ topUp: { modalContent }, quoFlex: { isPrepaidToFlexEnabled } });
  expect(calls.filter(({ call }) => call === 'post payment/recharge')).toHaveLength(1);
});

const CREDIT = 'get subscriber/prepaid/balance/credit';

test.each([
  ['paid', 'done', 'topUpSuccess', true],
  ['not opened', 'refused', 'topUpFailure', false],
  ['left before the result', 'unanswered', 'topUpNoSavedCard', false],
] as const)('shows the outcome of the bank’s page for a saved card: %s', async (_, outcome, modalContent, isPaid) => {
  const url3DS = 'https://bank';
  const calls = mockApi({
    'post payment/recharge': gatewaySuccess({ url3DS }),
    [CREDIT]: gatewaySuccess({ balance: 7 }),
  });
  const store = createElenaStore();
  store.dispatch(TopUpActions.topUpAttempt(createTopUpData({})));
  await waitFor(() => expect(store.getState().topUp.modalContent).toBe('topUpNoSavedCard'));
  store.dispatch(PaymentLogActions.leaveBank(url3DS, outcome));
  await waitFor(() => expect(store.getState().paymentLog.log[0].state).toBe(outcome));
  expect(store.getState().topUp).toMatchObject({ isPaying: false, modalContent });
  expect(calls.some(({ call }) => call === 'get payment/cards')).toBe(isPaid); // a new card may have been saved
});

test.each([
  ['already counted', gatewaySuccess({}), 22.35, 'topUpSuccess', 22.35],
  ['not counted yet', gatewaySuccess({}), 7.35, 'topUpSuccess', 22.35],
  ['credit unavailable', gatewaySuccess({}), undefined, 'topUpSuccess', 22.35],
  ['no response, but counted', undefined, 22.35, 'topUpSuccess', 22.35],
  ['no response, but counted, and a call was made', undefined, 22.2, 'topUpSuccess', 22.2],
  ['no response, and perhaps not counted yet', undefined, 7.35, 'topUpFailure', 7.35],
  ['no response, and somebody else has added 10 €', undefined, 17.35, 'topUpFailure', 17.35],
])('shows the credit after a top-up of 15 €: %s', async (_, response, reported, modalContent, balance) => {
  jest.spyOn(console, 'error').mockImplementation();
  mockApi({ 'post payment/recharge': response, [CREDIT]: gatewaySuccess({ balance: reported }) }); // fails without a balance
  const store = createElenaStore();
  store.dispatch(TopUpActions.getBalanceSuccess({ balance: 7.35 }));
  store.dispatch(TopUpActions.topUpAttempt(createTopUpData({})));
  await waitFor(() => expect(store.getState().topUp).toMatchObject({ isPaying: false, modalContent, balance }));
});

test.each([
  ['a renewal has cost 5 €', 7, 'paid', 12, 'topUpSuccess', 12],
  ['a renewal has cost 5 €, and the top-up isn’t counted yet', 7, 'paid', 7, 'topUpSuccess', 12],
  ['10 € were added, and the top-up failed', 22, 'lost', 22, 'topUpFailure', 22],
  ['the credit is unavailable, and the top-up failed', undefined, 'lost', 17, 'topUpFailure', 17],
])('reloads an old credit before a top-up: %s', async (_, before, outcome, after, modalContent, balance) => {
  jest.spyOn(console, 'error').mockImplementation();
  const createCreditResponse = (credit?: number) => gatewaySuccess({ balance: credit });
  const { pending, respond } = createPendingResponse();
  const table = {
    [CREDIT]: createCreditResponse(before),
    'post payment/recharge': pending,
  };
  const calls = mockApi(table);
  const store = createElenaStore();
  store.dispatch(TopUpActions.getBalanceSuccess({ balance: 12 }, Date.now() - 3_600_000));
  store.dispatch(TopUpActions.topUpAttempt(createTopUpData({ topUpAmount: 5 })));
  await waitFor(() => expect(calls.at(-1)?.call).toBe('post payment/recharge'));
  table[CREDIT] = createCreditResponse(after);
  respond(outcome === 'paid' ? gatewaySuccess({}) : undefined);
  await waitFor(() => expect(store.getState().topUp).toMatchObject({ isPaying: false, modalContent, balance }));
});

test.each([
  [5, 'topUpSuccess', 'topUpSuccess'],
  [20, 'topUpFailure', 'topUpSuccess'],
])('finds a top-up whose response was lost, after %d seconds without a signal', async (seconds, first, last) => {
  jest.useFakeTimers();
  const table: Record<string, unknown> = {};
  mockApi(table); // no responses yet
  const store = createElenaStore();
  store.dispatch(TopUpActions.getBalanceSuccess({ balance: 7.35 }));
  store.dispatch(TopUpActions.showTopUpModal(true));
  store.dispatch(TopUpActions.topUpAttempt(createTopUpData({})));
  setTimeout(() => Object.assign(table, { [CREDIT]: gatewaySuccess({ balance: 22.35 }) }), seconds * 1000);
  await jest.advanceTimersByTimeAsync(12_000);
  expect(store.getState().topUp.modalContent).toBe(first);
  await jest.advanceTimersByTimeAsync(15_000);
  expect(store.getState().topUp).toMatchObject({ modalContent: last, balance: 22.35 });
});

test.each([
  ['shows the top-up in an open history', true, 2],
  ['keeps an open history that can’t be reloaded', false, 1],
])('after a top-up, %s', async (_, isReachable, count) => {
  const createHistoryResponse = (...amounts: number[]) => ({
    monthlyRechargeHistoryList: [{ month: 3, rechargeHistoryRow: amounts.map((amount) => ({ amount })) }],
  });
  const calls = mockApi({
    'post payment/recharge': gatewaySuccess({}),
    [CREDIT]: gatewaySuccess({ balance: 22.35 }),
    'get recharges/history': isReachable ? gatewaySuccess(createHistoryResponse(15, 10)) : undefined,
  });
  const store = createElenaStore();
  store.dispatch(TopUpActions.getPrePaymentHistorySuccess(createHistoryResponse(10)));
  store.dispatch(TopUpActions.topUpAttempt(createTopUpData({})));
  await waitFor(() => expect(calls.some(({ call }) => call === 'get recharges/history')).toBe(true));
  await flushPromises(); // until the response is handled
  expect(store.getState().topUp.history?.[0].rechargeHistoryRow).toHaveLength(count);
});

test('reloads the credit when the sheet opens', async () => {
  mockApi({ [CREDIT]: gatewaySuccess({ balance: 7 }) });
  const store = createElenaStore();
  store.dispatch(TopUpActions.getBalanceSuccess({ balance: 12 }));
  store.dispatch(TopUpActions.showTopUpModal(true));
  await waitFor(() => expect(store.getState().topUp.balance).toBe(7));
});

const NOTHING_ELSE = { accountNo: null, invoiceNo: null, offerId: null, subscriberId: null };

test.each<[string, Partial<TopUpData>, object]>([
  [
    'a saved card',
    { topUpEmail: 'new@example.ro' },
    { email: 'new@example.ro', phoneNumber: '40700100103', token: 'T1', ...PAYU_BROWSER_PROPS },
  ],
  [
    'another number and a new card, which is saved',
    { ...byNewCard, phoneNumberFAF: '0711000222', emailFAF: 'mama@example.ro', saveCreditCard: true },
    { email: 'mama@example.ro', phoneNumber: '0711000222', saveCreditCard: true },
  ],
  [
    'a new card instead of the saved one',
    { directPaymentWithNewCard: true },
    { email: 'elena@example.ro', phoneNumber: '40700100103' },
  ],
])('sends the card, the number and the e-mail address: %s', async (_, data, body) => {
  const calls = mockApi({ 'post payment/recharge': gatewaySuccess({ url3DS: 'https://bank' }) });
  createElenaStore().dispatch(TopUpActions.topUpAttempt(createTopUpData(data)));
  await waitFor(() => expect(calls).toHaveLength(1));
  expect(calls[0].body).toEqual({ amount: 15, ...NOTHING_ELSE, ...body });
});

test.each([
  ['on the wheel', [{ amount: 40 }], 40],
  ['not on the wheel', [{ amount: 37 }], 5],
  ['as a string', [{ amount: '10' }], 5],
  ['none', [], 5],
])('selects the recommended amount: %s', async (_, recommendedRecharges, topUpAmount) => {
  mockApi({ 'get recharges/recommended-values': gatewaySuccess({ recommendedRecharges }) });
  const store = createElenaStore();
  store.dispatch(TopUpActions.getRecommendedTopUpValueAttempt());
  await waitFor(() => expect(store.getState().topUp).toMatchObject({ topUpAmount, spinnerLoading: false }));
});

test.each([
  [
    'is already topping up',
    () => store.dispatch(TopUpActions.topUpAttempt(createTopUpData({ topUpAmount: 5 }))),
    { topUpAmount: 5, spinnerLoading: true },
  ],
  [
    'has opened the sheet for a Flex plan instead',
    () => {
      store.dispatch(TopUpActions.showTopUpModal(false));
      openTopUp('quoFlexManualPayment', { kind: 'Flex plan' });
      store.dispatch(TopUpActions.convertEuroToRonAttempt(7));
    },
    { topUpAmount: 5, spinnerLoading: false, convertedEuros: 7 },
  ],
])('ignores a late recommended amount if the user %s', async (_, moveOn, expected) => {
  const { pending, respond } = createPendingResponse();
  mockApi({
    'get recharges/recommended-values': pending,
    'post payment/recharge': NO_RESPONSE,
    'get api/v1/convert-eur-ron/7': NO_RESPONSE,
  });
  createElenaStore();
  openTopUp('topUp');
  store.dispatch(TopUpActions.getRecommendedTopUpValueAttempt());
  await flushPromises();
  moveOn();
  await respond(gatewaySuccess({ recommendedRecharges: [{ amount: 40 }] }));
  expect(store.getState().topUp).toMatchObject(expected);
});

test.each([
  ['insufficient funds', bySavedCard, gatewayError({ faultCode: 'EC02406' })],
  ['no response before a new card is entered', byNewCard, undefined],
])('tells users who have left that a top-up wasn’t made: %s', async (_, data, response) => {
  const { pending, respond } = createPendingResponse();
  mockApi({
    'post payment/recharge': pending,
    'get api/v1/convert-eur-ron/5': NO_RESPONSE,
  });
  createElenaStore();
  openTopUp('topUp');
  store.dispatch(TopUpActions.topUpAttempt(createTopUpData(data)));
  await flushPromises();
  closeTopUp();
  openTopUp('topUpFAF');
  respond(response);
  await waitFor(() => expect(store.getState().alert.messageLabel).toMatch(/^Reîncărcare: .* nu s-a putut realiza/));
  expect(store.getState().topUp).toMatchObject({ modalContent: 'topUpFAF', isPaying: false });
});

test.each([
  [
    'a top-up',
    'post payment/recharge',
    TopUpActions.topUpAttempt(createTopUpData({})),
    'Reîncărcare: Nu am primit confirmarea plății.',
  ],
  [
    'a top-up code',
    'post payment/recharge/voucher',
    TopUpActions.topUpScratchCardAttempt('12345678901234', '0700100103'),
    'Reîncărcare: Nu am primit confirmarea reîncărcării.',
  ],
  [
    'an option',
    'put offers/prepaid/available/5201/',
    TopUpActions.activatePrepaidOfferRequest({ offerId: '5201' }),
    'Nu am primit confirmarea activării.',
  ],
  [
    'another Flex plan',
    'post /bl/api/cart/primeSwitch',
    QuoFlexActions.switchQuoFlexOfferAttempt(),
    'Nu am primit confirmarea plății.',
  ],
])('asks users who have left to check before they pay again: %s', async (_, call, attempt, text) => {
  const { pending, respond } = createPendingResponse();
  mockApi({
    [call]: pending,
    [CREDIT]: gatewaySuccess({ balance: 7.35 }),
    'get offers/prepaid/current': gatewaySuccess({ activeOffersList: [] }),
    'get subscriber/cost-control': gatewaySuccess({}),
    'get open/api/schedule': primeSuccess({ id: 'F-1', offerId: 9 }),
  });
  createElenaStore();
  store.dispatch(attempt);
  await flushPromises();
  closeTopUp();
  store.dispatch(QuoFlexActions.showQuoFlexModal(false));
  respond(undefined);
  await waitFor(() =>
    expect(store.getState().alert.messageLabel).toMatch(`${text} Înainte să încerci din nou, verifică`),
  );
});

test('reports a late success only for its own top-up', async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation();
  const table: Record<string, unknown> = {
    'post payment/recharge': new Promise((resolve) => setTimeout(resolve, 90_000, gatewaySuccess({}))),
    [CREDIT]: gatewaySuccess({ balance: 7.35 }),
  };
  mockApi(table);
  createElenaStore();
  for (const topUpAmount of [5, 12]) {
    openTopUp('topUp');
    store.dispatch(TopUpActions.topUpAttempt(createTopUpData({ topUpAmount })));
    await jest.advanceTimersByTimeAsync(75_000);
    expect(store.getState().topUp).toMatchObject({ modalContent: 'topUpFailure', isOutcomeUnknown: true });
    table['post payment/recharge'] = undefined;
    if (topUpAmount === 5) closeTopUp();
  }
  expect(store.getState().paymentLog.log.map(({ state }) => state)).toEqual(['unanswered', 'done']);
});

test('clears the amount in lei when the amount in euro changes', async () => {
  mockApi({ 'get api/v1/convert-eur-ron/5': primeSuccess({ amountRonWithVAT: '30.80' }) });
  const store = createStore();
  store.dispatch(TopUpActions.convertEuroToRonAttempt(5));
  await waitFor(() => expect(store.getState().topUp.euroToRonAmount).toBe('30.80'));
  store.dispatch(TopUpActions.convertEuroToRonAttempt(6));
  expect(store.getState().topUp.euroToRonAmount).toBeNull();
});

test.each([
  ['a prepaid number', { transactionStatus: 0, transactionFault: null }, true],
  ['missing information', { transactionStatus: 0 }, false],
  ['another kind of number', gatewayError({ faultCode: 'EC1' }), false],
  ['no response', undefined, false],
])('checks whether a number can be topped up: %s', async (_, response, isMsisdnValidForFAF) => {
  mockApi({ 'get subscriber/0711000222/validation': response });
  const store = createStore();
  store.dispatch(TopUpActions.checkPhoneNoValidityAttempt('0711000222'));
  expect(store.getState().topUp.isMsisdnInCheck).toBe(true);
  await waitFor(() => expect(store.getState().topUp).toMatchObject({ isMsisdnInCheck: false, isMsisdnValidForFAF }));
});

test.each([
  [
    'valid',
    gatewaySuccess({ rechargedCredit: 10 }),
    { scratchCardAmount: 10, modalContent: 'topUpScratchCardSuccess' },
  ],
  [
    'used',
    gatewayError({ faultCode: 'EC03401' }),
    { isOutcomeUnknown: false, scratchCardErrorMessage: 'Codul introdus a fost folosit' },
  ],
  [
    'invalid',
    gatewayError({ faultCode: 'EC03403' }),
    { isOutcomeUnknown: false, scratchCardErrorMessage: 'Codul introdus nu este valid' },
  ],
  ['no response', undefined, { isOutcomeUnknown: true }],
  ['an outage', httpError(503, '<html>'), { isOutcomeUnknown: true }],
])('redeems a top-up code: %s', async (_, response, expected) => {
  const calls = mockApi({ 'post payment/recharge/voucher': response });
  const store = createElenaStore();
  store.dispatch(TopUpActions.topUpScratchCardAttempt('12345678901234', '0711000222'));
  await waitFor(() => expect(store.getState().topUp).toMatchObject({ isPaying: false, ...expected }));
  expect(calls[0].body).toEqual({ prepaidMsisdn: '0711000222', voucherCode: '12345678901234' });
});
