import { gatewaySuccess, httpError, mockApi, NO_RESPONSE } from '../../test/mockApi';
import { signIn } from '../../test/signIn';
import { appConfig } from '../Config/appConfig';
import { createAppUser, type LegacyRole, type SignInData } from '../Customer/appUser';
import { crashService } from '../Platform/crashService';
import { hostBridge } from '../Platform/hostBridge';
import { SessionManager } from '../Services/http/sessionManager';
import { createStore } from '../Shell/createStore';
import { AuthActions } from '../Store/auth';
import { DashboardActions } from '../Store/dashboard';

const CONTENT = `get ${appConfig.dashboard}`;
const TRAY = `get ${appConfig.tray_config}`;

const visibility = { availableFor: ['silver'] };
const picture = (cardImage: string) => ({ cardImage });
const banners = { banners: [{ title: 'banner' }] };
const content = {
  dashboard: {
    discoveryTitle: 'Descoperă',
    discoveryItems: [
      {
        itemType: 'card',
        name: 'DiscoveryCard',
        eligibleUsers: {
          prepaid: { ResSub: picture('prepaid') },
          orb: { orb: [picture('cable'), banners] },
          nonquorvel: { nonquorvel: [picture('others'), banners] },
        },
      },
      {
        itemType: 'group',
        name: 'Meniu',
        listItems: [
          { title: 'second', eligibleUsers: { prepaid: { order: 2, ResSub: visibility } } },
          { title: 'first', eligibleUsers: { prepaid: { order: 1, ResSub: visibility } } },
          { title: 'business', eligibleUsers: { EBU: { order: 1, Chooser: visibility } } },
        ],
      },
      {
        itemType: 'group',
        name: 'Asistență',
        listItems: [{ title: 'help', eligibleUsers: { prepaid: ['ResSub'] } }],
      },
      { itemType: 'card', name: 'DiscoveryCard', eligibleUsers: { orb: { orb: picture('second') } } },
      { itemType: 'of another day' },
    ],
  },
  gamification: { prepaid: { title: 'game' }, orb: { title: 'club' } },
  eShop: { prepaid: { title: 'shop' }, orb: { title: 'shop' } },
  topup: { prepaid: { isNewTopUpOn: true } },
};

const cableBill = { bill: { id: '9', amountDue: { value: 42 } } };
const balance = { amountTypeId: 'sms', amountUnit: 'sms', remainingAmount: 500, totalAmount: 0 };
const gateway = {
  [CONTENT]: content,
  [TRAY]: { prepaid: {} },
  'get system/labels/': gatewaySuccess({}),
  'get system/configurations/': gatewaySuccess({}),
  'get profile/': gatewaySuccess({ billCycleDate: 5 }),
  'get subscriber/cost-control/': gatewaySuccess({ currentExtraoptions: { shortBalanceList: [balance] } }),
  'get subscriber/prepaid/balance/credit/': gatewaySuccess({ balance: 7 }),
  'get billing/invoice': gatewaySuccess({ invoiceAmount: 80 }),
  'get balance': cableBill,
};

const prepaid = { qlCustomerType: 'prepaid', subscriberType: 'CBU', qlSsoUserRole: 'ResSub' };
const postpaid = { ...prepaid, qlCustomerType: 'postpaid' };
const cable = { qlCRMRole: 'FixedContractOwner', subscriberType: 'orb', qlCustomerType: 'postpaid' };

beforeEach(() => jest.useFakeTimers());
const waitForResponses = () => jest.advanceTimersByTimeAsync(10);

function createSignedInStore(legacyRole?: LegacyRole, changes: Partial<SignInData> = {}) {
  const tokens = { accessToken: 'a', refreshToken: 'r', isSeamless: false };
  const user = createAppUser({ ...tokens, webUser: {}, legacyUser: {}, legacyRole, ...changes });
  const store = createStore();
  const data = { user, userData: user.legacyRole ?? {} };
  return { store, data };
}

async function load(legacyRole?: LegacyRole) {
  const { store, data } = createSignedInStore(legacyRole);
  store.dispatch(DashboardActions.loadDashboardRequest(data));
  await waitForResponses();
  return store.getState().dashboard;
}

interface Shown {
  images?: object;
  extraInfo?: { image: string };
  subItems?: { extraInfo: { title: string } }[];
}

/** Returns the banners, the images of cards and the titles of list items, in their order. */
const getShownItems = (dashboardConfig: string | null) =>
  JSON.parse(`${dashboardConfig}`).discoveryItems.map((item: Shown | null) => {
    if (!item) return null;
    const { images, extraInfo, subItems } = item;
    return images ? 'banners' : (subItems?.map((entry) => entry.extraInfo.title) ?? extraInfo?.image);
  });

