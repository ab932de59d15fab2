import { type TurboModule, TurboModuleRegistry } from 'react-native';

/** Sends the events in hostEvents.ts on iOS. On Android, and with some hosts on iOS, HostBridge sends them itself. */
export interface Spec extends TurboModule {
  addListener(event: string): void;
  removeListeners(count: number): void;
}

export default TurboModuleRegistry.get<Spec>('SSOManager');
