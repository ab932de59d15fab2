/** @jest-environment node */
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';
import { signIn } from '../../../test/signIn';
import { enableRequests } from '../../../test/xmlHttpRequest';
import { appConfig } from '../../Config/appConfig';
import { type AppUser, createAppUser } from '../../Customer/appUser';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { hostBridge } from '../../Platform/hostBridge';
import { createStore } from '../../Shell/createStore';
import { AuthActions } from '../../Store/auth';
import { SessionActions } from '../../Store/session';
import { record } from '../../Store/tools/schema';
import { dashboardApi } from '../dashboard';
import { requestLine } from '../lineSelection';
import type { ApiError } from './apiResponse';
import { clients, initializeApi } from './clients';
import { request } from './request';
import { SessionManager } from './sessionManager';

const PRIME_SIGN_IN = 'oidc/api/user/seamlessLoginSso';
const USER_INFO = 'userinfo/?skipCache=true';
const CHOOSE_LINE = 'api/identity/selectedidentity/sca';
const NEW_LINE = '40700100111';
/** Used as a status, this leaves a request without a response. */
const NO_RESPONSE = 0;

/** The back end accepts one access token at a time, "new" by default, and records the requests. */
let backEnd: {
  requests: string[];
  bodies: Record<string, string>;
  acceptedToken: string;
  statuses: Record<string, number>;
  /** Delays the prime sign-in of the old line. */
  primeSignInDelay?: Promise<void>;
};
let server: Server;

const getToken = (headers: Record<string, unknown>) =>
  `${headers.react_cookie ?? ''}${headers.authorization ?? ''}`.replace(/^(Authorization=|Bearer )/, '');

beforeAll(async () => {
  server = createServer(async (req, res) => {
    const path = (req.url ?? '').slice(1);
    const token = getToken(req.headers);
    backEnd.requests.push(`${path} ${token}`.trim());
    let body = '';
    for await (const chunk of req) body += chunk;
    backEnd.bodies[path] = body;
    const isToken = ['refresh/sca', 'logout/sca', 'obtaintoken/', PRIME_SIGN_IN].includes(path);
    const isAuthorized = isToken || token === backEnd.acceptedToken || token.startsWith('prime');
    const status = backEnd.statuses[path] ?? (isAuthorized ? 200 : 401);
    const isSlow =
      ['refresh/sca', 'obtaintoken/', CHOOSE_LINE].includes(path) ||
      (path === PRIME_SIGN_IN && !body.includes(NEW_LINE));
    await sleep(isSlow ? 50 : 5);
    if (isSlow && path === PRIME_SIGN_IN) await backEnd.primeSignInDelay;
    const response = {
      ...(path === 'refresh/sca' && { accessToken: 'new', refreshToken: 'refresh 2' }),
      ...(path === PRIME_SIGN_IN && { errorCode: 'no_error', payload: { access_token: isSlow ? 'prime' : 'prime 2' } }),
      ...(path === 'obtaintoken/' && { accessToken: 'old', refreshToken: 'refresh 1' }),
      ...(path === CHOOSE_LINE && {
        payload: { tokens: { accessToken: 'of the new line', refreshToken: 'refresh 3' }, response: {} },
      }),
      ...(path === USER_INFO && { webUser: { email_verified: true } }),
      headers: req.headers,
    };
    if (status !== NO_RESPONSE)
      res.writeHead(status, { 'Content-Type': 'application/json' }).end(JSON.stringify(response));
  }).listen(0, '127.0.0.1');
  await new Promise((resolve) => server.once('listening', resolve));
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  enableRequests(address);
  for (const client of Object.values(clients)) client.defaults.baseURL = address;
  appConfig.auth_url = address;
});
afterAll(async () => {
  jest.spyOn(console, 'error').mockImplementation(); // a request is still pending
  server.closeAllConnections();
  await new Promise((resolve) => server.close(resolve));
  await sleep(20);
});
beforeEach(() => {
  backEnd = { requests: [], bodies: {}, acceptedToken: 'new', statuses: {} };
  Object.assign(SessionManager, { TOKEN_SESSSION: undefined, REFRESH_TOKEN_SESSION: undefined });
  jest.clearAllMocks();
});

/** Signs in a user whose access token has just expired. */
function createSignedInStore(changes: Partial<AppUser> = {}) {
  const store = createStore();
  const tokens = { accessToken: 'old', refreshToken: 'refresh 1' };
  const userData = createAppUser({
    ...tokens,
    isSeamless: false,
    webUser: { phone_number: '40700100104' },
    ...changes,
  });
  signIn(userData);
  initializeApi();
  return store;
}

