import { getAge } from '../Platform/getAge';
import type { HostEvents } from '../Platform/hostEvents';
import { noPayload, slice } from './tools/slice';

export const INITIAL_STATE = {
  /** Link that the host started the app with. */
  initialDeepLink: null as string | null,
  /** Link received while the app was running. Opened after the sign-in, or once the dashboard has loaded. */
  loggedInUserDeepLink: null as string | null,
  /** When the link was received, in ms since 1970. */
  receivedAt: 0,
};

/** After this time, in ms, a link is no longer opened, because the user has declined to sign in for it. */
const LINK_LIFETIME_MS = 24 * 60 * 60_000;

const deeplink = slice('deeplink', INITIAL_STATE, (on) => ({
  setInitialDeepLink: on(
    (deeplink: string) => ({ deeplink }),
    (_, { deeplink }) => ({ initialDeepLink: deeplink, loggedInUserDeepLink: null, receivedAt: Date.now() }),
  ),
  setLoggedInUserDeepLink: on(
    (deeplink: Partial<HostEvents['deepLinking']>) => ({ deeplink }),
    (_, { deeplink }) => ({
      loggedInUserDeepLink: deeplink.deeplinkurl ?? null,
      initialDeepLink: null,
      receivedAt: Date.now(),
    }),
  ),
  resetDeepLink: on(noPayload, INITIAL_STATE),
}));

export const { Types: DeepLinkTypes, Actions: DeepLinkActions, reducer: deepLinkReducer } = deeplink;
export const DeepLinkSelectors = {
  ...deeplink.Selectors,
  selectDeepLink: ({ deeplink }: { deeplink: typeof INITIAL_STATE }) =>
    getAge(deeplink.receivedAt) < LINK_LIFETIME_MS ? (deeplink.loggedInUserDeepLink ?? deeplink.initialDeepLink) : null,
};
