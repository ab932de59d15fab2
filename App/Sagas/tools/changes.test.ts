import { renderHook } from '@testing-library/react-native';
import { openWindow } from 'rn-qlx-foundation/Components/windowStack';
import { signIn } from '../../../test/signIn';
import { showAlertText } from '../../Navigation/alerts';
import { ApiError } from '../../Services/http/apiResponse';
import { createStore } from '../../Shell/createStore';
import { AlertActions } from '../../Store/alert';
import { AuthActions } from '../../Store/auth';
import { NavigationActions } from '../../Store/navigation';
import { useScreenState } from '../../Store/screenState';
import { store } from '../../Store/store';
import { sendChange, showOutcome, watchChange } from './changes';
import { call, watchLatest } from './effects';
import { runPayment } from './runPayment';

const defineAction = (type: string) =>
  Object.assign((name = '') => ({ type, name }), { type, slice: 'roamingState' as const });
const buy = defineAction('BUY');
const load = defineAction('LOAD');
const storeResult = defineAction('STORE_RESULT');
const closeSheet = defineAction('CLOSE_SHEET');
const reset = defineAction('RESET');

const change = defineAction('CHANGE');
const pay = (send: () => Promise<unknown>) => runPayment({ paymentKey: 'option', send });

const REFUSAL = new ApiError('', { response: { status: 400, data: {} } });
const MESSAGE = 'Ne cerem scuze, operațiunea nu s-a putut realiza.';

beforeEach(() => jest.useFakeTimers());
/** An error message waits for open sheets to close. */
const waitForMessage = () => jest.advanceTimersByTimeAsync(200);

/** Starts the app with a change that a sheet requests, and with a request that loads data. */
function start() {
  const store = createStore();
  const responses: Record<string, (error?: ApiError) => void> = {};
  const sent: string[] = [];
  const results: string[] = [];
  const send = ({ name }: { name: string }) => {
    sent.push(name);
    return new Promise<ApiError | undefined>((resolve) => (responses[name] = resolve));
  };
  watchChange(
    buy,
    function* (action) {
      yield* showOutcome(storeResult(action.name), yield* call(send, action));
    },
    ({ name }) => name.charAt(0), // "A" and "A2" are different changes of the same thing
    closeSheet(),
  );
  watchLatest(load, function* (action) {
    yield* call(send, action);
    results.push(action.name);
  });
  watchLatest(storeResult, function* ({ name }) {
    yield results.push(name);
  });
  const openRoute = (route: string | null) => store.dispatch(NavigationActions.setCurrentRoute(route));
  openRoute('RoamingScreen');
  return { store, openRoute, responses, sent, results, getMessage: () => store.getState().alert.messageLabel };
}

test.each([
  ['the sheet is still open', () => {}, true],
  ['the sheet has closed', ({ store }: ReturnType<typeof start>) => store.dispatch(closeSheet()), false],
  ['something else was bought', ({ store }: ReturnType<typeof start>) => store.dispatch(buy('B')), false],
  ['the screen has closed', () => renderHook(() => useScreenState(reset)).unmount(), false],
])('reports a refusal in the sheet, or else in a message: %s', async (_, leave, isInSheet) => {
  const app = start();
  app.store.dispatch(buy('A'));
  leave(app);
  app.responses.A(REFUSAL);
  await waitForMessage();
  expect([app.results, app.getMessage()]).toEqual(isInSheet ? [['A'], ''] : [[], `A: ${MESSAGE}`]);
});

test('reports several refusals one after the other, and only on main screens that no sheet covers', async () => {
  const { store, openRoute, responses, getMessage } = start();
  openRoute('RechargeCreditScreen');
  for (const name of ['A', 'B', 'C']) store.dispatch(buy(name));
  store.dispatch(closeSheet());
  responses.A(REFUSAL);
  responses.B();
  responses.C(new ApiError());
  await waitForMessage();
  expect(getMessage()).toBe('');
  const closeWindow = openWindow({});
  openRoute('DashboardScreen');
  await waitForMessage();
  expect(getMessage()).toBe('');
  showAlertText('danger', 'an alert of the closed screen', 'RechargeCreditScreen');
  closeWindow?.();
  await waitForMessage();
  expect(getMessage()).toBe(`A: ${MESSAGE}`);
  store.dispatch(AlertActions.clearAlertMessage());
  await waitForMessage();
  expect(getMessage()).toBe(
    'C: Nu am primit confirmarea. Înainte să încerci din nou, verifică dacă operațiunea s-a realizat.',
  );
});

