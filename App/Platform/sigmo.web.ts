import type { Spec } from './NativeSigmo';
import { createSandboxModule, postToService } from './sandbox.web';

export const sigmo = createSandboxModule<Spec>((call, ...args) => postToService('SIGMO', call, ...args), {
  getSIGMOStatus: async () => true,
  getHomeDocStatus: async () => true,
  getSettingAPIStatus: async () => true,
  getPublicPinningStatus: async () => true,
  getTotalEventFlushed: async () => 0,
  getEventsCountInDb: async () => 0,
  getAppLaunchTime: async () => performance.now() / 1000,
});
