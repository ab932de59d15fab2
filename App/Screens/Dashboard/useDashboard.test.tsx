import { NavigationContext } from '@react-navigation/native';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ComponentProps, PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { httpError, mockApi, NO_RESPONSE, primeSuccess } from '../../../test/mockApi';
import { mockAppState } from '../../../test/mockAppState';
import { appConfig } from '../../Config/appConfig';
import type { LegacyRole, SignInData } from '../../Customer/appUser';
import { showAlertText } from '../../Navigation/alerts';
import { createStore } from '../../Shell/createStore';
import { AppActions } from '../../Store/app';
import { AuthActions } from '../../Store/auth';
import { IdentityActions } from '../../Store/identity';
import { PaymentLogActions } from '../../Store/paymentLog';
import { TopUpActions } from '../../Store/topUp';
import { refreshDashboard, refreshIfIdle } from './loadDashboard';
import { useContent, useDashboardLoader, useLastUpdateTime } from './useDashboard';

const CONTENT = `get ${appConfig.dashboard}`;
const TRAY = `get ${appConfig.tray_config}`;
const [LABELS, CONFIGURATIONS] = ['get system/labels/', 'get system/configurations/'];
const [PROFILE, COST_CONTROL] = ['get profile/', 'get subscriber/cost-control/'];
const [INVOICE, CREDIT] = ['get billing/invoice', 'get subscriber/prepaid/balance/credit/'];
const [BALANCE, FLEX] = ['get balance', 'get open/api/schedule'];
const [QUESTIONS, ASSISTANT] = [`get ${appConfig.kivo_faq}`, 'get /api/prime-config/kiru'];
const FOR_ALL = [CONTENT, TRAY, QUESTIONS, ASSISTANT];
const LOAD = [...FOR_ALL, LABELS, CONFIGURATIONS, PROFILE, COST_CONTROL];

const item = {
  itemType: 'card',
  listItems: [],
  eligibleUsers: { orb: { orb: [{}, {}] }, nonquorvel: { nonquorvel: [{}, {}] } },
};
const balance = { amountTypeId: 'sms', amountUnit: 'sms', remainingAmount: 5 };
const gatewayResponse = {
  transactionStatus: 0,
  transactionSuccess: {
    ...{ balance: 7, invoiceAmount: 80 },
    currentExtraoptions: { shortBalanceList: [balance] },
  },
};
const backEnd = {
  [CONTENT]: {
    dashboard: { discoveryItems: [item, item, item, item] },
    gamification: {},
    eShop: {},
    topup: {},
  },
  [TRAY]: {},
  [ASSISTANT]: { payload: true },
  ...Object.fromEntries(
    [LABELS, CONFIGURATIONS, PROFILE, COST_CONTROL, INVOICE, CREDIT].map((call) => [call, gatewayResponse]),
  ),
  [BALANCE]: { bill: { amountDue: { value: 0 } } },
  [FLEX]: primeSuccess({ id: 'F-1' }),
};

function useDashboard() {
  useDashboardLoader();
  return { ...useContent(), lastUpdate: useLastUpdateTime() };
}

/** Screens of the view, the topmost last. */
let openRoutes: string[];
const navigation = {
  getState: () => ({ routes: openRoutes.map((name) => ({ name })) }),
  reset({ routes }: { routes: { name: string }[] }) {
    openRoutes = routes.map(({ name }) => name);
  },
} as unknown as ComponentProps<typeof NavigationContext>['value'];

const role = (qlCustomerType: string, fields?: LegacyRole) => ({ qlCustomerType, ...fields });

beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2027, 0, 5, 10, 42) });
  openRoutes = ['DashboardScreen'];
});

/** Renders the dashboard of a user who has just signed in. `takeCalls` returns the calls since it was last called. */
async function renderDashboard(
  legacyRole?: LegacyRole,
  legacyUser = { qlContactID: '7' as string | undefined },
  responses: Record<string, unknown> = backEnd,
) {
  const calls = mockApi(responses);
  const store = createStore();
  const signIn = (data: Partial<SignInData>) => {
    const userData = { accessToken: 'a', refreshToken: 'r', isSeamless: false, legacyUser, legacyRole, ...data };
    store.dispatch(AuthActions.loginSuccess({ userData }, { id: '7' }, true));
  };
  store.dispatch(AppActions.changeNetworkStatus(true));
  signIn({});
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store}>
      <NavigationContext value={navigation}>{children}</NavigationContext>
    </Provider>
  );
  const openView = () => renderHook(useDashboard, { wrapper });
  const { result, unmount: closeView } = openView();
  const waitUntilLoaded = () =>
    waitFor(() => {
      const { loading, paymentLoading } = store.getState().dashboard;
      expect(loading || paymentLoading).toBeFalsy();
    });
  await waitUntilLoaded();
  return {
    store,
    signIn,
    dashboard: result,
    openView,
    closeView,
    waitUntilLoaded,
    takeCalls: () =>
      calls
        .splice(0)
        .map(({ call }) => call)
        .sort(),
  };
}

