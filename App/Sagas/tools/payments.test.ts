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
import { type Payable, runPayment } from './payments';

const LOST = new ApiError('pay');
const REFUSED = new ApiError('pay', { response: { status: 400 } as never });
const BANK = { url3DS: 'https://bank' };
const THING = 'bill 7001';

/** Pays for something as a worker of a line does. */
function start() {
  const saga = createSagaMiddleware();
  const store = legacy_createStore(reducers, applyMiddleware(saga));
  setStore(store as never);
  signIn({ legacyRole: { qlPhoneNumber: '40700100103', qlSid: '1' } });
  const told: unknown[] = [];
  const pay = (purchase: Partial<Payable<object>> = {}) =>
    saga.run(function* () {
      told.push((yield* runPayment({ paymentKey: THING, send: async () => ({}), ...purchase })).state);
    });
  return { store, told, pay, status: () => getPaymentStatus(store.getState().payments, THING) };
}
const fails = (fault: Error) => async () => {
  throw fault;
};
const settled = () => jest.advanceTimersByTimeAsync(0);

const user = createAppUser({ accessToken: 'a', refreshToken: 'r', isSeamless: false, legacyRole: { qlSid: '2' } });
const otherLine = AuthActions.selectedIdentitySuccess({ user, selected: [], isAssociating: false });

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each<[string, Partial<Payable<object>>, string, string | undefined]>([
  ['paid', {}, 'done', 'done'],
  ['refused', { send: fails(REFUSED) }, 'refused', undefined],
  ['unanswered', { send: fails(LOST) }, 'unanswered', 'unanswered'],
  [
    'unanswered, but what it changes says that it was paid',
    { send: fails(LOST), refreshAndVerify: () => true },
    'done',
    'done',
  ],
  [
    'unanswered, and what it changes isn’t told',
    { send: fails(LOST), refreshAndVerify: fails(REFUSED) },
    'unanswered',
    'unanswered',
  ],
  ['unanswered, before the page for the new card', { send: fails(LOST), isHostedPage: true }, 'refused', undefined],
  [
    'unanswered, since the app itself has failed',
    {
      changes() {
        throw new Error('of the app');
      },
    },
    'unanswered',
    'unanswered',
  ],
  ['without a page for the new card', { isHostedPage: true }, 'refused', undefined],
  ['led to the bank after the customer had gone', { send: async () => BANK, show: () => false }, 'refused', undefined],
])('a payment is %s', async (_, purchase, outcome, status) => {
  jest.spyOn(console, 'error').mockImplementation();
  const { told, pay, status: stands } = start();
  pay(purchase);
  expect(stands()).toBe('running');
  await settled();
  expect(told).toEqual([outcome]);
  expect(stands()).toBe(status);
});

test.each(['done', 'refused', 'unanswered'] as const)('on the bank’s page it ends as %s', async (end) => {
  const { store, told, pay, status } = start();
  pay({ send: async () => BANK, show: () => undefined });
  await settled();
  expect(told).toEqual([]);
  store.dispatch(PaymentLogActions.leaveBank(BANK.url3DS, end));
  await settled();
  expect(told).toEqual([end]);
  expect(status()).toBe(end === 'refused' ? undefined : end);
});

test('the same is not sent while it runs, and who asks again hears what has come of it', async () => {
  const { told, pay } = start();
  const send = jest.fn(async () => ({}));
  pay({ send });
  pay({ send });
  await settled();
  expect(send).toHaveBeenCalledTimes(1);
  expect(told).toEqual(['done', 'done']);
});

test('a refusal doesn’t wipe out that nobody knows of the try before, and what counts no more is forgotten', async () => {
  const { pay, status } = start();
  pay({ send: fails(LOST) });
  await settled();
  pay({ send: fails(REFUSED) });
  await settled();
  expect(status()).toBe('unanswered');
  await jest.advanceTimersByTimeAsync(30 * 60_000);
  expect(status()).toBeUndefined();
});

test('a clock that is set back makes no word last for hours', async () => {
  const { pay, status } = start();
  pay();
  await settled();
  jest.setSystemTime(Date.now() - 3_600_000);
  expect(status()).toBeUndefined();
});

test('after a minute of silence the customer is free, and a late answer is noted all the same', async () => {
  const { told, pay, status } = start();
  pay({ send: () => new Promise((resolve) => setTimeout(() => resolve({}), 90_000)) });
  await jest.advanceTimersByTimeAsync(60_000);
  expect(told).toEqual(['unanswered']);
  expect(status()).toBe('unanswered');
  await jest.advanceTimersByTimeAsync(30_000);
  expect(status()).toBe('done');
});

