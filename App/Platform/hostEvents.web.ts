import type { HostEvent, HostEvents } from './hostEvents';
import { onHostMessage, postToHost } from './sandbox.web';

export const onHostEvent = <E extends HostEvent>(event: E, listener: (payload: HostEvents[E]) => void): (() => void) =>
  onHostMessage(event, listener);

export const sendHostEvent = (event: 'tnps-native', payload: object): void => postToHost(event, payload);
