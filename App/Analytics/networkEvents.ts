import { fetchNetwork } from '../Platform/network';
import { tealium } from '../Platform/tealium';
import { quietly } from './quietly';
import { tealiumCrossVariables } from './taggingConstants';

type Variables = Record<string, string>;

const withNetwork = (send: (name: string, variables: Variables) => void) => async (name: string, more?: Variables) => {
  // Without an answer about the network there is nothing to tell.
  const network = await fetchNetwork().catch(() => undefined);
  if (network) quietly(() => send(name, { ...tealiumCrossVariables, connectionType: network.type, ...more }));
};

/** Straight to the tag-management service, past the manager's common variables. Nobody waits for them. */
export const trackEventWithNetwork = withNetwork((name, variables) => tealium.trackEvent(name, variables));
export const trackViewWithNetwork = withNetwork((name, variables) => tealium.trackView(name, variables));
