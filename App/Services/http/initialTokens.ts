import { store } from '../../Store/store';
import { type Infer, list, record, text } from '../../Store/tools/schema';
import { SessionManager } from './sessionManager';

const initialTokensSchema = record({
  accessToken: text,
  refreshToken: text,
  /** Earlier refresh tokens of this session. */
  previousRefreshTokens: list(text),
});
/** The host's newest tokens. It may have renewed the session while the app wasn't running. */
export type InitialTokens = Infer<typeof initialTokensSchema>;

/** Replaces the app's tokens if the host has renewed them. Ignores older tokens, and those of another user. */
export function adoptInitialTokens(initialTokens: InitialTokens) {
  const { previousRefreshTokens, ...tokens } = initialTokensSchema(initialTokens, 'initialTokens');
  const { user } = store.getState().auth;
  if (user?.refreshToken && previousRefreshTokens.includes(user.refreshToken)) SessionManager.saveTokens(tokens);
}
