import type { SignInData } from '../Customer/appUser';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { type HostEvents, onHostEvent } from '../Platform/hostEvents';
import { createStore } from '../Shell/createStore';
import { AuthActions } from '../Store/auth';
import { DeepLinkSelectors } from '../Store/deeplink';
import { NavigationActions } from '../Store/navigation';

/** What links led to, in order: calls of the host and routes. */
const mockSteps: unknown[][] = [];
const steps = () => mockSteps.splice(0);

jest.mock('../Platform/hostEvents', () => ({ onHostEvent: jest.fn() }));
jest.mock('../Platform/hostBridge', () => ({
  hostBridge: new Proxy(
    {},
    {
      get:
        (_, name) =>
        (...args: unknown[]) =>
          mockSteps.push([name, ...args]),
    },
  ),
}));

const tokens = { accessToken: 'a', refreshToken: 'r' };
const customer = (customerType: string, isSeamless = false): SignInData => ({
  ...tokens,
  isSeamless,
  legacyUser: { qlContactID: '1' },
  legacyRole: { customerType, qlCustomerType: customerType },
});
const prepaid = customer('prepaid');
const postpaid = customer('postpaid');
const business = { ...customer('nonquorvel'), legacyRole: { qlCustomerType: 'nonquorvel', qlEBUMigrated: true } };

function start(userData?: SignInData) {
  const store = createStore();
  const [, listener] = jest.mocked(onHostEvent).mock.lastCall as [string, (link: object) => void];
  const navigator = {
    getCurrentRoute: () => ({ name: 'DashboardScreen' }),
    dispatch: ({ payload: { name, params } }: { payload: { name: string; params?: object } }) =>
      mockSteps.push(params ? [name, params] : [name]),
  };
  const attach = (route: string) => {
    rootNavigationService.setTopLevelNavigator(navigator as never);
    store.dispatch(NavigationActions.storeNav(null));
    store.dispatch(NavigationActions.setCurrentRoute(route));
  };
  if (userData) store.dispatch(AuthActions.loginSuccess({ userData }, { id: '' }, true));
  const send = (deeplinkurl?: string) => listener({ deeplinkurl } as HostEvents['deepLinking']);
  return { store, attach, send, stored: () => DeepLinkSelectors.selectDeepLink(store.getState()) };
}

const site = 'https://localhost/new-kivo/';
test.each([
  ['showOffer?id=7', postpaid, [['showOffer', '7']]],
  ['showOffer?id=', postpaid, [['showOffer', '']]],
  ['own-recharge', prepaid, [['goToOwnRecharge']]],
  ['recharge', postpaid, [['navigateToTopUp']]],
  ['loyalty', prepaid, [['showLoyalty']]],
  ['roaming-travelling/de', business, [['RoamingScreen', { deeplink: `${site}roaming-travelling/de` }]]],
  ['change-number-rn', prepaid, [['ChangeYourNumberScreen']]],
  ['topUpHistoryTab', prepaid, [['TopUpDashboardScreen']]],
  ['topUpHistoryTab', postpaid, [['DashboardScreen']]],
  ['quo-flex', postpaid, [['QuoFlexListScreen']]],
  ['quo-flex', { ...tokens, isSeamless: false }, [['QuoFlexListScreen']]],
  ['quo-flex', business, [['DashboardScreen']]],
  ['new-loyalty', customer('postpaid', true), [['DashboardScreen']]],
  ['payment?then=/new-kivo/call-details', postpaid, [['getPayBillOption'], ['showCallDetails']]],
  ['nothing-of-ours', postpaid, []],
])('a link to %s', (page, user, expected) => {
  const { attach, send } = start(user);
  attach('DashboardScreen');
  send(site + page);
  expect(steps()).toEqual(expected);
});

test('a link of somebody signed out waits for the sign-in', () => {
  const { attach, send, stored } = start();
  attach('LandingScreen');
  send(`${site}roaming`);
  expect(steps()).toEqual([['SSOScreen', { url: expect.stringMatching(/\/scaLogin$/), isSeamless: false }]]);
  expect(stored()).toBe(`${site}roaming`);
  send();
  expect(steps()).toEqual([]);
  expect(stored()).toBeNull();
});

test('a link that comes during the start waits for the first screen', () => {
  const { attach, send, stored } = start(prepaid);
  send(`${site}roaming`);
  expect(stored()).toBeNull();
  attach('WelcomeScreen');
  expect(steps()).toEqual([]);
  expect(stored()).toBe(`${site}roaming`);
});
