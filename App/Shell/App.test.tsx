import { render, waitFor } from '@testing-library/react-native';
import { mockApi } from '../../test/mockApi';
import { signIn } from '../../test/signIn';
import { store } from '../Store/store';
import { App } from './App';

test('keeps the user signed in when the host opens a new view', async () => {
  mockApi({});
  const first = render(<App />);
  await waitFor(() => expect(store.getState().auth._persist.rehydrated).toBe(true));
  signIn();
  first.unmount();
  render(<App />);
  expect(store.getState().auth.isLoggedIn).toBe(true);
});