test.each([
  ['a prepaid customer', prepaid, ['prepaid', ['first', 'second'], ['help'], undefined, null]],
  // The menu has no items for them, so they see all.
  ['a cable customer', cable, ['banners', 'cable', ['second', 'first', 'business'], [], 'second', null]],
  // The menu has no items for them either. They see a card instead of it.
  ['a non-customer', undefined, ['banners', 'others', ['help'], undefined, null]],
])('shows the content for %s', async (_, role, expected) => {
  mockApi(gateway);
  const { dashboardConfig, trayConfig } = await load(role);
  expect(getShownItems(dashboardConfig)).toEqual(expected);
  expect(trayConfig).toEqual({ prepaid: {} });
});

const completed = [{ ...balance, totalAmount: 500, hideTotal: true }];
const completedCostControl = { currentExtraoptions: { shortBalanceList: completed } };
const loadedState = { error: false, profile: { billCycleDate: 5 } };

test.each([
  ['all data', prepaid, {}, { ...loadedState, costControl: completedCostControl }],
  [
    'no consumption',
    prepaid,
    { 'get subscriber/cost-control/': { transactionStatus: 0 } },
    { ...loadedState, costControl: '' },
  ],
  ['no consumption for a cable customer', cable, {}, { ...loadedState, costControl: null }],
  ['only the content for a non-customer', undefined, {}, { error: null, profile: null, costControl: null }],
  [
    'the content after an error',
    prepaid,
    { 'get subscriber/cost-control/': httpError(500, {}) },
    { error: true, dashboardConfig: expect.any(String) },
  ],
])('loads the dashboard: %s', async (_, role, changes, expected) => {
  mockApi({ ...gateway, ...changes });
  expect(await load(role)).toMatchObject(expected);
});

const optionalCalls = { [CONTENT]: 'dashboardConfig', [TRAY]: 'trayConfig', 'get profile/': 'profile' };
const faults = { fails: httpError(500, {}), 'is a web page': '<!doctype html>', 'gets no response': NO_RESPONSE };
test.each(
  Object.entries(optionalCalls).flatMap(([call, field]) =>
    Object.entries(faults).map(([fault, response]) => [field, fault, call, response] as const),
  ),
)('loads everything else if the %s %s', async (field, _, call, response) => {
  jest.spyOn(console, 'error').mockImplementation();
  mockApi({ ...gateway, [call]: response });
  const { costControl, error, ...fields } = await load(prepaid);
  expect([costControl, error]).toEqual([completedCostControl, false]);
  expect(Object.values(optionalCalls).filter((name) => fields[name as keyof typeof fields] === null)).toEqual([field]);
});

test('shows errors after 20 s, and still accepts later responses', async () => {
  const respondLate = (response: object) => new Promise((resolve) => setTimeout(resolve, 25_000, response));
  const calls = ['get subscriber/cost-control/', 'get billing/invoice', CONTENT] as const;
  mockApi({ ...gateway, ...Object.fromEntries(calls.map((call) => [call, respondLate(gateway[call])])) });
  const { store, data } = createSignedInStore(postpaid);
  store.dispatch(DashboardActions.loadDashboardRequest(data));
  store.dispatch(DashboardActions.getPaymentRequest(data));
  const getStateAfter = async (milliseconds: number) => {
    await jest.advanceTimersByTimeAsync(milliseconds);
    const { error, paymentError, contentError, costControl, payment, dashboardConfig } = store.getState().dashboard;
    return [error, paymentError, contentError, ...[costControl, payment, dashboardConfig].map(Boolean)];
  };
  expect(await getStateAfter(19_990)).toEqual([null, null, null, false, false, false]);
  expect(await getStateAfter(20)).toEqual([true, true, true, false, false, false]);
  expect(await getStateAfter(5000)).toEqual([false, false, false, true, true, true]);
});

test('ignores errors after the session has ended', async () => {
  mockApi({
    ...gateway,
    [CONTENT]: NO_RESPONSE,
    'get subscriber/cost-control/': NO_RESPONSE,
    'get billing/invoice': NO_RESPONSE,
  });
  const { store, data } = createSignedInStore(postpaid);
  store.dispatch(DashboardActions.loadDashboardRequest(data));
  store.dispatch(DashboardActions.getPaymentRequest(data));
  store.dispatch(AuthActions.userLogoutSuccess());
  await jest.advanceTimersByTimeAsync(25_000);
  expect(store.getState().dashboard).toMatchObject({ loading: null, contentError: null, paymentError: null });
});

describe('the host', () => {
  beforeEach(() => jest.clearAllMocks());

  test('receives the profile; if this fails, the dashboard still loads', async () => {
    jest.mocked(hostBridge.setUserProfile).mockImplementationOnce(() => {
      throw new Error('The host application has no HostBridge.setUserProfile.');
    });
    jest.spyOn(console, 'error').mockImplementation();
    mockApi(gateway);
    expect(await load(prepaid)).toMatchObject(loadedState);
    expect(hostBridge.setUserProfile).toHaveBeenCalledWith('{"billCycleDate":5}');
  });

  test('receives nothing if there is no profile', async () => {
    mockApi({ ...gateway, 'get profile/': { transactionStatus: 0 } });
    expect(await load(prepaid)).toMatchObject({ error: false, profile: null });
    expect(hostBridge.setUserProfile).not.toHaveBeenCalled();
  });
});

