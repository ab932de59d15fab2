import { waitFor } from '@testing-library/react-native';
import { httpError, mockApi, NO_RESPONSE, primeSuccess } from '../../test/mockApi';
import { createAppUser, type WebUser } from '../Customer/appUser';
import { getCustomerType } from '../Customer/kinds';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { hostBridge } from '../Platform/hostBridge';
import { initializeApi } from '../Services/http/clients';
import { SessionManager } from '../Services/http/sessionManager';
import { createStore } from '../Shell/createStore';
import { AppActions } from '../Store/app';
import { AuthActions } from '../Store/auth';
import { DashboardActions } from '../Store/dashboard';
import { store } from '../Store/store';

const tokens = { accessToken: 'a1', refreshToken: 'r1' };
const webUser = { username: 'ana', contact_id: 'C-1', email_verified: true, phone_number: '40700100101' };
const roles = [
  { entityId: '1', entityClass: 'Subscriber', subscriber: { serialNumber: '1', primResourceTp: 'TV' } },
  { entityId: '2', entityClass: 'BAN', ban: { crmBanFaId: '2' } },
];
const service = {
  'post obtaintoken/': { ...tokens, msisdn: btoa('40700100106') },
  'get userinfo/': { webUser: { ...webUser, phone_number_verified: true }, legacyUser: { qlContactID: 'C-1' } },
  'get contact-roles': roles,
  'get seamless/40700100106': {
    seamlessHeaders: { qlPhoneNumber: '0700100106', qlSsoUsername: '40700100106', qlCustomerType: 'postpaid' },
    webUserSeamless: { given_name: 'Cristina' },
    subscriberHierarchy: { subscriber: { isHybrid: false }, ban: { crmBanFaId: '44' } },
  },
  'post refresh/sca': { accessToken: 'a2', refreshToken: 'r2' },
  'post logout/sca': {},
  'post /oidc/api/user/seamlessLoginSso': primeSuccess({ access_token: 'prime' }),
};
const withUser = (user: WebUser) => ({ 'get userinfo/': { webUser: user, legacyUser: {} } });

async function signIn(request: Parameters<typeof AuthActions.login>[0], changes: object = {}, store = createStore()) {
  const calls = mockApi({ ...service, ...changes });
  store.dispatch(AuthActions.login(request));
  await waitFor(() => expect(store.getState()).toMatchObject({ app: { hideSplash: true }, auth: { loading: false } }));
  return { store, calls, auth: store.getState().auth };
}

beforeEach(() => jest.spyOn(console, 'error').mockImplementation());

test.each<[string, object, object]>([
  ['customer', {}, { isLoggedIn: true, user: { ...tokens, contactRoles: [roles[1]], webUser: { username: 'ana' } } }],
  [
    'unconfirmed e-mail address',
    withUser({ ...webUser, email_verified: false }),
    { isLoggedIn: false, isVerified: false },
  ],
  ['unconfirmed mobile number', withUser(webUser), { isLoggedIn: false, isVerified: false, user: tokens }],
  [
    'unconfirmed number without the country code',
    withUser({ ...webUser, phone_number: '0700100101' }),
    { isLoggedIn: true },
  ],
  ['not a customer', withUser({ email_verified: true }), { isLoggedIn: true, user: { contactRoles: undefined } }],
  [
    'incomplete profile',
    { 'get userinfo/': { webUser: { email_verified: true, selected_entity_class: null }, legacyUser: null } },
    { isLoggedIn: true, user: { legacyUser: undefined } },
  ],
  [
    'invalid entity',
    { 'get contact-roles': [null, { entityId: '9' }] },
    { user: { contactRoles: [{ entityId: '9' }] } },
  ],
  ['no entities', { 'get contact-roles': '' }, { isLoggedIn: true, user: { contactRoles: [] } }],
  ['used token id', { 'post obtaintoken/': httpError(401, {}) }, { isLoggedIn: false, user: null, error: 'error' }],
  ['error response', { 'get userinfo/': { transactionStatus: 1 } }, { isLoggedIn: false, user: null, error: 'error' }],
])('signs in with a password: %s', async (_, changes, expected) => {
  const { auth } = await signIn({ id: 'once' }, changes);
  expect(auth).toMatchObject(expected);
  expect(SessionManager.TOKEN_SESSSION).toBe(auth.user?.accessToken);
});

