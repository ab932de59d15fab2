import type { Spec } from './NativeTealiumModule';
import { createSandboxModule, onHostMessage, postToService } from './sandbox.web';
import type { RemoteCommand } from './tealium';

export const tealium = createSandboxModule<Spec>((call, ...args) => postToService('Tags', call, ...args));

export function onRemoteCommand(command: string, description: string, listener: (payload: RemoteCommand) => void) {
  onHostMessage(command, listener);
  tealium.addRemoteCommand(command, description);
}
