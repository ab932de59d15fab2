import { applyMiddleware, legacy_createStore } from 'redux';
import createSagaMiddleware from 'redux-saga';
import { mockAppState } from '../../../test/mockAppState';
import { signIn } from '../../../test/signIn';
import { createAppUser } from '../../Customer/appUser';
import { ApiError } from '../../Services/http/apiResponse';
import { applyRecentPaymentsToBill } from '../../Services/recentPayments';
import { AuthActions } from '../../Store/auth';
import { getPaymentStatus, PaymentLogActions, restorePayments } from '../../Store/paymentLog';
import { reducers } from '../../Store/reducers';
import { setStore } from '../../Store/store';
import { type PaymentOptions, runPayment } from './runPayment';

const NO_RESPONSE = new ApiError('pay');
const DECLINED = new ApiError('pay', { response: { status: 400 } as never });
const BANK_PAGE = { url3DS: 'https://bank' };
const PAYMENT_KEY = 'bill 7001';

type Options = Partial<PaymentOptions<object>>;

function setUpPayments() {
  const saga = createSagaMiddleware();
  const store = legacy_createStore(reducers, applyMiddleware(saga));
  setStore(store as never);
  signIn({ legacyRole: { qlPhoneNumber: '40700100103', qlSid: '1' } });
  const outcomes: unknown[] = [];
  const pay = (options: Options = {}) =>
    saga.run(function* () {
      outcomes.push((yield* runPayment({ paymentKey: PAYMENT_KEY, send: async () => ({}), ...options })).state);
    });
  return { store, outcomes, pay, getStatus: () => getPaymentStatus(store.getState().paymentLog, PAYMENT_KEY) };
}
const rejectWith = (error: Error) => async () => {
  throw error;
};
const resolveAfter =
  <T>(seconds: number, value: T) =>
  () =>
    new Promise<T>((resolve) => setTimeout(resolve, seconds * 1000, value));
const wait = (seconds = 0) => jest.advanceTimersByTimeAsync(seconds * 1000);

const otherUser = createAppUser({ accessToken: 'a', refreshToken: 'r', isSeamless: false, legacyRole: { qlSid: '2' } });
const selectOtherLine = AuthActions.selectedIdentitySuccess({ user: otherUser, selected: [], isAssociating: false });

beforeEach(() => jest.useFakeTimers());

test.each<[string, Options, outcome: string, status: string | undefined]>([
  ['a response', {}, 'done', 'done'],
  ['an error response', { send: rejectWith(DECLINED) }, 'refused', undefined],
  ['no response', { send: rejectWith(NO_RESPONSE) }, 'unanswered', 'unanswered'],
  [
    'no response, but reloaded data that shows the payment',
    { send: rejectWith(NO_RESPONSE), refreshAndVerify: () => true },
    'done',
    'done',
  ],
  [
    'no response, and data that can’t be reloaded',
    { send: rejectWith(NO_RESPONSE), refreshAndVerify: rejectWith(DECLINED) },
    'unanswered',
    'unanswered',
  ],
  [
    'no response before a new card is entered',
    { send: rejectWith(NO_RESPONSE), requiresPaymentPage: true },
    'refused',
    undefined,
  ],
  ['no page to enter a new card', { requiresPaymentPage: true }, 'refused', undefined],
  [
    'a bank page that can’t be opened',
    { send: async () => BANK_PAGE, showBankPage: () => false },
    'refused',
    undefined,
  ],
  [
    'an error in the app',
    {
      getChanges() {
        throw new Error('bug');
      },
    },
    'unanswered',
    'unanswered',
  ],
])('returns and stores the outcome after %s', async (_, options, outcome, status) => {
  jest.spyOn(console, 'error').mockImplementation();
  const { outcomes, pay, getStatus } = setUpPayments();
  pay(options);
  expect(getStatus()).toBe('running');
  await wait();
  expect(outcomes).toEqual([outcome]);
  expect(getStatus()).toBe(status);
});