test('loads the profile of the phone number for a sign-in without a password, and sends it to the host', async () => {
  const { store, auth, calls } = await signIn({ id: 'once', isSeamless: true });
  expect(auth.user).toMatchObject({
    isSeamless: true,
    legacyRole: { qlPhoneNumber: '40700100106', customerType: 'postpaid', qlOdsBan: '44' },
    webUser: { phone_number: '40700100106' },
    webUserSeamless: { given_name: 'Cristina' },
  });
  expect(getCustomerType(auth.user ?? createAppUser({ ...tokens, isSeamless: true }))).toBe('postpaid');
  const sentUserInfo = JSON.parse(String(jest.mocked(hostBridge.setUserInfo).mock.lastCall));
  expect(sentUserInfo).toMatchObject({
    ...service['post obtaintoken/'],
    subscriberHierarchy: { ban: { crmBanFaId: '44' } },
  });
  await waitFor(() => expect(store.getState().session.accessToken).toBe('prime'));
  expect(calls).toContainEqual(expect.objectContaining({ body: { token: 'a1', msisdn: '40700100106' } }));
});

describe('at startup with a stored user', () => {
  const legacyRole = { qlPhoneNumber: '40700100111', qlCustomerType: 'postpaid' };
  const stored = createAppUser({ accessToken: 'a0', refreshToken: 'r0', isSeamless: false, webUser, legacyRole });

  async function signInStoredUser(changes: object = {}, userData = stored) {
    const store = createStore();
    store.dispatch(AuthActions.loginSuccess({ userData }, { id: '' }, true));
    initializeApi();
    const { isSeamless } = userData;
    const id = { accessToken: 'a0', refreshToken: 'r0' };
    return signIn({ id, isSeamless, msisdn: '40700100106', updateFlag: true }, changes, store);
  }

  test('keeps the selected line, updates the account, and requires no confirmation', async () => {
    const ancestors = { ban: { crmBanFaId: '44' } };
    const legacyUser = { qlContactID: 'C-7', qlSsoEmail: 'deleted@example.com', qlFixedBan: '93', qlOdsSsn: '' };
    const changes = {
      'get userinfo/': { webUser: { given_name: 'Ana', contact_id: 'C-7' }, legacyUser: { qlContactID: 'C-7' } },
      'get contact-roles': [{ entityId: '4', entityClass: 'BAN', ban: { crmBanFaId: '44', crmBanObjid: '94' } }],
    };
    const { auth } = await signInStoredUser(changes, { ...stored, ancestors, legacyUser });
    expect(auth).toMatchObject({
      isLoggedIn: true,
      user: {
        accessToken: 'a0',
        legacyRole,
        ancestors,
        webUser: { given_name: 'Ana' },
      },
    });
    expect(auth.user?.legacyUser).toEqual({ qlContactID: 'C-7', qlFixedBan: '94', qlOdsSsn: '' });
  });

  test('shows no line while the service acts for another one', async () => {
    const [own, other] = ['S-1', 'S-2'].map((selected_entity_id) => ({ ...webUser, selected_entity_id }));
    const response = { webUser: other, legacyRole: { qlPhoneNumber: '40700100112' } };
    const { auth } = await signInStoredUser({ 'get userinfo/': response }, { ...stored, webUser: own });
    expect(auth).toMatchObject({ isLoggedIn: true, user: { webUser: other, legacyRole: undefined } });
  });

  test.each<[string, unknown]>([
    ['no connection', undefined],
    ...[400, 403, 429, 500, 503].map((status): [string, unknown] => [`status ${status}`, httpError(status, {})]),
    ['an error with status 200', { transactionStatus: 2, transactionFault: { faultCode: 'EC02406' } }],
    ['a web page', '<!doctype html>'],
    ['an empty body', ''],
  ])('uses the stored user after %s', async (_, response) => {
    const { auth } = await signInStoredUser({ 'get userinfo/': response });
    expect(auth).toMatchObject({ isLoggedIn: true, user: stored });
  });

  test('opens the app after 20 seconds without a response', async () => {
    jest.useFakeTimers();
    mockApi({ 'get userinfo/': NO_RESPONSE });
    const store = createStore();
    store.dispatch(AuthActions.loginSuccess({ userData: stored }, { id: '' }, true));
    store.dispatch(AuthActions.login({ id: tokens, updateFlag: true }));
    await jest.advanceTimersByTimeAsync(20_000);
    expect(store.getState()).toMatchObject({ app: { hideSplash: true }, auth: { isLoggedIn: true } });
  });

  test('loads the current contract of a user without a password', async () => {
    const { auth } = await signInStoredUser({}, createAppUser({ ...stored, isSeamless: true, legacyRole }));
    expect(auth.user?.legacyRole).toMatchObject({ qlPhoneNumber: '40700100106', qlOdsBan: '44' });
  });

  test.each([
    ['the connection is back', () => AppActions.changeNetworkStatus(true)],
    ['the dashboard is refreshed', () => DashboardActions.loadDashboardRequest({ user: stored, userData: legacyRole })],
  ])('repeats the sign-in after a missing response when %s', async (_, createTrigger) => {
    jest.mocked(hostBridge.setUserInfo).mockClear();
    const { store, auth } = await signInStoredUser({ 'get userinfo/': undefined });
    expect(hostBridge.setUserInfo).not.toHaveBeenCalled();
    mockApi({ ...service, 'get userinfo/': { webUser, legacyUser: undefined } });
    store.dispatch(createTrigger());
    await waitFor(() => expect(hostBridge.setUserInfo).toHaveBeenCalledTimes(1));
    expect(store.getState().auth.user?.webUser).toBe(auth.user?.webUser);
  });

  test('keeps a line that is selected in the meantime', async () => {
    const selectedUser = { ...stored, legacyRole: { qlPhoneNumber: '40700100112' } };
    const pendingSignIn = signInStoredUser();
    store.dispatch(AuthActions.selectedIdentitySuccess({ user: selectedUser, selected: [], isAssociating: false }));
    expect((await pendingSignIn).auth.user?.legacyRole).toMatchObject(selectedUser.legacyRole);
  });

  test('signs the user out if the tokens are rejected', async () => {
    const dispatch = jest.fn();
    const navigator = { dispatch, getRootState: () => ({ routes: [{ name: 'DashboardScreen' }] }) };
    rootNavigationService.setTopLevelNavigator(navigator as never);
    const { auth } = await signInStoredUser({
      'get userinfo/': httpError(401, {}),
      'post refresh/sca': httpError(400, {}),
    });
    expect(auth).toMatchObject({ isLoggedIn: false, user: null });
    expect(SessionManager.TOKEN_SESSSION).toBeUndefined();
    expect(JSON.stringify(dispatch.mock.calls)).toContain('LandingScreen');
  });
});

