import { hostBridge } from '../../Platform/hostBridge';
import { createStore } from '../../Shell/createStore';
import { AuthActions } from '../../Store/auth';
import { logOut } from './logOut';

test('notifies the host first, and logs out even if that fails', async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation();
  jest.mocked(hostBridge.logOut).mockImplementation(() => {
    throw new Error('The host application has no HostBridge.logOut.');
  });
  const store = createStore();
  store.dispatch(
    AuthActions.loginSuccess(
      { userData: { accessToken: 'a', refreshToken: 'r', isSeamless: true } },
      { id: '7' },
      true,
    ),
  );
  logOut();
  expect(hostBridge.logOut).toHaveBeenCalled();
  expect(store.getState().auth.isLoggedIn).toBe(true);
  await jest.advanceTimersByTimeAsync(100);
  expect(store.getState().auth.isLoggedIn).toBe(false);
});
