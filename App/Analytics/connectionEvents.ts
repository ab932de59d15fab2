import { fetchNetwork } from '../Platform/network';
import { tealium } from '../Platform/tealium';
import { quietly } from './quietly';
import { tealiumCrossVariables } from './taggingConstants';

/** Told to the tag-management service itself, without the common variables. */
export const sendConnectionEvent = (name: string, connectionType: string) =>
  quietly(() => tealium.trackEvent(name, { ...tealiumCrossVariables, connectionType }));

export const sendEventWithNetwork = (name: string) =>
  fetchNetwork().then(
    ({ type }) => sendConnectionEvent(name, type),
    () => undefined,
  );
