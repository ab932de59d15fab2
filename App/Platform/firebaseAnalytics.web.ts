import type { Spec } from './NativeFirebaseAnalytics';
import { createSandboxModule, postToService } from './sandbox.web';

export const firebaseAnalytics = createSandboxModule<Spec>((call, ...args) => postToService('Firebase', call, ...args));
