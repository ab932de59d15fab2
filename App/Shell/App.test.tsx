import { render, waitFor } from '@testing-library/react-native';
import { mockApi } from '../../tools/mockApi';
import { signIn } from '../../tools/signIn';
import { store } from '../Store/store';
import { App } from './App';

test('a view that the host opens anew finds the customer who is signed in', async () => {
  mockApi({});
  const first = render(<App />);
  await waitFor(() => expect(store.getState().auth._persist.rehydrated).toBe(true));
  signIn();
  first.unmount();
  render(<App />);
  expect(store.getState().auth.isLoggedIn).toBe(true);
});
