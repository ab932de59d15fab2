import { applyMiddleware, legacy_createStore } from 'redux';
import createSagaMiddleware from 'redux-saga';
import { signIn } from '../../../tools/signIn';
import { createAppUser } from '../../Customer/appUser';
import { ApiError } from '../../Services/apiResponse';
import { applyRecentPaymentsToBill } from '../../Services/recentPayments';
import { AuthActions } from '../../Store/auth';
import { getPaymentStatus, PaymentLogActions, restorePayments } from '../../Store/payments';
import { reducers } from '../../Store/reducers';
import { setStore } from '../../Store/store';
import { type PaymentOptions, runPayment } from './payments';

const NO_RESPONSE = new ApiError('pay');
const REFUSED = new ApiError('pay', { response: { status: 400 } as never });
const BANK = { url3DS: 'https://bank' };
const PAYMENT_KEY = 'bill 7001';

/** Pays for something as a worker of a line does. */
function setUpPayments() {
  const saga = createSagaMiddleware();
  const store = legacy_createStore(reducers, applyMiddleware(saga));
  setStore(store as never);
  signIn({ legacyRole: { qlPhoneNumber: '40700100103', qlSid: '1' } });
  const outcomes: unknown[] = [];
  const pay = (options: Partial<PaymentOptions<object>> = {}) =>
    saga.run(function* () {
      outcomes.push((yield* runPayment({ paymentKey: PAYMENT_KEY, send: async () => ({}), ...options })).state);
    });
  return { store, outcomes, pay, status: () => getPaymentStatus(store.getState().payments, PAYMENT_KEY) };
}
const rejectWith = (fault: Error) => async () => {
  throw fault;
};
const flushPromises = () => jest.advanceTimersByTimeAsync(0);

const user = createAppUser({ accessToken: 'a', refreshToken: 'r', isSeamless: false, legacyRole: { qlSid: '2' } });
const otherLine = AuthActions.selectedIdentitySuccess({ user, selected: [], isAssociating: false });

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each<[string, Partial<PaymentOptions<object>>, string, string | undefined]>([
  ['paid', {}, 'done', 'done'],
  ['refused', { send: rejectWith(REFUSED) }, 'refused', undefined],
  ['unanswered', { send: rejectWith(NO_RESPONSE) }, 'unanswered', 'unanswered'],
  [
    'unanswered, but what it changes says that it was paid',
    { send: rejectWith(NO_RESPONSE), refreshAndVerify: () => true },
    'done',
    'done',
  ],
  [
    'unanswered, and what it changes isn’t told',
    { send: rejectWith(NO_RESPONSE), refreshAndVerify: rejectWith(REFUSED) },
    'unanswered',
    'unanswered',
  ],
  [
    'unanswered, before the page for the new card',
    { send: rejectWith(NO_RESPONSE), isHostedPage: true },
    'refused',
    undefined,
  ],
  [
    'unanswered, since the app itself has failed',
    {
      getChanges() {
        throw new Error('of the app');
      },
    },
    'unanswered',
    'unanswered',
  ],
  ['without a page for the new card', { isHostedPage: true }, 'refused', undefined],
  [
    'led to the bank after the customer had gone',
    { send: async () => BANK, showBankPage: () => false },
    'refused',
    undefined,
  ],
])('a payment is %s', async (_, options, outcome, status) => {
  jest.spyOn(console, 'error').mockImplementation();
  const { outcomes, pay, status: getStatus } = setUpPayments();
  pay(options);
  expect(getStatus()).toBe('running');
  await flushPromises();
  expect(outcomes).toEqual([outcome]);
  expect(getStatus()).toBe(status);
});

test.each(['done', 'refused', 'unanswered'] as const)('on the bank’s page it ends as %s', async (end) => {
  const { store, outcomes, pay, status } = setUpPayments();
  pay({ send: async () => BANK, showBankPage: () => undefined });
  await flushPromises();
  expect(outcomes).toEqual([]);
  store.dispatch(PaymentLogActions.leaveBank(BANK.url3DS, end));
  await flushPromises();
  expect(outcomes).toEqual([end]);
  expect(status()).toBe(end === 'refused' ? undefined : end);
});

test('the same is not sent while it runs, and who asks again hears what has come of it', async () => {
  const { outcomes, pay } = setUpPayments();
  const send = jest.fn(async () => ({}));
  pay({ send });
  pay({ send });
  await flushPromises();
  expect(send).toHaveBeenCalledTimes(1);
  expect(outcomes).toEqual(['done', 'done']);
});

test('a refusal doesn’t wipe out that nobody knows of the try before, and what counts no more is forgotten', async () => {
  const { pay, status } = setUpPayments();
  pay({ send: rejectWith(NO_RESPONSE) });
  await flushPromises();
  pay({ send: rejectWith(REFUSED) });
  await flushPromises();
  expect(status()).toBe('unanswered');
  await jest.advanceTimersByTimeAsync(30 * 60_000);
  expect(status()).toBeUndefined();
});

test('a clock that is set back makes no word last for hours', async () => {
  const { pay, status } = setUpPayments();
  pay();
  await flushPromises();
  jest.setSystemTime(Date.now() - 3_600_000);
  expect(status()).toBeUndefined();
});

test('after a minute of silence the customer is free, and a late answer is noted all the same', async () => {
  const { outcomes, pay, status } = setUpPayments();
  pay({ send: () => new Promise((resolve) => setTimeout(() => resolve({}), 90_000)) });
  await jest.advanceTimersByTimeAsync(60_000);
  expect(outcomes).toEqual(['unanswered']);
  expect(status()).toBe('unanswered');
  await jest.advanceTimersByTimeAsync(30_000);
  expect(status()).toBe('done');
});

