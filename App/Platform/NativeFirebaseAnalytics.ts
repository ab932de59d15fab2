import { type CodegenTypes, type TurboModule, TurboModuleRegistry } from 'react-native';

/** Over the kit that the host application links. */
export interface Spec extends TurboModule {
  logAnalyticsEvent(name: string, parameters: CodegenTypes.UnsafeObject): void;
}

export default TurboModuleRegistry.get<Spec>('FirebaseAnalytics');
