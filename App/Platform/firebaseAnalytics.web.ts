import type { Spec } from './NativeFirebaseAnalytics';
import { playedModule, tellService } from './sandbox.web';

export const firebaseAnalytics = playedModule<Spec>((call, ...args) => tellService('Firebase', call, ...args));
