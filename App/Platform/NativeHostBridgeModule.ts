import { type TurboModule, TurboModuleRegistry } from 'react-native';

/** The host's second module, which iOS alone has. */
export interface Spec extends TurboModule {
  /** Leaves the app's screens for the host's. */
  goBack(): void;
}

export default TurboModuleRegistry.get<Spec>('HostBridgeModule');
