import { hostModule } from './hostModule';
import NativeTealiumModule from './NativeTealiumModule';

export type RemoteCommand = Record<string, string | undefined>;

export const tealium = hostModule('TealiumModule', NativeTealiumModule);

/** Allows the service to send this command, and calls `listener` when it does. */
export function onRemoteCommand(command: string, description: string, listener: (payload: RemoteCommand) => void) {
  tealium.onRemoteCommand((message) => {
    if (message.command === command) listener(message.payload as RemoteCommand);
  });
  tealium.addRemoteCommand(command, description);
}
