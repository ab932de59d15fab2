import { hostModule } from './hostModule';
import NativeTealiumModule from './NativeTealiumModule';

export type RemoteCommand = Record<string, string | undefined>;

/** The tag-management service. */
export const tealium = hostModule('TealiumModule', NativeTealiumModule);

/** Lets the service send this command, with a record of texts. */
export function onRemoteCommand(command: string, description: string, listener: (payload: RemoteCommand) => void) {
  tealium.onRemoteCommand((sent) => {
    if (sent.command === command) listener(sent.payload as RemoteCommand);
  });
  tealium.addRemoteCommand(command, description);
}