test.each([
  ['in the sheet if the user returns to it', () => {}, 'RoamingScreen', ''],
  ['in a message if they leave', closeSheet, 'DashboardScreen', `A: ${MESSAGE}`],
])('reports a refusal while another screen covers the sheet: %s', async (_, leave, route, message) => {
  const { store, openRoute, responses, results, getMessage } = start();
  store.dispatch(buy('A'));
  openRoute('BillingScreen');
  responses.A(REFUSAL);
  await waitForMessage();
  expect([results, getMessage()]).toEqual([['A'], '']);
  const end = leave();
  if (end) store.dispatch(end);
  openRoute(route);
  await waitForMessage();
  expect(getMessage()).toBe(message);
});

test('keeps a refusal until the host opens the app’s view again', async () => {
  const { store, openRoute, responses, getMessage } = start();
  store.dispatch(buy('A'));
  store.dispatch(closeSheet());
  openRoute(null);
  responses.A(REFUSAL);
  await waitForMessage();
  expect(getMessage()).toBe('');
  openRoute('DashboardScreen');
  await waitForMessage();
  expect(getMessage()).toBe(`A: ${MESSAGE}`);
});

test('sends a running change only once, and shows its outcome in the sheet that requested it last', async () => {
  const { store, sent, responses, results, getMessage } = start();
  store.dispatch(buy('A'));
  store.dispatch(buy('A'));
  store.dispatch(closeSheet());
  store.dispatch(buy('B'));
  store.dispatch(buy('A2'));
  store.dispatch(buy('A'));
  responses.A(REFUSAL);
  await waitForMessage();
  expect([sent, results, getMessage()]).toEqual([['A', 'B', 'A2'], ['A'], '']);
  store.dispatch(buy('A'));
  store.dispatch(closeSheet());
  responses.A(REFUSAL);
  await waitForMessage();
  expect([sent, results, getMessage()]).toEqual([['A', 'B', 'A2', 'A'], ['A'], `A: ${MESSAGE}`]);
});

test('cancels the requests of a screen that closes, but not those of the next one', async () => {
  const { store, responses, results } = start();
  const { unmount } = renderHook(() => useScreenState(reset));
  store.dispatch(load('previous'));
  unmount();
  responses.previous();
  store.dispatch(load('next'));
  responses.next();
  await waitForMessage();
  expect(results).toEqual(['next']);
});

const selectLine = (qlSid: string) => signIn({ legacyRole: { qlSid, qlPhoneNumber: `4070010010${qlSid}` } });
const logOut = () => {
  store.dispatch(AuthActions.userLogoutRequest());
  store.dispatch(AuthActions.userLogoutSuccess());
};

function* waitAndSend(send: () => Promise<unknown>) {
  yield new Promise(() => {});
  yield* sendChange(send);
}
const sendAccepted = (send: () => Promise<unknown>) => sendChange(() => send().catch(() => 'accepted'));

test.each([
  [
    'a change that isn’t sent yet',
    'other line selected',
    waitAndSend,
    [() => selectLine('2')],
    `A, 0700100101: ${MESSAGE}`,
  ],
  ['a change', 'other line selected', sendChange, [() => selectLine('2')], `A, 0700100101: ${MESSAGE}`],
  ['a payment', 'other line selected', pay, [() => selectLine('2')], `A, 0700100101: ${MESSAGE}`],
  ['an accepted change', 'other line selected', sendAccepted, [() => selectLine('2')], ''],
  ['a change', 'logged out', sendChange, [logOut], ''],
  ['a payment', 'logged out', pay, [() => selectLine('2'), logOut], ''],
])('reports only refusals to users who have moved on: %s, %s', async (_, __, send, leave, message) => {
  const { openRoute, getMessage } = start();
  selectLine('1');
  let refuse = () => {};
  const request = () => new Promise((_resolve, reject) => (refuse = () => reject(REFUSAL)));
  watchChange(
    change,
    function* ({ name }) {
      yield* send(request);
      yield* showOutcome(storeResult(name));
    },
    ({ name }) => name,
  );
  store.dispatch(change('A'));
  for (const step of leave) step();
  openRoute('DashboardScreen');
  refuse();
  await waitForMessage();
  expect(getMessage()).toBe(message);
});
