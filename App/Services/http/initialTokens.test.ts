import { signIn } from '../../../test/signIn';
import { createStore } from '../../Shell/createStore';
import { adoptInitialTokens } from './initialTokens';

test.each([
  ['replaces tokens that the host has renewed', 'r2', ['r1', 'r2'], 'r3'],
  ['keeps tokens that the host doesn’t know yet', 'r4', ['r1', 'r2'], 'r4'],
  ['keeps the tokens of another user', 'other', [], 'other'],
  ['stays signed out', undefined, ['r1', 'r2'], undefined],
])('%s', (_, refreshToken, previousRefreshTokens, expected) => {
  const store = createStore();
  if (refreshToken) signIn({ refreshToken });
  adoptInitialTokens({ accessToken: 'a3', refreshToken: 'r3', previousRefreshTokens });
  expect(store.getState().auth.user?.refreshToken).toBe(expected);
});
