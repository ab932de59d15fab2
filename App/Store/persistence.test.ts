import { waitFor } from '@testing-library/react-native';
import { persistStore } from 'redux-persist';
import { signIn } from '../../test/signIn';
import { createAccount, createSelection, firstLine } from '../../test/startWithLines';
import { type AppUser, createAppUser } from '../Customer/appUser';
import { createStore } from '../Shell/createStore';
import { AppActions } from './app';
import { AuthActions } from './auth';
import { INITIAL_STATE as INITIAL_BILLING } from './billing';
import { CartNoteActions } from './cartNotes';
import { reducers } from './reducers';
import { secureStorage } from './tools/secureStorage';

const writeStoredState = (key: string, slices: Record<string, unknown>) =>
  secureStorage.setItem(
    `persist:${key}`,
    JSON.stringify(Object.fromEntries(Object.entries(slices).map(([name, value]) => [name, JSON.stringify(value)]))),
  );

async function restartWithPersistor() {
  const store = createStore();
  const persistor = persistStore(store);
  await waitFor(() => expect(store.getState()).toMatchObject({ _persist: { rehydrated: true } }));
  return { store, persistor };
}
const restartApp = async () => (await restartWithPersistor()).store;

test('adds missing fields to old stored state, and resets loading flags', async () => {
  await writeStoredState('newAuth', {
    billing: { loadingCurrentBill: true, currentBillSuccess: { zeroBill: true } },
    app: { hideSplash: true },
  });
  const { billing, app } = (await restartApp()).getState();
  expect(billing).toEqual({ ...INITIAL_BILLING, currentBillSuccess: { zeroBill: true } });
  expect(app.hideSplash).toBe(false);
});

test('writes nothing when it is flushed after an action that changes no stored state', async () => {
  const { store, persistor } = await restartWithPersistor();
  await persistor.flush();
  const write = jest.spyOn(secureStorage, 'setItem');
  for (const isConnected of [true, false]) {
    store.dispatch(AppActions.changeNetworkStatus(isConnected));
    await persistor.flush();
  }
  expect(write).not.toHaveBeenCalled();
});

test.each([AuthActions.userLogoutFailure(), AuthActions.loginFailure('error')])(
  'resets all personal data, except each user’s selected line, after $type',
  (end) => {
    const previousState = Object.fromEntries(
      Object.entries(reducers(undefined, { type: '' })).map(([name, slice]) => [
        name,
        { ...slice, of: 'the previous user' },
      ]),
    );
    const auth = { ...previousState.auth, user: {}, selectedEntity: ['line'], previousSubscribers: ['line'] };
    const nextState = reducers({ ...previousState, auth } as never, end);
    const keptSlices = Object.entries(nextState).filter(([name, slice]) => name !== 'auth' && 'of' in slice);
    expect(keptSlices.map(([name]) => name).sort()).toEqual([
      'adobe',
      'app',
      'cartNotes',
      'deeplink',
      'flexLanding',
      'navigation',
      'tabBar',
    ]);
    expect(nextState.auth).toMatchObject({ user: null, selectedEntity: ['line'], previousSubscribers: ['line'] });
  },
);

test.each([
  ['keeps the lines of the previous session for the same user', 'ana', 1],
  ['removes these lines for another user', 'mihai', 0],
  ['removes these lines for a user without a password', undefined, 0],
])('after a log-out: %s', (_, username, count) => {
  const store = createStore();
  const userData = { accessToken: 'a', refreshToken: 'r', isSeamless: !username };
  const login = (name?: string) =>
    store.dispatch(
      AuthActions.loginSuccess({ userData: { ...userData, webUser: { username: name } } }, { id: '' }, true),
    );
  const line = { entityId: '1', entityClass: 'Subscriber' };
  login('ana');
  store.dispatch(AuthActions.saveSubscribers([line]));
  const selected = [{ ...line, username: 'ana', selectedEntityId: '1' }];
  const user = createAppUser({ ...userData, webUser: { username: 'ana' } });
  store.dispatch(AuthActions.selectedIdentitySuccess({ user, selected, isAssociating: false }));
  store.dispatch(AuthActions.userLogoutSuccess());
  login(username);
  expect(store.getState().auth.previousSubscribers).toHaveLength(count);
});

test('does not store users who haven’t confirmed their account or have logged out', async () => {
  const store = await restartApp();
  const userData = { accessToken: 'a', refreshToken: 'r', isSeamless: false };
  const readStoredUser = async () =>
    JSON.parse(JSON.parse((await secureStorage.getItem('persist:newSSOAuth')) ?? '{}').user);
  const login = (verified: boolean) => store.dispatch(AuthActions.loginSuccess({ userData }, { id: '' }, verified));

  login(true);
  await waitFor(async () => expect(await readStoredUser()).toMatchObject(userData));
  login(false);
  await waitFor(async () => expect(await readStoredUser()).toBeNull());
  login(true);
  await waitFor(async () => expect(await readStoredUser()).toMatchObject(userData));
  store.dispatch(AuthActions.userLogoutSuccess());
  await waitFor(async () => expect(await readStoredUser()).toBeNull());
});

test('stores only the selected line’s account of a user with many lines', async () => {
  const { store, persistor } = await restartWithPersistor();
  const accounts = Array.from({ length: 101 }, (_, i) => createAccount(`${i}`));
  const selection = createSelection({ entityId: 'A', entityClass: 'Account', ban: accounts[7].ban }, firstLine);
  signIn({ webUser: { username: 'ana' }, contactRoles: accounts });
  const user = store.getState().auth.user as AppUser;
  store.dispatch(AuthActions.selectedIdentitySuccess({ user, selected: [selection], isAssociating: false }));
  await persistor.flush();
  const restoredUser = (await restartApp()).getState().auth.user;
  expect(restoredUser).toMatchObject({ contactRoles: [], storedRoles: [accounts[7]] });
});

test('keeps the note about the cart after a log-out and a restart', async () => {
  const { store, persistor } = await restartWithPersistor();
  signIn();
  store.dispatch(CartNoteActions.noteCart('ana', { for: 'new number' }));
  store.dispatch(AuthActions.userLogoutRequest());
  store.dispatch(AuthActions.userLogoutSuccess());
  await persistor.flush();
  expect((await restartApp()).getState().cartNotes.notes).toEqual({ ana: { for: 'new number' } });
});