test.each<[string, 'done' | 'refused' | 'unanswered', isPaid: boolean, outcome: string, status: string | undefined]>([
  ['reports success', 'done', false, 'done', 'done'],
  ['can’t be opened', 'refused', false, 'refused', undefined],
  ['is left, and the payment wasn’t made', 'unanswered', false, 'unanswered', 'unanswered'],
  ['is left, but the payment was made', 'unanswered', true, 'done', 'done'],
])('waits for the bank’s page, which %s', async (_, result, isPaid, outcome, status) => {
  const { store, outcomes, pay, getStatus } = setUpPayments();
  pay({
    send: async () => BANK_PAGE,
    showBankPage: () => undefined,
    refreshAndVerify: resolveAfter(1, isPaid),
  });
  await wait();
  store.dispatch(PaymentLogActions.leaveBank('https://another-page', 'done'));
  await wait();
  expect(outcomes).toEqual([]);
  store.dispatch(PaymentLogActions.leaveBank(BANK_PAGE.url3DS, result));
  if (result === 'unanswered') expect(getStatus()).toBe('running'); // no second attempt before the first is verified
  await wait(1);
  expect(outcomes).toEqual([outcome]);
  expect(getStatus()).toBe(status);
});

test('sends a payment once if it is requested twice, and returns the outcome to both callers', async () => {
  const { outcomes, pay } = setUpPayments();
  const send = jest.fn(async () => ({}));
  pay({ send });
  pay({ send });
  await wait();
  expect(send).toHaveBeenCalledTimes(1);
  expect(outcomes).toEqual(['done', 'done']);
});

test('never returns the outcome of another payment with the same key', async () => {
  const { outcomes, pay } = setUpPayments();
  const send = jest.fn(resolveAfter(1, {}));
  for (const amount of [5, 12, 5]) pay({ send, content: { amount } });
  await wait(1);
  expect(send).toHaveBeenCalledTimes(1);
  expect(outcomes).toEqual(['refused', 'done', 'done']);
  pay({ send, content: { amount: 12 } });
  await wait(1);
  expect(outcomes.at(-1)).toBe('done');
});

test('allows another attempt while the bank’s page of the first is open', async () => {
  const { store, outcomes, pay, getStatus } = setUpPayments();
  pay({ send: async () => BANK_PAGE, showBankPage: () => undefined });
  await wait();
  pay();
  await wait();
  expect(outcomes).toEqual(['done']);
  store.dispatch(PaymentLogActions.leaveBank(BANK_PAGE.url3DS, 'refused'));
  await wait();
  expect(outcomes).toEqual(['done', 'refused']);
  expect(getStatus()).toBe('done');
});

test('keeps an unknown outcome for half an hour, even if the next attempt is declined', async () => {
  const { pay, getStatus } = setUpPayments();
  pay({ send: rejectWith(NO_RESPONSE) });
  await wait();
  pay({ send: rejectWith(DECLINED) });
  await wait();
  expect(getStatus()).toBe('unanswered');
  await wait(30 * 60);
  expect(getStatus()).toBeUndefined();
});

test('forgets outcomes when the clock is set back', async () => {
  const { pay, getStatus } = setUpPayments();
  pay();
  await wait();
  jest.setSystemTime(Date.now() - 3_600_000);
  expect(getStatus()).toBeUndefined();
});

test.each<[string, Options, outcome: string, status: string | undefined, lateSuccesses: number]>([
  ['success', { send: resolveAfter(90, {}) }, 'unanswered', 'done', 1],
  ['declined', { send: () => resolveAfter(90, {})().then(rejectWith(DECLINED)) }, 'unanswered', undefined, 0],
  ['a bank page, which isn’t opened', { send: resolveAfter(90, BANK_PAGE) }, 'unanswered', undefined, 0],
  [
    'a page for a new card, which isn’t opened',
    { send: resolveAfter(90, BANK_PAGE), requiresPaymentPage: true },
    'refused',
    undefined,
    0,
  ],
  [
    'success while the payment is being verified',
    { send: resolveAfter(65, {}), refreshAndVerify: rejectWith(NO_RESPONSE) },
    'done',
    'done',
    0,
  ],
])(
  'stops waiting after a minute, and still handles a late response: %s',
  async (_, options, outcome, status, successCount) => {
    const { outcomes, pay, getStatus } = setUpPayments();
    const showBankPage = jest.fn();
    const onLateSuccess = jest.fn();
    pay({ showBankPage, onLateSuccess, ...options });
    await wait(59);
    expect(outcomes).toEqual([]);
    await wait(11);
    expect(outcomes).toEqual([outcome]);
    await wait(20);
    expect(getStatus()).toBe(status);
    expect(onLateSuccess).toHaveBeenCalledTimes(successCount);
    expect(showBankPage).not.toHaveBeenCalled();
  },
);

