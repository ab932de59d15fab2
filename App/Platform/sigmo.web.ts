import type { Spec } from './NativeSigmo';
import { playedModule, tellService } from './sandbox.web';

export const sigmo = playedModule<Spec>((call, ...args) => tellService('SIGMO', call, ...args), {
  getSIGMOStatus: async () => true,
  getHomeDocStatus: async () => true,
  getSettingAPIStatus: async () => true,
  getPublicPinningStatus: async () => true,
  getTotalEventFlushed: async () => 0,
  getEventsCountInDb: async () => 0,
  getAppLaunchTime: async () => performance.now() / 1000,
});
