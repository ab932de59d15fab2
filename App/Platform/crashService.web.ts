import type { Spec } from './NativeCrashReporter';
import { createSandboxModule, postToService } from './sandbox.web';

export const crashService = createSandboxModule<Spec>((call, ...args) =>
  postToService('Crash reporter', call, ...args),
);
