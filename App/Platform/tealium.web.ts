import type { Spec } from './NativeTealiumModule';
import { onSent, playedModule, tellService } from './sandbox.web';
import type { RemoteCommand } from './tealium';

export const tealium = playedModule<Spec>((call, ...args) => tellService('Tags', call, ...args));

export function onRemoteCommand(command: string, description: string, listener: (payload: RemoteCommand) => void) {
  onSent(command, listener);
  tealium.addRemoteCommand(command, description);
}