/** Returns "answered", "no answer", "not sent", or the status of the error. */
const get = (kind: keyof typeof clients, url: string): Promise<string | number> =>
  request(kind, { url }, record({})).then(
    () => 'answered',
    ({ isSent, status }: ApiError) => (isSent ? (status ?? 'no answer') : 'not sent'),
  );
async function waitUntil(isTrue: () => boolean) {
  while (!isTrue()) await sleep(2);
}

test.each<[string, Record<string, number>, string | number, string[]]>([
  ['renews the tokens and sends the request again', {}, 'answered', ['a old', 'refresh/sca', 'a new', PRIME_SIGN_IN]],
  ['renews the tokens only once per request', { a: 401 }, 401, ['a old', 'refresh/sca', 'a new', PRIME_SIGN_IN]],
  ['keeps the session if the renewal fails', { 'refresh/sca': 500 }, 'not sent', ['a old', 'refresh/sca']],
  [
    'ends the session if the renewal is rejected',
    { 'refresh/sca': 401 },
    'not sent',
    ['a old', 'refresh/sca', 'logout/sca old'],
  ],
  [
    'ends the session even if the log-out is rejected too',
    { 'refresh/sca': 400, 'logout/sca': 401 },
    'not sent',
    ['a old', 'refresh/sca', 'logout/sca old'],
  ],
])('after a 401, %s', async (_, statuses, outcome, expectedRequests) => {
  backEnd.statuses = statuses;
  const store = createSignedInStore();
  expect(await get('MW', 'a')).toBe(outcome);
  await waitUntil(() => backEnd.requests.length >= expectedRequests.length);
  await sleep(60); // for requests that shouldn't be sent
  expect(backEnd.requests.sort()).toEqual(expectedRequests.sort());
  const hasEnded = expectedRequests.includes('logout/sca old');
  expect(store.getState().auth.user?.refreshToken).toBe(
    hasEnded ? undefined : 'refresh/sca' in statuses ? 'refresh 1' : 'refresh 2',
  );
  expect(hostBridge.setUserToken).toHaveBeenCalledTimes(expectedRequests.includes('a new') ? 1 : 0);
});

test('holds new and rejected requests during a renewal, and sends them afterwards', async () => {
  createSignedInStore();
  const firstRequests = [get('MW', 'a'), get('MW', 'b')];
  await waitUntil(() => backEnd.requests.includes('refresh/sca'));
  expect(await Promise.all([...firstRequests, get('MW', 'c')])).toEqual(['answered', 'answered', 'answered']);
  expect(backEnd.requests.filter((call) => /^(c|refresh)/.test(call))).toEqual(['refresh/sca', 'c new']);

  backEnd.acceptedToken = 'newer'; // the token expires again
  await get('MW', 'd');
  expect(backEnd.requests.filter((call) => call === 'refresh/sca')).toHaveLength(2);
});

test.each([
  ['', 3_600_000],
  [', and the phone’s clock was set back', -3_600_000],
])('loads data, but makes no payment, if the renewal ends long after the tap%s', async (_, change) => {
  createSignedInStore();
  const pay = request('MW', { method: 'post', url: 'payment' }, record({})).catch((error: ApiError) => error.isSent);
  const load = get('MW', 'a');
  await waitUntil(() => backEnd.requests.includes('refresh/sca'));
  const now = Date.now();
  jest.spyOn(Date, 'now').mockReturnValue(now + change);
  expect(await Promise.all([pay, load])).toEqual([false, 'answered']);
  expect(backEnd.requests).not.toContain('payment new');
});

test('renews the tokens and the prime session once for all clients', async () => {
  createSignedInStore();
  const calls = [get('MW', 'a'), get('DXL', 'b'), get('DXL_SCA_BASE', 'c'), get('primeClient', 'd')];
  expect(await Promise.all(calls)).toEqual(Array(4).fill('answered'));
  for (const renewal of ['refresh/sca', PRIME_SIGN_IN])
    expect(backEnd.requests.filter((call) => call === renewal)).toHaveLength(1);
});

test('renews the prime session once for three rejected requests', async () => {
  createSignedInStore();
  expect(await Promise.all(['a', 'b', 'c'].map((url) => get('primeClient', url)))).toEqual(Array(3).fill('answered'));
  expect(backEnd.requests.slice(3, 5)).toEqual(['refresh/sca', PRIME_SIGN_IN]);
  expect(backEnd.requests.slice(5).sort()).toEqual(['a prime', 'b prime', 'c prime']);
});