test.each([
  ['a postpaid customer', role('postpaid'), [...LOAD, INVOICE]],
  ['a prepaid customer on the Flex plan', role('prepaid', { isPrimeSubscriber: 'true' }), [...LOAD, CREDIT, FLEX]],
  ['a hybrid customer, whose tiles show no payment', role('hybrid'), LOAD],
  [
    'a cable customer',
    role('postpaid', { qlCRMRole: 'FixedContractOwner' }),
    [...FOR_ALL, LABELS, CONFIGURATIONS, PROFILE, BALANCE],
  ],
  ['a customer who hasn’t chosen a line', undefined, []],
])('loads only what is needed for %s', async (_, legacyRole, expected) => {
  const { takeCalls } = await renderDashboard(legacyRole);
  expect(takeCalls()).toEqual([...expected].sort());
});

test('loads only the content for a non-customer', async () => {
  const { takeCalls, dashboard } = await renderDashboard(undefined, { qlContactID: undefined });
  expect(takeCalls()).toEqual([...FOR_ALL].sort());
  expect(dashboard.current.content).toBeDefined();
});

type RenderedDashboard = Awaited<ReturnType<typeof renderDashboard>>;
test.each<[string, (rendered: RenderedDashboard) => void, string[]]>([
  ['a refresh', refreshDashboard, [...LOAD, INVOICE]],
  ['a change of line', ({ signIn }) => signIn({ legacyRole: role('prepaid') }), [...LOAD, CREDIT]],
  [
    'new tokens',
    ({ store }) => store.dispatch(AuthActions.refreshTokenSuccess({ accessToken: 'b', refreshToken: 's' })),
    [],
  ],
  [
    'a refresh while logged out',
    ({ store }) => {
      store.dispatch(AuthActions.userLogoutSuccess());
      refreshDashboard();
    },
    [],
  ],
  [
    'a short loss of the connection',
    ({ store }) => {
      store.dispatch(AppActions.changeNetworkStatus(false));
      store.dispatch(AppActions.changeNetworkStatus(true));
    },
    [],
  ],
])('loads only what is needed after %s', async (_, trigger, expected) => {
  const rendered = await renderDashboard(role('hybrid'));
  rendered.takeCalls();
  act(() => trigger(rendered));
  await rendered.waitUntilLoaded();
  expect(rendered.takeCalls()).toEqual([...expected].sort());
});

const ALL_OF_POSTPAID = [...LOAD, INVOICE].sort();

test.each([
  ['a postpaid customer', role('postpaid'), INVOICE],
  ['a cable customer', role('postpaid', { qlCRMRole: 'FixedContractOwner' }), BALANCE],
])('retries after a start without signal, and then shows the data and its time: %s', async (_, legacyRole, bill) => {
  const { store, dashboard, takeCalls } = await renderDashboard(legacyRole, undefined, {});
  const { paymentError, payment } = store.getState().dashboard;
  expect([paymentError, payment, dashboard.current.lastUpdate]).toEqual([true, null, undefined]);
  takeCalls();
  const calls = mockApi(backEnd);
  jest.setSystemTime(new Date(2027, 0, 5, 11, 15));
  await act(() => jest.advanceTimersByTimeAsync(5000));
  expect(store.getState().dashboard).toMatchObject({ paymentError: false, error: false, contentError: false });
  expect(dashboard.current.lastUpdate).toBe('11:15');
  await act(() => jest.advanceTimersByTimeAsync(3 * 60_000));
  expect(calls.filter(({ call }) => call === bill)).toHaveLength(1);
});

test('retries as soon as the connection returns', async () => {
  const { store } = await renderDashboard(role('postpaid'), undefined, {});
  mockApi(backEnd);
  act(() => store.dispatch(AppActions.changeNetworkStatus(true)));
  await waitFor(() => expect(store.getState().dashboard).toMatchObject({ paymentError: false, error: false }));
});

test.each([
  ['reloads when the user returns after a while', 6, ALL_OF_POSTPAID],
  ['does not reload when the user returns after a minute', 1, []],
])('%s', async (_, minutes, expected) => {
  const changeAppState = mockAppState();
  const { takeCalls, waitUntilLoaded } = await renderDashboard(role('postpaid'));
  takeCalls();
  await changeAppState('background');
  jest.setSystemTime(Date.now() + minutes * 60_000);
  await changeAppState('active');
  await waitUntilLoaded();
  expect(takeCalls()).toEqual(expected);
});

