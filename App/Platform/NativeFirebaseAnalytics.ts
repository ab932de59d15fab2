import { type CodegenTypes, type TurboModule, TurboModuleRegistry } from 'react-native';

/** Uses the SDK that the host app links. */
export interface Spec extends TurboModule {
  logAnalyticsEvent(name: string, parameters: CodegenTypes.UnsafeObject): void;
}

export default TurboModuleRegistry.get<Spec>('FirebaseAnalytics');
