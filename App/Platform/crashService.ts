import { hostModule } from './hostModule';
import NativeCrashReporter from './NativeCrashReporter';

export const crashService = hostModule('CrashReporter', NativeCrashReporter);
