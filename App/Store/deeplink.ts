import type { HostEvents } from '../Platform/hostEvents';
import { noPayload, slice } from './tools/slice';

export const INITIAL_STATE = {
  /** Link that the host started the app with. */
  initialDeepLink: null as string | null,
  /** Link received while the app was running. Opened after the sign-in, or once the dashboard has loaded. */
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
