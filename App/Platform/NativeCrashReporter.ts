import { type TurboModule, TurboModuleRegistry } from 'react-native';

export interface Spec extends TurboModule {
  /** Adds a line to the log that is sent with the next report. */
  log(line: string): void;
  recordError(name: string, message: string, stack: string): void;
}

export default TurboModuleRegistry.get<Spec>('CrashReporter');
