/** @jest-environment node */
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { appConfig } from '../Config/appConfig';
import { createAppUser } from '../Store/appUser';
import { AuthActions } from '../Store/auth';
import { createStore } from '../Store/createStore';
import { record } from './check';
import { answerStatus } from './failure';
import { clients, initializeApi, request } from './providers';

jest.mock('../Platform/cookies', () => ({ clearCookies: async () => true }));

/** The operator: knows one session at a time and notes what it is asked. */
const operator = {
  asked: [] as string[],
  token: 'new',
  refreshStatus: 200,
  logOutStatus: 200,
  primeStatus: 200,
  /** By path, in place of their own answers. */
  answers: {} as Record<string, { status?: number; body?: unknown }>,
};
const START = { ...operator };

let server: Server;

beforeAll(async () => {
  server = createServer(async (req, res) => {
    const path = (req.url ?? '').slice(1);
    const { react_cookie = '', authorization = '' } = req.headers;
    const token = `${react_cookie}${authorization}`.replace(/^Authorization=|^Bearer /, '');
    operator.asked.push(`${path} ${token}`.trim());
    const { status, body } = answer(path, token);
    await new Promise((resolve) => setTimeout(resolve, path === 'refresh/sca' ? 50 : 5));
    res.writeHead(status, { 'Content-Type': 'application/json' }).end(JSON.stringify(body));
  }).listen(0, '127.0.0.1');
  await new Promise((resolve) => server.once('listening', resolve));
  appConfig.auth_url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  for (const client of Object.values(clients)) client.defaults.baseURL = appConfig.auth_url;
});
afterAll(() => server.close());

function answer(path: string, token: string): { status: number; body?: unknown } {
  if (path in operator.answers) return { status: 200, ...operator.answers[path] };
  if (path === 'refresh/sca')
    return { status: operator.refreshStatus, body: { accessToken: 'new', refreshToken: 'refresh-2' } };
  if (path === 'logout/sca') return { status: operator.logOutStatus };
  if (path.includes('seamlessLoginSso'))
    return { status: operator.primeStatus, body: { errorCode: 'no_error', payload: { access_token: 'prime' } } };
  return { status: [operator.token, 'prime'].includes(token) ? 200 : 401, body: {} };
}

/** A customer whose access token has just expired. */
function signedIn(more = {}) {
  const store = createStore();
  const userData = createAppUser({
    accessToken: 'old',
    refreshToken: 'refresh-1',
    isSeamless: false,
    webUser: { phone_number: '40700100104' },
    ...more,
  });
  store.dispatch(AuthActions.loginSuccess({ userData }, { id: '' }, true));
  initializeApi();
  return store;
}

beforeEach(() => {
  Object.assign(operator, START, { asked: [], answers: {} });
  jest.clearAllMocks();
});

const get = (kind: keyof typeof clients, url: string) => request(kind, { url }, record({}));
const outcome = (call: Promise<unknown>) =>
  call.then(
    () => 'answered',
    (failure) => answerStatus(failure) ?? 'no answer',
  );
const PRIME_SIGN_IN = 'oidc/api/user/seamlessLoginSso';

test.each<[string, Partial<typeof operator>, string | number, string[]]>([
  ['once', {}, 'answered', ['a old', 'refresh/sca', 'a new', PRIME_SIGN_IN]],
  ['always', { token: 'none' }, 401, ['a old', 'refresh/sca', 'a new', PRIME_SIGN_IN]],
  ['and the refresh breaks', { refreshStatus: 500 }, 500, ['a old', 'refresh/sca']],
  [
    'and the refresh is refused: the session is over',
    { refreshStatus: 401 },
    401,
    ['a old', 'refresh/sca', 'logout/sca old'],
  ],
  [
    'and so is the log-out: it ends all the same',
    { refreshStatus: 400, logOutStatus: 401 },
    400,
    ['a old', 'refresh/sca', 'logout/sca old'],
  ],
])('401 %s', async (_, state, expected, asked) => {
  Object.assign(operator, state);
  const store = signedIn();
  expect(await outcome(get('MW', 'a'))).toBe(expected);
  await new Promise((resolve) => setTimeout(resolve, 60));
  expect(operator.asked).toEqual(asked);
  expect(store.getState().auth.user?.accessToken).toBe(
    asked.includes('logout/sca old') ? undefined : expected === 500 ? 'old' : 'new',
  );
});
