import { renderHook, waitFor } from '@testing-library/react-native';
import { gatewaySuccess, httpError, mockApi, primeSuccess } from '../../test/mockApi';
import { ALERT_ERRORS } from '../Localisation/alertErrors';
import { createStore } from '../Shell/createStore';
import { ChangeYourNumberActions, priceOf, subtractVoucher } from '../Store/changeYourNumber';
import { NavigationActions } from '../Store/navigation';
import { useScreenState } from '../Store/screenState';
import { TopUpActions } from '../Store/topUp';

const refused = (errorCode: string) => ({ errorCode });

test.each([
  ['one', { value: [{ name: 'Silver', eligible: true, cost: '5.00' }] }, 1],
  ['none', { value: [] }, undefined],
  ['an empty payload', null, undefined],
])('stores the price tiers: %s', async (_, payload, count) => {
  mockApi({ 'get /ppb/api/cyn/eligibility': primeSuccess(payload) });
  const store = createStore();
  store.dispatch(ChangeYourNumberActions.checkNumberEligibilityAttempt());
  await waitFor(() => expect(store.getState().changeYourNumber.loading).toBe(false));
  expect(store.getState().changeYourNumber.cards?.length).toBe(count);
});

test.each<[string, string, unknown, number | string]>([
  ['is valid', 'NUMAR2', primeSuccess(2), 2],
  ['contains special characters', '../A?B', primeSuccess(2), 2],
  ['has expired', 'VECHI1', refused('broadleaf_promo_code_expired'), ALERT_ERRORS.alert_apply_voucher_expired],
  ['has no value', 'NUMAR0', primeSuccess(0), ALERT_ERRORS.alert_apply_voucher],
])('checks a voucher that %s', async (_, code, response, expected) => {
  mockApi({ [`get /srm/api/cyn/voucher/${encodeURIComponent(code)}`]: response });
  const store = createStore();
  store.dispatch(ChangeYourNumberActions.checkNumberVoucherAttempt(code));
  await waitFor(() => expect(store.getState().changeYourNumber.loading).toBe(false));
  const { changeYourNumber, alert } = store.getState();
  const isApplied = typeof expected === 'number';
  expect(changeYourNumber.appliedVoucher).toBe(isApplied ? code : null);
  expect(isApplied ? changeYourNumber.appliedVoucherAmount : alert.messageLabel).toBe(expected);
});

test.each([
  ['has expired since the last visit', refused('broadleaf_promo_code_expired'), 'alert_apply_voucher_expired'],
  ['can’t be checked again because that service is down', httpError(503, ''), 'alert_apply_voucher'],
] as const)('still offers numbers, but removes a voucher that %s', async (_, response, alert) => {
  mockApi({
    'get /ppb/api/cyn/eligibility': primeSuccess({ value: [{ name: 'Silver', cost: 5 }] }),
    'get /srm/api/cyn/voucher/NUMAR2': response,
  });
  const { dispatch, getState } = createStore();
  dispatch(ChangeYourNumberActions.checkNumberVoucherSuccess(2, 'NUMAR2'));
  dispatch(ChangeYourNumberActions.checkNumberEligibilityAttempt());
  await waitFor(() => expect(getState().changeYourNumber.cards).toHaveLength(1));
  expect(getState().changeYourNumber).toMatchObject({ appliedVoucher: null, appliedVoucherAmount: null });
  expect(getState().alert.messageLabel).toBe(ALERT_ERRORS[alert]);
});