const ORDER = ['DashboardScreen', 'QuoFlexListScreen', 'QuoFlexProductScreen', 'QuoFlexDeliveryScreen'];
test.each([
  ['closes screens with prices, but not the form above them', 31, 'done', 'done', [ORDER[0], ORDER[3]]],
  ['keeps them after a shorter time', 29, 'done', 'done', ORDER],
  ['keeps them while the bank’s page is open', 31, 'at the bank', 'at the bank', ORDER],
  ['keeps them if the user hasn’t seen the outcome of a payment yet', 31, 'running', 'done', ORDER],
] as const)('%s when the user returns', async (_, minutes, previousState, paymentState, expected) => {
  const changeAppState = mockAppState();
  const { store } = await renderDashboard(role('prepaid'));
  store.dispatch(PaymentLogActions.beginPayment(1, 'credit'));
  store.dispatch(PaymentLogActions.notePayment(1, previousState));
  store.dispatch(TopUpActions.getAvailableOffersListSuccess({}));
  openRoutes = ORDER;
  jest.setSystemTime(Date.now() + 1000);
  await changeAppState('background');
  jest.setSystemTime(Date.now() + 1000);
  if (paymentState !== previousState) store.dispatch(PaymentLogActions.notePayment(1, paymentState));
  jest.setSystemTime(Date.now() + minutes * 60_000);
  await changeAppState('active');
  expect(openRoutes).toEqual(expected);
  expect(store.getState().topUp.availableOffersList).toEqual(expected === ORDER ? {} : null);
});

test('loads once for several quick taps', async () => {
  const { takeCalls, waitUntilLoaded } = await renderDashboard(role('postpaid'));
  takeCalls();
  act(() => {
    for (let tap = 0; tap < 10; tap++) refreshIfIdle();
  });
  await waitUntilLoaded();
  expect(takeCalls()).toEqual(ALL_OF_POSTPAID);
});

describe('a failed refresh', () => {
  const NOT_UPDATED = 'Actualizarea nu a reușit. Vezi datele de la ora\u00a010:42.';
  const YESTERDAY = '10:42 din 5 ianuarie';
  test.each<[string, Record<string, unknown>, string, string, number?]>([
    ['every request fails', {}, '10:42', NOT_UPDATED],
    ['one tile fails', { ...backEnd, [INVOICE]: httpError(500, {}) }, '10:42', NOT_UPDATED],
    ['only the content fails', { ...backEnd, [CONTENT]: httpError(500, {}) }, '11:15', ''],
    ['every request fails the next day', {}, YESTERDAY, NOT_UPDATED.replace('10:42', YESTERDAY), 6],
  ])('keeps the old data if %s', async (_, responses, time, message, day = 5) => {
    const { store, dashboard, waitUntilLoaded } = await renderDashboard(role('postpaid'));
    const { costControl, payment, dashboardConfig } = store.getState().dashboard;
    jest.setSystemTime(new Date(2027, 0, day, 11, 15));
    mockApi(responses);
    act(refreshDashboard);
    await waitUntilLoaded();
    expect(store.getState().dashboard).toMatchObject({ costControl, payment, dashboardConfig });
    expect(dashboard.current.lastUpdate).toBe(time);
    expect(store.getState().alert.messageLabel).toBe(message);
  });

  test.each<[string, Record<string, unknown>, () => void, object]>([
    ['hides its error as soon as the data is up to date again', backEnd, () => {}, { fadingOut: true }],
    ['hides its error when the next refresh begins', { [INVOICE]: NO_RESPONSE }, refreshDashboard, { fadingOut: true }],
    ['shows its error while requests still fail', {}, () => {}, { fadingOut: false }],
    [
      'doesn’t hide another alert',
      backEnd,
      () => showAlertText('success', 'Paid', 'DashboardScreen'),
      { messageLabel: 'Paid', fadingOut: false },
    ],
  ])('%s', async (_, responses, action, expected) => {
    const { store, waitUntilLoaded } = await renderDashboard(role('postpaid'));
    mockApi({});
    act(refreshDashboard);
    await waitUntilLoaded();
    expect(store.getState().alert).toMatchObject({ messageLabel: NOT_UPDATED, fadingOut: false });
    mockApi(responses);
    act(action);
    await act(async () => store.dispatch(AppActions.changeNetworkStatus(true)));
    expect(store.getState().alert).toMatchObject(expected);
  });

  test('dates the old data correctly in a view that the host opens hours later', async () => {
    const { store, openView, closeView, waitUntilLoaded } = await renderDashboard(role('postpaid'));
    closeView();
    jest.setSystemTime(new Date(2027, 0, 5, 13, 42));
    mockApi({});
    const { result } = openView();
    await waitUntilLoaded();
    expect(result.current.lastUpdate).toBe('10:42');
    expect(store.getState().alert.messageLabel).toBe(NOT_UPDATED);
  });

  test('shows no error while the user has to select a line first', async () => {
    const { store, waitUntilLoaded } = await renderDashboard(role('postpaid'));
    mockApi({});
    act(() => {
      store.dispatch(IdentityActions.showSelector());
      refreshDashboard();
    });
    await waitUntilLoaded();
    expect(store.getState().dashboard.error).toBe(true);
    expect(store.getState().alert.messageLabel).toBe('');
  });
});
