import { httpError, mockApi } from '../../../test/mockApi';
import { signIn } from '../../../test/signIn';
import { createAppUser } from '../../Customer/appUser';
import { SessionManager } from '../../Services/http/sessionManager';
import { createStore } from '../../Shell/createStore';
import { VolteActions } from '../../Store/volte';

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
