import { hostModule } from './hostModule';
import NativeVisitorId from './NativeVisitorId';

/** The id under which the experience cloud knows this visitor. */
export const readVisitorId = async (): Promise<string> =>
  hostModule('VisitorId', NativeVisitorId).getExperienceCloudId();
