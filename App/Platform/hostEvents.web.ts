import type { HostEvent, HostEvents } from './hostEvents';
import { onSent, tellHost } from './sandbox.web';

export const onHostEvent = <E extends HostEvent>(event: E, listener: (payload: HostEvents[E]) => void): (() => void) =>
  onSent(event, listener);

export const tellHostEvent = (event: 'tnps-native', payload: object): void => tellHost(event, payload);