test.each<[string, Options['send'], isPaid: boolean, reloads: number[]]>([
  ['a success', async () => ({}), true, [1, 2, 3]],
  ['an unknown outcome', rejectWith(NO_RESPONSE), false, [1, 2, 3]],
  ['an unknown outcome that turns out to be a success', rejectWith(NO_RESPONSE), true, [2, 3, 4]], // one more to verify the payment
  ['a declined payment', rejectWith(DECLINED), false, [0, 0, 0]],
])('reloads the changed data at once, after 2 minutes and after 5: %s', async (_, send, isPaid, reloadCounts) => {
  const { pay } = setUpPayments();
  const refreshAndVerify = jest.fn(() => isPaid);
  pay({ send, refreshAndVerify, refreshAfterMinutes: 2 });
  for (const [index, seconds] of [0, 120, 180].entries()) {
    await wait(seconds);
    expect(refreshAndVerify).toHaveBeenCalledTimes(reloadCounts[index]);
  }
  await wait(3600);
  expect(refreshAndVerify).toHaveBeenCalledTimes(reloadCounts[2]);
});

test.each([
  [8, ['done'], 0],
  [20, ['unanswered'], 1],
])('verifies a payment once there is a signal again, after %d seconds', async (seconds, outcomes, lateSuccesses) => {
  const signalTime = Date.now() + seconds * 1000;
  const payment = setUpPayments();
  const onLateSuccess = jest.fn();
  const refreshAndVerify = async () => Date.now() >= signalTime || rejectWith(NO_RESPONSE)();
  payment.pay({ send: rejectWith(NO_RESPONSE), refreshAndVerify, onLateSuccess });
  await wait(10);
  expect(payment.outcomes).toEqual(outcomes);
  await wait(15);
  expect(payment.getStatus()).toBe('done');
  expect(onLateSuccess).toHaveBeenCalledTimes(lateSuccesses);
});

test('keeps verifying a payment until the user has been back for a while', async () => {
  const changeAppState = mockAppState();
  const { outcomes, pay } = setUpPayments();
  let hasSignal = false;
  pay({ send: rejectWith(NO_RESPONSE), refreshAndVerify: async () => hasSignal || rejectWith(NO_RESPONSE)() });
  await wait(5);
  await changeAppState('background');
  await wait(12);
  await changeAppState('active');
  await wait(5);
  expect(outcomes).toEqual([]);
  hasSignal = true;
  await wait(4);
  expect(outcomes).toEqual(['done']);
});

test.each([
  ['no other attempt', undefined, 1, 'done'],
  ['one that was declined', rejectWith(DECLINED), 1, 'done'],
  ['one that succeeded', async () => ({}), 0, 'done'],
  ['one with an unknown outcome', rejectWith(NO_RESPONSE), 0, 'unanswered'],
])(
  'reports a success that shows minutes later, unless another attempt may have caused it: %s',
  async (_, send, successCount, status) => {
    const { pay, getStatus } = setUpPayments();
    const onLateSuccess = jest.fn();
    const refreshAndVerify = jest.fn(() => false);
    pay({ send: rejectWith(NO_RESPONSE), refreshAndVerify, onLateSuccess, refreshAfterMinutes: 2 });
    await wait();
    if (send) pay({ send });
    await wait();
    refreshAndVerify.mockReturnValue(true);
    await wait(120);
    expect(onLateSuccess).toHaveBeenCalledTimes(successCount);
    expect(getStatus()).toBe(status);
  },
);

