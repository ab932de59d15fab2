import { waitFor } from '@testing-library/react-native';
import { persistStore } from 'redux-persist';
import type { SignInData } from '../Customer/appUser';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { type HostEvents, onHostEvent } from '../Platform/hostEvents';
import { createStore } from '../Shell/createStore';
import { AuthActions } from '../Store/auth';
import { DashboardActions } from '../Store/dashboard';
import { DeepLinkActions, DeepLinkSelectors } from '../Store/deeplink';
import { FlexLandingActions } from '../Store/flexLanding';
import { NavigationActions } from '../Store/navigation';

/** Calls to the host and opened routes, in their order. */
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

function startApp(userData?: SignInData) {
  const store = createStore();
  const listeners = jest.mocked(onHostEvent).mock.calls.filter(([event]) => event === 'deepLinking');
  const [, listener] = listeners.at(-1) as [string, (link: object) => void];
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
  const signIn = (userData: SignInData) => store.dispatch(AuthActions.loginSuccess({ userData }, { id: '' }, true));
  if (userData) signIn(userData);
  const send = (deeplinkurl?: string) => listener({ deeplinkurl } as HostEvents['deepLinking']);
  return { store, attach, signIn, send, getStoredLink: () => DeepLinkSelectors.selectDeepLink(store.getState()) };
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
])('opens the target of %s', (page, user, expected) => {
  const { attach, send } = startApp(user);
  attach('DashboardScreen');
  send(site + page);
  expect(steps()).toEqual(expected);
});

test('stores a link for signed-out users until they sign in', () => {
  const { attach, send, getStoredLink } = startApp();
  attach('LandingScreen');
  send(`${site}roaming`);
  expect(steps()).toEqual([['SSOScreen', { url: expect.stringMatching(/\/scaLogin$/), isSeamless: false }]]);
  expect(getStoredLink()).toBe(`${site}roaming`);
  send();
  expect(steps()).toEqual([]);
  expect(getStoredLink()).toBeNull();
});

test('stores a link that arrives during startup', () => {
  const { attach, send, getStoredLink } = startApp(prepaid);
  send(`${site}roaming`);
  expect(getStoredLink()).toBeNull();
  attach('WelcomeScreen');
  expect(steps()).toEqual([]);
  expect(getStoredLink()).toBe(`${site}roaming`);
});

type Step = (app: ReturnType<typeof startApp>) => void;
const launch: Step = ({ store }) => store.dispatch(DeepLinkActions.setInitialDeepLink(`${site}roaming`));
const link =
  (page: string): Step =>
  ({ send }) =>
    send(site + page);
const reach =
  (route: string): Step =>
  ({ attach }) =>
    attach(route);
const signIn: Step = (app) => app.signIn(prepaid);
const logOut: Step = ({ store }) => store.dispatch(AuthActions.userLogoutSuccess());
const showContent: Step = ({ store }) =>
  store.dispatch(DashboardActions.saveDiscovery({ dashboardConfig: '{}', trayConfig: {} }));

const closeView: Step = ({ store }) => store.dispatch(NavigationActions.setCurrentRoute(null));
const closeApp: Step = ({ store }) =>
  store.dispatch(FlexLandingActions.getQuoFlexLandingSuccess({ showScaErrorBanner: true }));

const SIGN_IN = ['SSOScreen', expect.anything()];
const ROAMING = ['RoamingScreen', expect.anything()];
const NUMBER = ['ChangeYourNumberScreen'];

test.each<[string, [step: Step, opened?: unknown[]][]]>([
  [
    'for signed-out users, even if they first close the sign-in page',
    [
      [launch],
      [reach('WelcomeScreen')],
      [reach('LandingScreen'), SIGN_IN],
      [reach('SSOScreen')],
      [reach('LandingScreen')],
      [signIn],
      [reach('DashboardScreen')],
      [showContent, ROAMING],
      [showContent],
    ],
  ],
  [
    'for signed-in users at a start',
    [[signIn], [launch], [reach('WelcomeScreen')], [reach('DashboardScreen')], [showContent, ROAMING], [showContent]],
  ],
  [
    'for signed-out users who receive a newer link',
    [
      [reach('LandingScreen')],
      [link('roaming'), SIGN_IN],
      [link('change-number-rn'), SIGN_IN],
      [signIn],
      [reach('DashboardScreen')],
      [showContent, NUMBER],
    ],
  ],
  [
    'for signed-in users who receive a newer link before the dashboard has loaded',
    [
      [signIn],
      [launch],
      [reach('WelcomeScreen')],
      [reach('DashboardScreen')],
      [link('change-number-rn'), NUMBER],
      [showContent],
    ],
  ],
  [
    'for users who log out before the dashboard has loaded',
    [
      [signIn],
      [launch],
      [reach('WelcomeScreen')],
      [reach('DashboardScreen')],
      [logOut],
      [reach('LandingScreen')],
      [signIn],
      [showContent, ROAMING],
    ],
  ],
  [
    'after the host has closed and opened the app’s view',
    [
      [signIn],
      [reach('DashboardScreen')],
      [showContent],
      [closeView],
      [link('roaming')],
      [reach('WelcomeScreen')],
      [reach('DashboardScreen'), ROAMING],
    ],
  ],
  [
    'after the user has left the screen of an app that the operator has closed',
    [
      [signIn],
      [closeApp],
      [reach('ScaErrorScreen')],
      [link('roaming')],
      [reach('DashboardScreen')],
      [showContent, ROAMING],
    ],
  ],
])('opens a link once, at the right time: %s', (_, story) => {
  const app = startApp();
  const opened = story.map(([step]) => {
    step(app);
    return steps();
  });
  expect(opened).toEqual(story.map(([, place]) => (place ? [place] : [])));
});

test('opens the sign-in page for a stored link at the next start', async () => {
  const previous = startApp();
  const memory = persistStore(previous.store);
  await waitFor(() => expect(memory.getState().bootstrapped).toBe(true));
  previous.attach('LandingScreen');
  previous.send(`${site}roaming`);
  await memory.flush();
  steps();

  const { store, attach } = startApp();
  const restored = persistStore(store);
  await waitFor(() => expect(restored.getState().bootstrapped).toBe(true));
  attach('WelcomeScreen');
  attach('LandingScreen');
  expect(steps()).toEqual([SIGN_IN]);
});
