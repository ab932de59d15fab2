import type { HostEvent, HostEvents } from './hostEvents';
import { tellHost } from './sandbox.web';

/** The workbench sends `{ event, payload }`. */
export function onHostEvent<E extends HostEvent>(event: E, listener: (payload: HostEvents[E]) => void): () => void {
  const receive = ({ source, origin, data }: MessageEvent) => {
    if (source === parent && origin === location.origin && data?.event === event) listener(data.payload);
  };
  window.addEventListener('message', receive);
  return () => window.removeEventListener('message', receive);
}

export const tellHostEvent = (event: 'tnps-native', payload: object): void => tellHost(event, payload);
