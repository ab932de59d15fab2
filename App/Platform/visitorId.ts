import { hostModule } from './hostModule';
import NativeVisitorId from './NativeVisitorId';

export const readVisitorId = async (): Promise<string> =>
  hostModule('VisitorId', NativeVisitorId).getExperienceCloudId();
