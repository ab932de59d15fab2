import { type TurboModule, TurboModuleRegistry } from 'react-native';

/** The host's second module, which only exists on iOS. */
export interface Spec extends TurboModule {
  /** Closes the app's screens and returns to the host's. */
  goBack(): void;
}

export default TurboModuleRegistry.get<Spec>('HostBridgeModule');
