import type { HostEvent, HostEvents } from './hostEvents';
import { showPhoneNote } from './phoneNote.web';
import { onHostMessage, postToHost } from './sandbox.web';

export const onHostEvent = <E extends HostEvent>(event: E, listener: (payload: HostEvents[E]) => void): (() => void) =>
  onHostMessage(event, listener);

export function sendHostEvent(event: 'tnps-native', payload: object): void {
  postToHost(event, payload);
  showPhoneNote('the host offers a survey');
}
