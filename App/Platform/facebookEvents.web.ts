import type { Spec } from './NativeFacebookEvents';
import { createSandboxModule, postToService } from './sandbox.web';

export const facebookEvents = createSandboxModule<Spec>((call, ...args) => postToService('Facebook', call, ...args));
