import { runSaga } from 'redux-saga';
import { httpError, mockApi } from '../../../test/mockApi';
import { signIn } from '../../../test/signIn';
import { createAppUser } from '../../Customer/appUser';
import { ApiError } from '../../Services/http/apiResponse';
import { SessionManager } from '../../Services/http/sessionManager';
import { createStore } from '../../Shell/createStore';
import { VolteActions } from '../../Store/volte';
import { retryUntilResponse } from './retryUntilResponse';

jest.unmock('./varyDelay');

const RENEWAL = 'post refresh/sca';

test('doesn’t keep renewing tokens when digital sales rejects the session', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  jest.useFakeTimers();
  const calls = mockApi({
    'get /volte/api/diversion': httpError(401, {}),
    'post /oidc/api/user/seamlessLoginSso': httpError(403, {}),
    [RENEWAL]: { accessToken: 'a2', refreshToken: 'r2' },
  });
  const { dispatch, getState } = createStore();
  const tokens = { accessToken: 'a', refreshToken: 'r' };
  const userData = createAppUser({ ...tokens, isSeamless: true, legacyRole: { qlPhoneNumber: '0700100103' } });
  signIn(userData);
  SessionManager.saveTokens(tokens);
  dispatch(VolteActions.getVolteDiversionAttempt());
  await jest.advanceTimersByTimeAsync(600_000);
  expect(calls.filter(({ call }) => call === RENEWAL)).toHaveLength(1);
  expect(getState().volte).toMatchObject({ open: [], diversion: null });
});

test.each([
  ['shortest', 0, 1000, 30_000],
  ['longest', 1, 3000, 90_000],
])(
  'retries less often the longer an outage lasts, and not at the same time as other phones: %s delays',
  async (_, random, first, last) => {
    jest.useFakeTimers();
    jest.spyOn(Math, 'random').mockReturnValue(random);
    const times: number[] = [];
    const request = () => {
      times.push(Date.now());
      throw new ApiError();
    };
    const task = runSaga({ getState: createStore().getState }, retryUntilResponse, request);
    await jest.advanceTimersByTimeAsync(60 * 60_000);
    task.cancel();
    const delays = times.slice(1).map((time, i) => time - times[i]);
    expect([delays[0], delays.at(-1)]).toEqual([first, last]);
  },
);