test('holds prime requests until the prime sign-in has finished', async () => {
  const store = createSignedInStore();
  store.dispatch(SessionActions.loginPrime('old', '40700100104'));
  expect(await Promise.all(['a', 'b'].map((url) => get('primeClient', url)))).toEqual(['answered', 'answered']);
  expect(backEnd.requests.sort()).toEqual([PRIME_SIGN_IN, 'a', 'b', 'a prime', 'b prime'].sort());
});

test.each<[string, Record<string, number>]>([
  ['the renewal fails', { 'refresh/sca': 500 }],
  ['the sign-in service is down', { 'refresh/sca': 503 }],
  ['the prime sign-in is rejected', { [PRIME_SIGN_IN]: 401 }],
])('rejects waiting prime requests before the one that caused the renewal if %s', async (_, statuses) => {
  createSignedInStore();
  backEnd.statuses = statuses;
  const order: string[] = [];
  await Promise.all(
    ['a', 'b'].map((url) => get('primeClient', url).then((outcome) => order.push(`${url} ${outcome}`))),
  );
  expect(order).toEqual(['b not sent', 'a not sent']);
});

test('doesn’t start another renewal for a request that waited for a failed one', async () => {
  createSignedInStore();
  backEnd.statuses = { [PRIME_SIGN_IN]: 401 };
  const first = get('primeClient', 'a');
  await waitUntil(() => backEnd.requests.includes('refresh/sca'));
  expect(await Promise.all([first, get('primeClient', 'b')])).toEqual(['not sent', 'not sent']);
  expect(backEnd.requests).toEqual(['a', 'refresh/sca', PRIME_SIGN_IN]);
});

test('keeps tokens that arrive from elsewhere during a renewal', async () => {
  const store = createSignedInStore();
  backEnd.acceptedToken = 'of the new line';
  const call = get('MW', 'a');
  await waitUntil(() => backEnd.requests.includes('refresh/sca'));
  const tokens = { accessToken: 'of the new line', refreshToken: 'refresh 3' };
  SessionManager.saveTokens(tokens);
  expect(await call).toBe('answered');
  expect(store.getState().auth.user).toMatchObject(tokens);
});

test.each([
  ['uses its tokens for a rejected request', 'old', [`${CHOOSE_LINE} old`]],
  [
    'renews the tokens once if both requests are rejected',
    'new',
    [`${CHOOSE_LINE} old`, 'refresh/sca', `${CHOOSE_LINE} new`],
  ],
])('during the selection of a line, %s', async (_, acceptedToken, expectedRequests) => {
  const store = createSignedInStore();
  backEnd.acceptedToken = acceptedToken;
  const selection = requestLine({ entityId: 'S-2', entityClass: 'Subscriber' });
  await waitUntil(() => backEnd.requests.length === 1);
  if (acceptedToken === 'old') backEnd.acceptedToken = 'of the new line';
  const call = get('MW', 'a');
  await selection;
  backEnd.acceptedToken = 'of the new line';
  expect(await call).toBe('answered');
  expect(backEnd.requests.filter((path) => path.includes('/sca'))).toEqual(expectedRequests);
  expect(store.getState().auth.user?.refreshToken).toBe('refresh 3');
});

type Store = ReturnType<typeof createStore>;
/** Cable lines have no number. */
function selectLine(store: Store, qlPhoneNumber?: string) {
  const legacyRole = { qlPhoneNumber };
  const user = createAppUser({ accessToken: 'new', refreshToken: 'refresh 2', isSeamless: false, legacyRole });
  store.dispatch(AuthActions.selectedIdentitySuccess({ user, selected: [], isAssociating: false }));
}

test('keeps the prime session of a line that is selected during a renewal', async () => {
  const store = createSignedInStore();
  let respondForOldLine = () => {};
  backEnd.primeSignInDelay = new Promise((resolve) => {
    respondForOldLine = resolve;
  });
  const call = get('primeClient', 'a');
  await waitUntil(() => backEnd.requests.includes(PRIME_SIGN_IN));
  selectLine(store, NEW_LINE);
  const newLineRequest = get('primeClient', 'b');
  await waitUntil(() => store.getState().session.accessToken === 'prime 2');
  respondForOldLine();
  expect(await Promise.all([call, newLineRequest])).toEqual(['not sent', 'answered']);
  expect(backEnd.requests).not.toContain('a prime 2');
  expect(store.getState().session.accessToken).toBe('prime 2');
});

test.each([
  ['after another line was selected', (store: Store) => selectLine(store, '40700100114')],
  ['during a renewal', () => void get('primeClient', 'a')],
])('has no prime session for a cable line that is selected %s', async (_, startSignIn) => {
  const store = createSignedInStore();
  let respondForOldLine = () => {};
  backEnd.primeSignInDelay = new Promise((resolve) => {
    respondForOldLine = resolve;
  });
  startSignIn(store);
  await waitUntil(() => backEnd.requests.includes(PRIME_SIGN_IN));
  selectLine(store);
  respondForOldLine();
  await sleep(200);
  expect(store.getState().session).toMatchObject({ accessToken: null, loading: false });
  expect(backEnd.requests.filter((call) => call === PRIME_SIGN_IN)).toHaveLength(1);
});

