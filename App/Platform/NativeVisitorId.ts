import { type TurboModule, TurboModuleRegistry } from 'react-native';

export interface Spec extends TurboModule {
  /** The id under which the experience cloud knows this visitor. */
  getExperienceCloudId(): Promise<string>;
}

export default TurboModuleRegistry.get<Spec>('VisitorId');
