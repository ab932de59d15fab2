import { waitFor } from '@testing-library/react-native';
import { persistStore } from 'redux-persist';
import { mockNavigator } from '../../test/mockNavigator';
import type { SignInData } from '../Customer/appUser';
import { type HostEvents, onHostEvent } from '../Platform/hostEvents';
import { createStore } from '../Shell/createStore';
import { AuthActions } from '../Store/auth';
import { CartActions } from '../Store/cart';
import { DashboardActions } from '../Store/dashboard';
import { DeepLinkActions, DeepLinkSelectors } from '../Store/deeplink';
import { FlexLandingActions } from '../Store/flexLanding';
import { NavigationActions } from '../Store/navigation';

/** Calls to the host and opened routes, in their order. */
const mockSteps: unknown[][] = [];
const steps = () => mockSteps.splice(0);

jest.unmock('../Shell/createStore'); // start without a screen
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
  const showRoute = (route: string) => {
    mockNavigator(
      (...route) => mockSteps.push(route),
      () => 'DashboardScreen',
    );
    store.dispatch(NavigationActions.setCurrentRoute(route));
  };
  const signIn = (userData: SignInData) => store.dispatch(AuthActions.loginSuccess({ userData }, { id: '' }, true));
  if (userData) signIn(userData);
  const sendLink = (deeplinkurl?: string) => listener({ deeplinkurl } as HostEvents['deepLinking']);
  return {
    store,
    showRoute,
    signIn,
    sendLink,
    getStoredLink: () => DeepLinkSelectors.selectDeepLink(store.getState()),
  };
}

const site = 'https://localhost/new-kivo/';
test.each([
  ['showOffer?id=7', postpaid, [['showOffer', '7']]],
  ['showOffer?id=', postpaid, [['showOffer', '']]],
  ['showOffer?id=7&utm_source=mail&fbclid=IwAR0&gclid=Cj0', postpaid, [['showOffer', '7']]],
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
  const { showRoute, sendLink } = startApp(user);
  showRoute('DashboardScreen');
  sendLink(site + page);
  expect(steps()).toEqual(expected);
});

test('stores a link for signed-out users until they sign in', () => {
  const { showRoute, sendLink, getStoredLink } = startApp();
  showRoute('LandingScreen');
  sendLink(`${site}roaming`);
  expect(steps()).toEqual([['SSOScreen', { url: expect.stringMatching(/\/scaLogin$/), isSeamless: false }]]);
  expect(getStoredLink()).toBe(`${site}roaming`);
  sendLink();
  expect(steps()).toEqual([]);
  expect(getStoredLink()).toBeNull();
});

test('stores a link that arrives during startup', () => {
  const { showRoute, sendLink, getStoredLink } = startApp(prepaid);
  sendLink(`${site}roaming`);
  expect(getStoredLink()).toBeNull();
  showRoute('WelcomeScreen');
  expect(steps()).toEqual([]);
  expect(getStoredLink()).toBe(`${site}roaming`);
});

type Step = (app: ReturnType<typeof startApp>) => void;
const startFromLink: Step = ({ store }) => store.dispatch(DeepLinkActions.setInitialDeepLink(`${site}roaming`));
const receiveLink =
  (page: string): Step =>
  ({ sendLink }) =>
    sendLink(site + page);
const openRoute =
  (route: string): Step =>
  ({ showRoute }) =>
    showRoute(route);
const signIn: Step = (app) => app.signIn(prepaid);
const logOut: Step = ({ store }) => store.dispatch(AuthActions.userLogoutSuccess());
const showContent: Step = ({ store }) =>
  store.dispatch(DashboardActions.saveDiscovery({ dashboardConfig: '{}', trayConfig: {} }));

const closeView: Step = ({ store }) => store.dispatch(NavigationActions.setCurrentRoute(null));
const closeApp: Step = ({ store }) =>
  store.dispatch(FlexLandingActions.getQuoFlexLandingSuccess({ showScaErrorBanner: true }));

/** Begins or ends an order. */
const order =
  (isRunning: boolean): Step =>
  ({ store }) =>
    store.dispatch(CartActions.setCartProps('isOrdering', isRunning));

const SIGN_IN = ['SSOScreen', expect.anything()];
const ROAMING = ['RoamingScreen', expect.anything()];
const NUMBER = ['ChangeYourNumberScreen'];

