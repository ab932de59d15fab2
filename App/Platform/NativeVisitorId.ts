import { type TurboModule, TurboModuleRegistry } from 'react-native';

export interface Spec extends TurboModule {
  /** This visitor's ID in the experience cloud. */
  getExperienceCloudId(): Promise<string>;
}

export default TurboModuleRegistry.get<Spec>('VisitorId');