test.each<[string, object, object, string[]]>([
  [
    'renews the tokens and sends it again',
    tokens,
    { accessToken: 'a2', refreshToken: 'r2' },
    ['post refresh/sca', 'get x'],
  ],
  ['does nothing if there is no session', { accessToken: '', refreshToken: '' }, {}, []],
])('after a web page’s request was rejected, %s', async (_, storedTokens, expected, expectedCalls) => {
  const store = createStore();
  const userData = createAppUser({ accessToken: '', refreshToken: '', isSeamless: false, ...storedTokens });
  store.dispatch(AuthActions.loginSuccess({ userData }, { id: '' }, true));
  initializeApi();
  const calls = mockApi({ ...service, 'get x': {} });
  store.dispatch(AuthActions.refreshTokenAttempt({ method: 'get', url: 'x' }));
  await waitFor(() => expect(calls.map(({ call }) => call)).toEqual(expectedCalls));
  await waitFor(() =>
    expect(store.getState().auth).toMatchObject({ loading: false, isLoggedIn: true, user: expected }),
  );
});

test('signs non-customers in to the prime back end at once', async () => {
  const { store } = await signIn({ id: 'once' }, withUser({ email_verified: true, phone_number: '0700100107' }));
  await waitFor(() => expect(store.getState().session.accessToken).toBe('prime'));
});

test('replaces the prime tokens when another line is selected', async () => {
  const { store } = await signIn({ id: 'once' });
  const user = createAppUser({ ...tokens, isSeamless: false, legacyRole: { qlPhoneNumber: '40700100111' } });
  const selectLine = () =>
    store.dispatch(AuthActions.selectedIdentitySuccess({ user, selected: [], isAssociating: false }));
  selectLine();
  await waitFor(() => expect(store.getState().session.accessToken).toBe('prime'));
  mockApi({ ...service, 'post /oidc/api/user/seamlessLoginSso': httpError(500, {}) });
  selectLine();
  expect(store.getState().session.accessToken).toBeNull();
  await waitFor(() => expect(store.getState().session).toMatchObject({ loading: false, accessToken: null }));
});
