import { render, waitFor } from '@testing-library/react-native';
import { answers } from '../../tools/answers';
import { AuthActions } from '../Store/auth';
import { store } from '../Store/store';
import { App } from './App';

test('a view that the host opens anew finds the customer who is signed in', async () => {
  answers({});
  const first = render(<App />);
  await waitFor(() => expect(store.getState().auth._persist.rehydrated).toBe(true));
  const userData = { accessToken: 'a', refreshToken: 'r', isSeamless: false };
  store.dispatch(AuthActions.loginSuccess({ userData }, { id: '' }, true));
  first.unmount();
  render(<App />);
  expect(store.getState().auth.isLoggedIn).toBe(true);
});
