import type { HostEvents } from '../Platform/hostEvents';
import { noPayload, slice } from './slice';

export const INITIAL_STATE = {
  /** The link that the host started the app with. */
  initialDeepLink: null as string | null,
  /** A link that came while the app ran and waits for the sign-in or for the dashboard. */
  loggedInUserDeepLink: null as string | null,
};

const deeplink = slice('deeplink', INITIAL_STATE, (on) => ({
  setInitialDeepLink: on(
    (deeplink: string) => ({ deeplink }),
    (_, { deeplink }) => ({ initialDeepLink: deeplink, loggedInUserDeepLink: null }),
  ),
  setLoggedInUserDeepLink: on(
    (deeplink: Partial<HostEvents['deepLinking']>) => ({ deeplink }),
    (_, { deeplink }) => ({ loggedInUserDeepLink: deeplink.deeplinkurl ?? null, initialDeepLink: null }),
  ),
  resetDeepLink: on(noPayload, INITIAL_STATE),
}));

export const { Types: DeepLinkTypes, Actions: DeepLinkActions, reducer: deepLinkReducer } = deeplink;
export const DeepLinkSelectors = {
  ...deeplink.Selectors,
  selectDeepLink: ({ deeplink }: { deeplink: typeof INITIAL_STATE }) =>
    deeplink.loggedInUserDeepLink ?? deeplink.initialDeepLink,
};
