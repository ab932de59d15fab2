import { appConfig } from '../Config/appConfig';
import type { SelectableEntity } from '../Customer/subscriberService';
import { AuthActions } from '../Store/auth';
import { store } from '../Store/store';
import { type Infer, optional, record } from '../Store/tools/schema';
import { ApiError } from './http/apiResponse';
import { checkLine } from './http/lineGate';
import { request } from './http/request';
import { getCurrentTokens, SessionManager, tokensSchema } from './http/sessionManager';
import { ancestors, legacyRole, orbLegacyRole } from './identityRecords';

const URL = 'selectedidentity/sca';
const TIMEOUT_MS = 20_000;
const RETRY_DELAY_MS = 1000;

const selectedIdentity = record({
  payload: record({
    tokens: tokensSchema,
    /** Cable lines have the second pair. */
    response: record({
      legacyRole: optional(legacyRole),
      ancestors: optional(ancestors),
      orbLegacyRole: optional(orbLegacyRole),
      orbAncestors: optional(ancestors),
    }),
  }),
});
type IdentityResponse = Infer<typeof selectedIdentity>;
export type SelectedIdentity = IdentityResponse['payload'];

/** Makes the service act for this line, and saves the tokens that it returns. */
export function requestLine(data: SelectableEntity): Promise<IdentityResponse> {
  const signal = SessionManager.getSignal();
  let hasTimedOut = false;

  // Not sent by a client that renews the session after a 401: the renewal would wait for this request.
  async function sendSelection() {
    const { accessToken, refreshToken } = getCurrentTokens();
    const call = {
      method: 'post',
      baseURL: `${appConfig.auth_url}/api/identity/`,
      url: URL,
      headers: { react_cookie: `Authorization=${accessToken}` },
      data: data.refreshToken ? { ...data, refreshToken } : data,
      signal,
    };
    const response = await request('sessionClient', call, selectedIdentity);
    // If the tokens have changed, the host or a newer request has replaced them, and only those are valid.
    if (getCurrentTokens().refreshToken === refreshToken) SessionManager.shareTokens(response.payload.tokens);
    if (hasTimedOut) store.dispatch(AuthActions.noteLateSelection());
    return response;
  }

  const sendWithTimeout = () =>
    new Promise<IdentityResponse>((resolve, reject) => {
      const timeout = setTimeout(() => {
        hasTimedOut = true;
        reject(new ApiError(URL));
      }, TIMEOUT_MS);
      sendSelection()
        .then(resolve, reject)
        .finally(() => {
          clearTimeout(timeout);
          // Even if it failed, the service may have carried it out after the app has made sure that its line is selected.
          if (hasTimedOut && !signal.aborted) checkLine();
        });
    });

  return SessionManager.runTokenRequest(async () => {
    try {
      return await sendWithTimeout();
    } catch (error) {
      const { status } = error as ApiError;
      const isResponseLost = status === undefined;
      if ((!isResponseLost && status !== 401) || hasTimedOut || signal.aborted) throw error;
      // The service may have replaced the tokens even if its response was lost.
      if (isResponseLost) await new Promise((resolve) => setTimeout(resolve, RETRY_DELAY_MS));
      await SessionManager.renewTokensNow().catch((cause) => {
        throw new ApiError(URL, { cause });
      });
      return sendWithTimeout();
    }
  });
}
