import { type CodegenTypes, type TurboModule, TurboModuleRegistry } from 'react-native';

/** Native part of the operator's analytics library. It stores the records and sends them. Times are in milliseconds. */
export interface Spec extends TurboModule {
  setup(environment: string, isExceptionTrackingOn: boolean): void;
  configureNetworkMonitoring(isOn: boolean): void;
  setVerbose(isOn: boolean): void;
  setTraceIdKey(key: string): void;
  setEnvironment(environment: string): void;
  turnSIGMOOnOff(isOn: boolean): void;
  flush(): void;

  setPageName(name: string): void;
  appDidLaunch(time: number): void;
  logEvent(
    type: string,
    name: string,
    value: string,
    page: string,
    componentId: string,
    extra: CodegenTypes.UnsafeObject,
  ): void;
  logCustomEvent(
    name: string,
    value: string,
    page: string,
    componentId: string,
    extra: CodegenTypes.UnsafeObject,
  ): void;
  logExceptionEvent(name: string, stack: string, text: string, isFromScript: boolean): void;
  startTimer(name: string, id: number, time: number): void;
  stopTimer(id: number, time: number): void;

  getSIGMOStatus(): Promise<boolean>;
  getHomeDocStatus(): Promise<boolean>;
  getSettingAPIStatus(): Promise<boolean>;
  getPublicPinningStatus(): Promise<boolean>;
  getTotalEventFlushed(): Promise<number>;
  getEventsCountInDb(): Promise<number>;
  /** In seconds. */
  getAppLaunchTime(): Promise<number>;

  // For testing the library.
  dummy1k(): void;
  invokeNC(): void;
}

export default TurboModuleRegistry.get<Spec>('Sigmo');