const CHANGE = 'post /ppb/api/cyn/change';
test.each<[string, unknown, string | null, number?]>([
  ['success', primeSuccess({ done: true }), 'changeNumberSuccess'],
  ['insufficient credit', refused('insufficient_funds'), 'insufficientFunds'],
  ['no response', undefined, 'changeNumberUnknown'],
  ['no response, but the price was deducted', undefined, 'changeNumberSuccess', 3],
  ['declined', refused('other'), null],
])('changes the number once and shows the outcome: %s', async (_, response, modalContent, balance = 6) => {
  const calls = mockApi({
    [CHANGE]: response,
    'get subscriber/prepaid/balance/credit': gatewaySuccess({ balance }),
    'get /ppb/api/cyn/eligibility': primeSuccess({ value: [{ name: 'Silver', eligible: true }] }),
  });
  const store = createStore();
  store.dispatch(TopUpActions.getBalanceSuccess({ balance: 6 }));
  store.dispatch(ChangeYourNumberActions.checkNumberVoucherSuccess(2, 'NUMAR2'));
  store.dispatch(ChangeYourNumberActions.changeNumberAttempt('722334455', 'NUMAR2', 3));
  store.dispatch(ChangeYourNumberActions.changeNumberAttempt('722334455', 'NUMAR2', 3)); // double tap
  await waitFor(() => expect(store.getState().changeYourNumber.loading).toBe(false));
  const changeRequests = calls.filter(({ call }) => call === CHANGE);
  expect(changeRequests).toEqual([{ call: CHANGE, body: { msisdn: '722334455', voucher: 'NUMAR2' } }]);
  const { changeYourNumber, alert } = store.getState();
  expect(changeYourNumber).toMatchObject({
    cynModalState: modalContent !== null,
    cynModalContent: modalContent ?? 'default',
    appliedVoucher: modalContent === 'changeNumberSuccess' ? null : 'NUMAR2',
  });
  expect(alert.type).toBe(modalContent ? '' : 'danger');
});

test('names the new number after a late success, even if the user has requested another one since', async () => {
  jest.useFakeTimers();
  const responses: Record<string, unknown> = {}; // no signal
  mockApi(responses);
  const store = createStore();
  const getState = () => store.getState().changeYourNumber;
  store.dispatch(ChangeYourNumberActions.changeNumberAttempt('722334455', null, 3));
  await jest.advanceTimersByTimeAsync(15_000);
  expect(getState().cynModalContent).toBe('changeNumberUnknown');
  responses[CHANGE] = refused('not_eligible');
  store.dispatch(ChangeYourNumberActions.changeNumberAttempt('733123123', null, 3));
  responses['get /ppb/api/cyn/eligibility'] = primeSuccess({ value: [{ name: 'Silver', eligible: false }] });
  await jest.advanceTimersByTimeAsync(60_000);
  expect(getState()).toMatchObject({ cynModalContent: 'changeNumberSuccess', newNumber: '722334455' });
});

test.each([
  ['insufficient credit', refused('insufficient_funds'), 'Credit insuficient'],
  ['declined', refused('other'), ALERT_ERRORS.alert_error_message],
])('reports an unchanged number to users who have left the screen: %s', async (_, response, reason) => {
  mockApi({ [CHANGE]: response });
  const store = createStore();
  const { unmount } = renderHook(() => useScreenState(ChangeYourNumberActions.resetChangeYourNumber));
  store.dispatch(ChangeYourNumberActions.changeNumberAttempt('722334455', null, 3));
  unmount();
  await waitFor(() => expect(store.getState().alert.messageLabel).toBe(`0722334455: ${reason}`));
  expect(store.getState().changeYourNumber).toMatchObject({ cynModalState: false, loading: null });
});

test('reports an unchanged number to users who return from another screen', async () => {
  mockApi({ [CHANGE]: refused('other') });
  const store = createStore();
  const openRoute = (name: string) => store.dispatch(NavigationActions.setCurrentRoute(name));
  openRoute('ChangeYourNumberScreen');
  store.dispatch(ChangeYourNumberActions.changeNumberAttempt('722334455', null, 3));
  openRoute('PrimeSuccessScreen');
  await waitFor(() => expect(store.getState().changeYourNumber.loading).toBe(false));
  expect(store.getState().alert.messageLabel).toBe('');
  openRoute('ChangeYourNumberScreen');
  await waitFor(() => expect(store.getState().alert.messageLabel).toMatch('0722334455: '));
});

test.each([
  [5, null, 5],
  ['5.00', 2, 3],
  [12, '2', 10],
  [5, 9, 0],
])('subtracts a voucher from the price: %s - %s', (cost, voucher, remaining) => {
  expect(subtractVoucher(priceOf({ name: 'Gold', cost }) ?? 0, voucher)).toBe(remaining);
});

test('treats a missing price as 0 only for the free tier', () => {
  expect([priceOf({ name: 'Bronze' }), priceOf({ name: 'Gold' })]).toEqual([0, undefined]);
});