test.each([
  ['not an error from the back end', { transactionStatus: 1 }, 0],
  ['an invalid invoice', gatewaySuccess({ invoiceAmount: {} }), 1],
])('reports errors in the app: %s', async (_, invoice, reportCount) => {
  jest.clearAllMocks();
  jest.spyOn(console, 'error').mockImplementation();
  mockApi({ ...gateway, 'get billing/invoice': invoice });
  const { store, data } = createSignedInStore(postpaid);
  store.dispatch(DashboardActions.getPaymentRequest(data));
  await waitForResponses();
  expect(crashService.recordError).toHaveBeenCalledTimes(reportCount);
});

const CREDIT = 'get subscriber/prepaid/balance/credit/';
const companyPays = { ...postpaid, subscriberType: 'EBU', qlCRMRole: 'SubUser' };
const noAmount = gatewaySuccess({ invoiceAmount: null });

test.each([
  ['the credit', prepaid, {}, { balance: 7 }],
  ['the invoice', postpaid, {}, { invoiceAmount: 80 }],
  ['the balance of a cable customer', cable, {}, cableBill],
  ['an error if the request is rejected', prepaid, { [CREDIT]: { transactionStatus: 1 } }, null],
  ['an error if the credit is unknown', prepaid, { [CREDIT]: gatewaySuccess({ balance: '' }) }, null],
  ['an error if the amount is unknown', postpaid, { 'get billing/invoice': noAmount }, null],
  ['an invoice without an amount if the company pays', companyPays, { 'get billing/invoice': noAmount }, {}],
  ['an error if a cable bill has no amount', cable, { 'get balance': { bill: { id: '9' } } }, null],
])('shows in the payment tile: %s', async (_, role, changes, payment) => {
  jest.spyOn(console, 'error').mockImplementation();
  mockApi({ ...gateway, ...changes });
  const { store, data } = createSignedInStore(role);
  store.dispatch(DashboardActions.getPaymentRequest(data));
  await waitForResponses();
  expect(store.getState().dashboard).toMatchObject({ payment, paymentError: payment === null });
});

describe('at startup with a stored user', () => {
  const COST = 'get subscriber/cost-control/';
  const INVOICE = 'get billing/invoice';
  const line = { ...postpaid, qlPhoneNumber: '40700100104' };

  /** Runs `prepare` before the dashboard loads. Returns the loaded data, and how many requests were sent for it. */
  async function loadAfterStartup(prepare: (store: ReturnType<typeof createStore>) => void, changes = {}) {
    const calls = mockApi({ ...gateway, 'get userinfo/': { webUser: {}, legacyUser: {} }, ...changes });
    const { store, data } = createSignedInStore(line);
    signIn(data.user);
    store.dispatch(AuthActions.login({ id: data.user, updateFlag: true }));
    await waitForResponses();
    prepare(store);
    await waitForResponses();
    const user = store.getState().auth.user ?? data.user;
    const currentData = { user, userData: user.legacyRole ?? {} };
    store.dispatch(DashboardActions.loadDashboardRequest(currentData));
    store.dispatch(DashboardActions.getPaymentRequest(currentData));
    await waitForResponses();
    const { costControl, payment } = store.getState().dashboard;
    const requestCounts = [COST, INVOICE].map((name) => calls.filter(({ call }) => call === name).length);
    return { requestCounts, costControl, payment };
  }
  const selectLine = (legacyRole: LegacyRole) => (store: ReturnType<typeof createStore>) => {
    const user = createAppUser({ accessToken: 'a', refreshToken: 'r', isSeamless: false, legacyRole });
    store.dispatch(AuthActions.selectedIdentitySuccess({ user, selected: [], isAssociating: false }));
  };

  test.each<[string, (store: ReturnType<typeof createStore>) => void, [number, number]]>([
    ['requests the data once, during the sign-in', () => {}, [1, 1]],
    ['requests the data again for another line', selectLine({ ...line, qlPhoneNumber: '40700100105' }), [2, 2]],
    ['requests the data again for the next user', () => SessionManager.forgetSession(), [2, 2]],
    ['requests the data again if the first response is too old', () => jest.setSystemTime(Date.now() + 31_000), [2, 2]],
  ])('%s', async (_, prepare, requestCounts) => {
    expect(await loadAfterStartup(prepare)).toEqual({
      requestCounts,
      costControl: completedCostControl,
      payment: { invoiceAmount: 80 },
    });
  });

  test('repeats a request that got no response', async () => {
    expect(await loadAfterStartup(() => {}, { [COST]: undefined })).toMatchObject({ requestCounts: [2, 1] });
  });
});