test.each<[string, [step: Step, opened?: unknown[]][]]>([
  [
    'for signed-out users, even if they first close the sign-in page',
    [
      [startFromLink],
      [openRoute('WelcomeScreen')],
      [openRoute('LandingScreen'), SIGN_IN],
      [openRoute('SSOScreen')],
      [openRoute('LandingScreen')],
      [signIn],
      [openRoute('DashboardScreen')],
      [showContent, ROAMING],
      [showContent],
    ],
  ],
  [
    'for signed-out users who return to the host and open it again',
    [
      [startFromLink],
      [openRoute('LandingScreen'), SIGN_IN],
      [openRoute('LandingScreen')],
      [closeView],
      [startFromLink],
      [openRoute('LandingScreen'), SIGN_IN],
    ],
  ],
  [
    'for signed-in users at a start',
    [
      [signIn],
      [startFromLink],
      [openRoute('WelcomeScreen')],
      [openRoute('DashboardScreen')],
      [showContent, ROAMING],
      [showContent],
    ],
  ],
  [
    'for signed-out users who receive a newer link',
    [
      [openRoute('LandingScreen')],
      [receiveLink('roaming'), SIGN_IN],
      [receiveLink('change-number-rn'), SIGN_IN],
      [signIn],
      [openRoute('DashboardScreen')],
      [showContent, NUMBER],
    ],
  ],
  [
    'for signed-in users who receive a newer link before the dashboard has loaded',
    [
      [signIn],
      [startFromLink],
      [openRoute('WelcomeScreen')],
      [openRoute('DashboardScreen')],
      [receiveLink('change-number-rn'), NUMBER],
      [showContent],
    ],
  ],
  [
    'for users who log out before the dashboard has loaded',
    [
      [signIn],
      [startFromLink],
      [openRoute('WelcomeScreen')],
      [openRoute('DashboardScreen')],
      [logOut],
      [openRoute('LandingScreen')],
      [signIn],
      [showContent],
      [openRoute('DashboardScreen'), ROAMING],
    ],
  ],
  [
    'for users whose order is being sent, after its result',
    [
      [signIn],
      [openRoute('DashboardScreen')],
      [showContent],
      [openRoute('QuoFlexSummaryScreen')],
      [order(true)],
      [receiveLink('roaming')],
      [order(false)],
      [openRoute('QuoFlexPayWithNewCardScreen')],
      [receiveLink('change-number-rn')],
      [openRoute('DashboardScreen'), NUMBER],
    ],
  ],
  [
    'after the host has closed and opened the app’s view',
    [
      [signIn],
      [openRoute('DashboardScreen')],
      [showContent],
      [closeView],
      [receiveLink('roaming')],
      [openRoute('WelcomeScreen')],
      [openRoute('DashboardScreen'), ROAMING],
    ],
  ],
  [
    'after the user has left the screen of an app that the operator has closed',
    [
      [signIn],
      [closeApp],
      [openRoute('ScaErrorScreen')],
      [receiveLink('roaming')],
      [openRoute('DashboardScreen')],
      [showContent, ROAMING],
    ],
  ],
])('opens a link once, at the right time: %s', (_, story) => {
  const app = startApp();
  const opened = story.map(([step]) => {
    step(app);
    return steps();
  });
  expect(opened).toEqual(story.map(([, expectedStep]) => (expectedStep ? [expectedStep] : [])));
});

const HOUR_MS = 60 * 60_000;

test.each([
  ['an hour later', HOUR_MS, [SIGN_IN]],
  ['60 days later', 60 * 24 * HOUR_MS, []],
])('opens the sign-in page for a stored link at the next start: %s', async (_, passedMs, expected) => {
  const previous = startApp();
  const persistor = persistStore(previous.store);
  await waitFor(() => expect(persistor.getState().bootstrapped).toBe(true));
  previous.showRoute('LandingScreen');
  previous.sendLink(`${site}roaming`);
  await persistor.flush();
  steps();

  const restartedAt = Date.now() + passedMs;
  jest.spyOn(Date, 'now').mockReturnValue(restartedAt);
  const { store, showRoute } = startApp();
  const restoredPersistor = persistStore(store);
  await waitFor(() => expect(restoredPersistor.getState().bootstrapped).toBe(true));
  showRoute('WelcomeScreen');
  showRoute('LandingScreen');
  expect(steps()).toEqual(expected);
});
