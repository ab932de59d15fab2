import { fetchNetwork } from '../Platform/network';
import { tealium } from '../Platform/tealium';
import { runSafely } from './runSafely';
import { tealiumCrossVariables } from './taggingConstants';

type Send = (name: string, variables: Record<string, string>) => void;

// Sent directly to the tag-management service, without the common variables.
const sendEvent: Send = (name, variables) =>
  runSafely(() => tealium.trackEvent(name, { ...tealiumCrossVariables, ...variables }));
const sendView: Send = (name, variables) =>
  runSafely(() => tealium.trackView(name, { ...tealiumCrossVariables, ...variables }));

const withNetwork =
  (send: Send) =>
  (name: string, extraVariables: Record<string, string> = {}) =>
    fetchNetwork().then(
      ({ type }) => send(name, { connectionType: type, ...extraVariables }),
      () => undefined,
    );

export const sendConnectionEvent = (name: string, connectionType: string) => sendEvent(name, { connectionType });
export const sendEventWithNetwork = withNetwork(sendEvent);
export const sendViewWithNetwork = withNetwork(sendView);