test('what it changes is read at once, when it is counted, and when it is corrected no more', async () => {
  const { pay, status } = start();
  const refreshAndVerify = jest.fn(() => false);
  pay({ send: fails(LOST), refreshAndVerify, minutesToCount: 2 });
  await settled();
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
  async (seconds, told) => {
    const end = Date.now() + seconds * 1000;
    const payment = start();
    const refreshAndVerify = async () => Date.now() >= end || fails(LOST)();
    payment.pay({ send: fails(LOST), refreshAndVerify });
    await jest.advanceTimersByTimeAsync(10_000);
    expect(payment.told).toEqual(told);
    await jest.advanceTimersByTimeAsync(15_000);
    expect(payment.status()).toBe('done');
  },
);

test.each([
  ['was done since then', async () => ({}), 0],
  ['was refused', fails(REFUSED), 1],
])('what is seen to be done minutes later is told, unless another try %s', async (_, send, times) => {
  const { pay } = start();
  const onLateSuccess = jest.fn();
  const refreshAndVerify = jest.fn(() => false);
  pay({ send: fails(LOST), refreshAndVerify, onLateSuccess, minutesToCount: 2 });
  await settled();
  pay({ send });
  await settled();
  refreshAndVerify.mockReturnValue(true);
  await jest.advanceTimersByTimeAsync(120_000);
  expect(onLateSuccess).toHaveBeenCalledTimes(times);
});

test('what is read anew is not kept for the line that was chosen meanwhile', async () => {
  const { store, pay } = start();
  const keep = jest.fn();
  pay({
    *refreshAndVerify() {
      yield new Promise((resolve) => setTimeout(resolve, 1000));
      keep();
    },
  });
  await settled();
  store.dispatch(otherLine);
  await jest.advanceTimersByTimeAsync(1000);
  expect(keep).not.toHaveBeenCalled();
});

test('whoever hears no more of it is led to no page; the log hears of it, but not after a log-out', async () => {
  const { store, pay, status } = start();
  const show = jest.fn();
  pay({ send: async () => BANK, show }).cancel();
  await settled();
  expect(show).not.toHaveBeenCalled();
  expect(status()).toBeUndefined();

  pay().cancel();
  store.dispatch(otherLine);
  await settled();
  expect(status()).toBe('done');

  pay();
  store.dispatch(AuthActions.userLogoutRequest());
  store.dispatch(AuthActions.userLogoutSuccess());
  await settled();
  expect(store.getState().payments.log).toEqual([]);
});

test.each<[string, string, Partial<Payable<object>>, string | undefined]>([
  ['what was paid', 'ana', {}, 'done'],
  ['that nobody knows of a payment that was under way', 'ana', { send: () => new Promise(() => {}) }, 'unanswered'],
  ['nothing that names a person, or nobody', 'ana', { isOfSession: true }, undefined],
  ['nothing that somebody else has paid', 'elena', {}, undefined],
])('after a log-out who signs in finds %s', async (_, username, purchase, expected) => {
  const { store, pay, status } = start();
  signIn({ webUser: { username: 'ana' } });
  pay(purchase);
  await settled();
  store.dispatch(AuthActions.userLogoutRequest());
  store.dispatch(AuthActions.userLogoutSuccess());
  signIn({ webUser: { username } });
  expect(status()).toBe(expected);
});

test.each([
  [42.5, 'done'],
  [142.5, 'unanswered'],
])('whoever left at the bank’s page, and finds %d lei due, hears that it is %s', async (due, expected) => {
  const { store, pay, status } = start();
  signIn({ webUser: { username: 'ana' } });
  pay({ send: async () => BANK, show: () => true, changes: () => [{ figure: THING, from: 142.5, by: -100 }] });
  await settled();
  store.dispatch(AuthActions.userLogoutRequest());
  store.dispatch(AuthActions.userLogoutSuccess());
  signIn({ webUser: { username: 'ana' } });
  expect(applyRecentPaymentsToBill(THING, due)).toBe(due);
  expect(status()).toBe(expected);
});

test('what was under way when the app ended has no answer any more, however long it was closed', () => {
  const { store, pay } = start();
  pay({ send: () => new Promise(() => {}) });
  jest.setSystemTime(Date.now() + 3_600_000);
  expect(getPaymentStatus(restorePayments(store.getState().payments), THING)).toBe('unanswered');
});
