import type { Spec } from './NativeTealiumModule';
import { playedModule, tellService } from './sandbox.web';
import type { RemoteCommand } from './tealium';

export const tealium = playedModule<Spec>((call, ...args) => tellService('Tags', call, ...args));

/** The workbench sends `{ command, payload }`. */
export function onRemoteCommand(command: string, description: string, listener: (payload: RemoteCommand) => void) {
  window.addEventListener('message', ({ source, origin, data }) => {
    if (source === parent && origin === location.origin && data?.command === command) listener(data.payload);
  });
  tealium.addRemoteCommand(command, description);
}
