import { waitFor } from '@testing-library/react-native';
import { persistStore } from 'redux-persist';
import { flushPromises, mockApi } from '../../test/mockApi';
import { signIn } from '../../test/signIn';
import { createAppUser } from '../Customer/appUser';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { hostBridge } from '../Platform/hostBridge';
import { type HostEvent, onHostEvent } from '../Platform/hostEvents';
import { initializeApi } from '../Services/http/clients';
import { SessionManager } from '../Services/http/sessionManager';
import { createStore } from '../Shell/createStore';
import { AuthActions } from '../Store/auth';
import { secureStorage } from '../Store/tools/secureStorage';

jest.mock('../Platform/hostEvents', () => ({ onHostEvent: jest.fn() }));

/** Sends an event from the host to the latest store. */
const emitHostEvent = (event: HostEvent, payload?: object) =>
  jest
    .mocked(onHostEvent)
    .mock.calls.filter(([name]) => name === event)
    .at(-1)?.[1](payload as never);

const user = createAppUser({ accessToken: 'a1', refreshToken: 'r1', isSeamless: false, webUser: { username: 'ana' } });

function createSignedInStore() {
  const store = createStore();
  signIn(user);
  initializeApi();
  return store;
}

beforeEach(() => {
  mockApi({ 'post logout/sca': {} });
  jest.clearAllMocks();
});

test('ends a stored session if the host logs out before the store is restored', async () => {
  const previous = persistStore(createSignedInStore());
  await waitFor(() => expect(previous.getState().bootstrapped).toBe(true));
  await previous.flush();

  const store = createStore();
  persistStore(store);
  emitHostEvent('navigateToLandingScreen');
  await waitFor(() => expect(store.getState().auth.user).toMatchObject({ accessToken: 'a1' }));
  await waitFor(() => expect(store.getState().auth).toMatchObject({ user: null, isLoggedIn: false }));
});

test('logs out of the host only once if the host responds with a log-out', async () => {
  const store = createSignedInStore();
  jest.mocked(hostBridge.logOut).mockImplementation(() => emitHostEvent('navigateToLandingScreen'));
  emitHostEvent('navigateToLandingScreen');
  await waitFor(() => expect(store.getState().auth.user).toBeNull());
  await flushPromises();
  expect(hostBridge.logOut).toHaveBeenCalledTimes(1);
});

test('saves new tokens from the host, and ignores invalid ones', () => {
  jest.spyOn(console, 'error').mockImplementation();
  const store = createSignedInStore();
  emitHostEvent('updateReactRefreshToken', { accessToken: 'a2', refreshToken: 'r2' });
  for (const tokens of [{ error: 'expired' }, {}, undefined]) emitHostEvent('updateReactRefreshToken', tokens);
  expect(store.getState().auth.user).toMatchObject({ accessToken: 'a2', refreshToken: 'r2' });
  expect(SessionManager.TOKEN_SESSSION).toBe('a2');
});

test.each<[string, (store: ReturnType<typeof createStore>) => void]>([
  ['the host signs the user out', () => emitHostEvent('navigateToLandingScreen')],
  ['the user closes the sign-in page', ({ dispatch }) => void dispatch(AuthActions.userLogoutRequest())],
])('removes stored data that could not be read, and opens the landing screen: %s', async (_, end) => {
  const removeUnreadable = jest.spyOn(secureStorage, 'removeUnreadable');
  const resetTo = jest.spyOn(rootNavigationService, 'resetTo');
  jest.spyOn(rootNavigationService, 'getNavigator').mockReturnValue({
    getRootState: () => ({ routes: [{ name: 'SSOScreen' }, { name: 'DashboardScreen' }] }),
  } as never);
  end(createStore());
  await waitFor(() => expect(resetTo).toHaveBeenCalledWith('LandingScreen'));
  expect(removeUnreadable).toHaveBeenCalled();
});
