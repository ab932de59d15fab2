import { type TurboModule, TurboModuleRegistry } from 'react-native';

export interface Spec extends TurboModule {
  /** A line of the log that goes with the next report. */
  log(line: string): void;
  recordError(name: string, message: string, stack: string): void;
}

export default TurboModuleRegistry.get<Spec>('CrashReporter');