test('stops reloading data when another line is selected', async () => {
  const { store, pay } = setUpPayments();
  const started = jest.fn();
  const finished = jest.fn();
  pay({
    *refreshAndVerify() {
      started();
      yield resolveAfter(1, undefined)();
      finished();
    },
    refreshAfterMinutes: 2,
  });
  await wait();
  store.dispatch(selectOtherLine);
  await wait(3600);
  expect(started).toHaveBeenCalledTimes(1);
  expect(finished).not.toHaveBeenCalled();
});

test('opens no bank page for a caller that was cancelled', async () => {
  const { pay, getStatus } = setUpPayments();
  const showBankPage = jest.fn();
  pay({ send: async () => BANK_PAGE, showBankPage }).cancel();
  await wait();
  expect(showBankPage).not.toHaveBeenCalled();
  expect(getStatus()).toBeUndefined();
});

test('stores the outcome after another line was selected, but not after a log-out', async () => {
  const { store, pay, getStatus } = setUpPayments();
  pay().cancel();
  store.dispatch(selectOtherLine);
  await wait();
  expect(getStatus()).toBe('done');

  pay();
  store.dispatch(AuthActions.userLogoutRequest());
  store.dispatch(AuthActions.userLogoutSuccess());
  await wait();
  expect(store.getState().paymentLog.log).toEqual([]);
});

test.each<[string, string[], Options, string | undefined]>([
  ['successful', ['ana'], {}, 'done'],
  ['running, now with an unknown outcome', ['ana'], { send: () => new Promise(() => {}) }, 'unanswered'],
  ['not if only stored for the session', ['ana'], { isSessionOnly: true }, undefined],
  ['not for another user', ['elena'], {}, undefined],
])('restores payments at the next sign-in: %s', async (_, usernames, options, expected) => {
  const { store, pay, getStatus } = setUpPayments();
  signIn({ webUser: { username: 'ana' } });
  pay(options);
  await wait();
  for (const username of usernames) {
    store.dispatch(AuthActions.userLogoutRequest());
    store.dispatch(AuthActions.userLogoutSuccess());
    signIn({ webUser: { username } });
  }
  expect(getStatus()).toBe(expected);
});

test.each([
  [42.5, 'done'],
  [142.5, 'unanswered'],
])('finds out after a log-out on the bank’s page: with %d lei still due, the payment is %s', async (due, expected) => {
  const { store, pay, getStatus } = setUpPayments();
  signIn({ webUser: { username: 'ana' } });
  pay({
    send: async () => BANK_PAGE,
    showBankPage: () => true,
    getChanges: () => [{ amountKey: PAYMENT_KEY, from: 142.5, by: -100 }],
  });
  await wait();
  store.dispatch(AuthActions.userLogoutRequest());
  store.dispatch(AuthActions.userLogoutSuccess());
  signIn({ webUser: { username: 'ana' } });
  expect(applyRecentPaymentsToBill(PAYMENT_KEY, due)).toBe(due);
  expect(getStatus()).toBe(expected);
});

test.each<[string, Options, string | undefined]>([
  ['may have been made', { send: () => new Promise(() => {}) }, 'unanswered'],
  ['no card was entered', { send: () => new Promise(() => {}), requiresPaymentPage: true }, undefined],
  [
    'a card may have been entered',
    { send: async () => BANK_PAGE, requiresPaymentPage: true, showBankPage: () => true },
    'unanswered',
  ],
])('restores a running payment after a restart, however long the app was closed: %s', async (_, options, expected) => {
  const { store, pay } = setUpPayments();
  pay(options);
  expect(store.getState().paymentLog.log[0].id).toBeGreaterThanOrEqual(Date.now()); // the IDs after a restart must differ
  await wait();
  jest.setSystemTime(Date.now() + 3_600_000);
  expect(getPaymentStatus(restorePayments(store.getState().paymentLog), PAYMENT_KEY)).toBe(expected);
});
