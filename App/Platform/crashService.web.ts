import type { Spec } from './NativeCrashReporter';
import { playedModule, tellService } from './sandbox.web';

export const crashService = playedModule<Spec>((call, ...args) => tellService('Crash reporter', call, ...args));