test('what it changes is read at once, when it is counted, and when it is corrected no more', async () => {
  const { pay, status } = setUpPayments();
  const refreshAndVerify = jest.fn(() => false);
  pay({ send: rejectWith(NO_RESPONSE), refreshAndVerify, refreshAfterMinutes: 2 });
  await flushPromises();
  expect(refreshAndVerify).toHaveBeenCalledTimes(1);
  refreshAndVerify.mockReturnValue(true);
  await jest.advanceTimersByTimeAsync(120_000);
  expect(refreshAndVerify).toHaveBeenCalledTimes(2);
  expect(status()).toBe('done');
  await jest.advanceTimersByTimeAsync(180_000);
  expect(refreshAndVerify).toHaveBeenCalledTimes(3);
});

test.each([
  [8, ['done']],
  [20, ['unanswered']],
])(
  'a dead spot of %d seconds takes the answer: what it changes is read until somebody answers',
  async (seconds, outcomes) => {
    const end = Date.now() + seconds * 1000;
    const payment = setUpPayments();
    const refreshAndVerify = async () => Date.now() >= end || rejectWith(NO_RESPONSE)();
    payment.pay({ send: rejectWith(NO_RESPONSE), refreshAndVerify });
    await jest.advanceTimersByTimeAsync(10_000);
    expect(payment.outcomes).toEqual(outcomes);
    await jest.advanceTimersByTimeAsync(15_000);
    expect(payment.status()).toBe('done');
  },
);

test.each([
  ['was done since then', async () => ({}), 0],
  ['was refused', rejectWith(REFUSED), 1],
])('what is seen to be done minutes later is told, unless another try %s', async (_, send, times) => {
  const { pay } = setUpPayments();
  const onLateSuccess = jest.fn();
  const refreshAndVerify = jest.fn(() => false);
  pay({ send: rejectWith(NO_RESPONSE), refreshAndVerify, onLateSuccess, refreshAfterMinutes: 2 });
  await flushPromises();
  pay({ send });
  await flushPromises();
  refreshAndVerify.mockReturnValue(true);
  await jest.advanceTimersByTimeAsync(120_000);
  expect(onLateSuccess).toHaveBeenCalledTimes(times);
});

test('what is read anew is not kept for the line that was chosen meanwhile', async () => {
  const { store, pay } = setUpPayments();
  const keep = jest.fn();
  pay({
    *refreshAndVerify() {
      yield new Promise((resolve) => setTimeout(resolve, 1000));
      keep();
    },
  });
  await flushPromises();
  store.dispatch(otherLine);
  await jest.advanceTimersByTimeAsync(1000);
  expect(keep).not.toHaveBeenCalled();
});

test('whoever hears no more of it is led to no page; the log hears of it, but not after a log-out', async () => {
  const { store, pay, status } = setUpPayments();
  const showBankPage = jest.fn();
  pay({ send: async () => BANK, showBankPage }).cancel();
  await flushPromises();
  expect(showBankPage).not.toHaveBeenCalled();
  expect(status()).toBeUndefined();

  pay().cancel();
  store.dispatch(otherLine);
  await flushPromises();
  expect(status()).toBe('done');

  pay();
  store.dispatch(AuthActions.userLogoutRequest());
  store.dispatch(AuthActions.userLogoutSuccess());
  await flushPromises();
  expect(store.getState().payments.log).toEqual([]);
});

test.each<[string, string, Partial<PaymentOptions<object>>, string | undefined]>([
  ['what was paid', 'ana', {}, 'done'],
  ['that nobody knows of a payment that was under way', 'ana', { send: () => new Promise(() => {}) }, 'unanswered'],
  ['nothing that names a person, or nobody', 'ana', { isSessionOnly: true }, undefined],
  ['nothing that somebody else has paid', 'elena', {}, undefined],
])('after a log-out who signs in finds %s', async (_, username, options, expected) => {
  const { store, pay, status } = setUpPayments();
  signIn({ webUser: { username: 'ana' } });
  pay(options);
  await flushPromises();
  store.dispatch(AuthActions.userLogoutRequest());
  store.dispatch(AuthActions.userLogoutSuccess());
  signIn({ webUser: { username } });
  expect(status()).toBe(expected);
});

test.each([
  [42.5, 'done'],
  [142.5, 'unanswered'],
])('whoever left at the bank’s page, and finds %d lei due, hears that it is %s', async (due, expected) => {
  const { store, pay, status } = setUpPayments();
  signIn({ webUser: { username: 'ana' } });
  pay({
    send: async () => BANK,
    showBankPage: () => true,
    getChanges: () => [{ figure: PAYMENT_KEY, from: 142.5, by: -100 }],
  });
  await flushPromises();
  store.dispatch(AuthActions.userLogoutRequest());
  store.dispatch(AuthActions.userLogoutSuccess());
  signIn({ webUser: { username: 'ana' } });
  expect(applyRecentPaymentsToBill(PAYMENT_KEY, due)).toBe(due);
  expect(status()).toBe(expected);
});

test('what was under way when the app ended has no answer any more, however long it was closed', () => {
  const { store, pay } = setUpPayments();
  pay({ send: () => new Promise(() => {}) });
  jest.setSystemTime(Date.now() + 3_600_000);
  expect(getPaymentStatus(restorePayments(store.getState().payments), PAYMENT_KEY)).toBe('unanswered');
});