test.each([
  [503, 'crowded'],
  [502, 'systemDown'],
])('shows the outage screen when the prime back end returns %i', async (status, error) => {
  const navigate = jest.spyOn(rootNavigationService, 'navigate');
  createSignedInStore();
  backEnd.statuses = { a: status };
  expect(await get('primeClient', 'a')).toBe(status);
  expect(navigate).toHaveBeenCalledWith('ScaErrorScreen', expect.objectContaining({ error }));
});

test('doesn’t renew the prime session without a phone number', async () => {
  createSignedInStore({ webUser: {} });
  expect(await get('primeClient', 'a')).toBe('not sent');
  expect(backEnd.requests).toEqual(['a']);
});

test('passes a 401 to the caller if there is no session', async () => {
  const store = createStore();
  expect(await Promise.all([get('MW', 'a'), get('DXL', 'b'), get('primeClient', 'c')])).toEqual([401, 401, 401]);
  expect(backEnd.requests.sort()).toEqual(['a', 'b', 'c']);
  expect(store.getState().auth.loading).toBe(false);
});

test('sends the body of a DELETE request, and headers as UTF-8', async () => {
  createSignedInStore({ accessToken: 'new' });
  const call = { method: 'delete', url: '/a', data: { id: 7 }, headers: { name: 'Ștefan é', none: null } };
  const response = await request('MW', call, record({}));
  const { headers } = response as unknown as { headers: Record<string, string> };
  expect(backEnd).toMatchObject({ requests: ['a new'], bodies: { a: '{"id":7}' } });
  expect(Buffer.from(headers.name, 'latin1').toString()).toBe('Ștefan é');
  expect(headers).not.toHaveProperty('none');
});

test('completes a sign-in whose first token is rejected', async () => {
  const store = createStore();
  store.dispatch(AuthActions.login({ id: 'once' }));
  await waitUntil(() => store.getState().app.hideSplash);
  expect(store.getState().auth).toMatchObject({ isLoggedIn: true, user: { accessToken: 'new' } });
  expect(backEnd.requests.filter((call) => call.startsWith(USER_INFO))).toEqual([
    `${USER_INFO} old`,
    `${USER_INFO} new`,
  ]);
});

test.each([
  ['before its tokens arrive', 'obtaintoken/'],
  ['before the user is known', `${USER_INFO} new`],
])('closes the session of a sign-in that is cancelled %s', async (_, step) => {
  const store = createStore();
  store.dispatch(AuthActions.login({ id: 'once' }));
  await waitUntil(() => backEnd.requests.includes(step));
  store.dispatch(AuthActions.userLogoutRequest());
  await waitUntil(() => backEnd.requests.some((call) => call.startsWith('logout/sca')));
  expect(backEnd.bodies['logout/sca']).toBe(
    JSON.stringify({ refreshToken: step === 'obtaintoken/' ? 'refresh 1' : 'refresh 2' }),
  );
  expect(store.getState().auth).toMatchObject({ isLoggedIn: false, user: null });
});

test('leaves nothing for the next user after a log-out without a response', async () => {
  backEnd.statuses = {
    'logout/sca': NO_RESPONSE,
    a: NO_RESPONSE,
    'refresh/sca': NO_RESPONSE,
    [appConfig.dashboard]: NO_RESPONSE,
  };
  const store = createSignedInStore();
  const dashboard = Promise.resolve(dashboardApi.getDashboardConfig()).catch(() => 'no answer');
  const pending = [get('DXL', 'a'), get('MW', 'b'), dashboard];
  await waitUntil(() => backEnd.requests.includes('refresh/sca'));
  store.dispatch(AuthActions.userLogoutRequest());
  store.dispatch(AuthActions.userLogoutRequest());
  expect(await Promise.all(pending)).toEqual(['no answer', 'not sent', 'no answer']);
  await waitUntil(() => store.getState().auth.user === null);
  await waitUntil(() => backEnd.requests.includes('logout/sca old'));

  const nextUser = createAppUser({ accessToken: 'new', refreshToken: 'next', isSeamless: false });
  signIn(nextUser);
  initializeApi();
  expect(await get('MW', 'c')).toBe('answered');
  expect(backEnd.requests.filter((call) => call.startsWith('logout'))).toHaveLength(1);
});
