import { AppState } from 'react-native';
import { observeScriptErrors } from '../Platform/scriptErrors';
import { sigmo } from '../Platform/sigmo';
import { IS_IOS_DEVICE } from '../Theme/device';
import { describeError } from './crashReporter';
import { runSafely } from './runSafely';

export const EnvironmentTypes = { GCP_TEST: 'GCP_TEST', GCP_PRE: 'GCP_PRE', GCP_PROD: 'GCP_PROD' } as const;
type Environment = keyof typeof EnvironmentTypes;

let config = {
  isSigmoOn: true,
  environment: EnvironmentTypes.GCP_TEST as Environment,
  isExceptionTrackingOn: true,
  isNetworkTrackingOn: false,
  isVerbose: false,
  traceIdKey: 'ql-trace-transaction-id',
};
type Options = Partial<Omit<typeof config, 'isSigmoOn'>>;

/** Page to which events are assigned: the screen or tracked component that appeared last. */
let currentRouteName: string | undefined;
let isLaunchReported = false;
let appState = 'foreground';

type Sigmo = Required<typeof sigmo>;
const callSigmo = <Call extends keyof Sigmo>(call: Call, ...args: Parameters<Sigmo[Call]>) =>
  runSafely(() => (sigmo[call] as (...args: unknown[]) => void)(...args));

function handleAppStateChange(next: string) {
  const state = next === 'active' ? 'foreground' : 'background';
  if (state === appState || !config.isSigmoOn) return;
  if (state === 'background') callSigmo('flush');
  appState = state;
  SigmoTracker.logEvent('Application', 'NA', `Application enters ${state}`);
}

/** TypeScript part of the operator's analytics library. The native part stores and sends the records. */
export const SigmoTracker = {
  version: () => '3.1.3',
  getConfig: () => ({ ...config }),
  getCurrentRouteName: () => currentRouteName,

  init(options: Options = {}) {
    const next = { ...config, ...options };
    callSigmo('setup', next.environment, next.isExceptionTrackingOn);
    callSigmo('configureNetworkMonitoring', next.isNetworkTrackingOn);
    callSigmo('setVerbose', next.isVerbose);
    callSigmo('setTraceIdKey', next.traceIdKey);
    if (next.isExceptionTrackingOn) observeScriptErrors(SigmoTracker.logExceptionEvent, 200);
    config = next;
    if (!IS_IOS_DEVICE) AppState.addEventListener('change', handleAppStateChange);
  },
  setNetworkMonitoring(isNetworkTrackingOn: boolean) {
    callSigmo('configureNetworkMonitoring', isNetworkTrackingOn);
    config = { ...config, isNetworkTrackingOn };
  },
  setVerbose(isVerbose: boolean) {
    callSigmo('setVerbose', isVerbose);
    config = { ...config, isVerbose };
  },
  setEnvironment(environment: Environment) {
    callSigmo('setEnvironment', environment);
    config = { ...config, environment };
  },
  setTraceIdKey(traceIdKey: string) {
    callSigmo('setTraceIdKey', traceIdKey);
    config = { ...config, traceIdKey };
  },
  turnSIGMOOnOff(isSigmoOn: boolean) {
    callSigmo('turnSIGMOOnOff', isSigmoOn);
    config = { ...config, isSigmoOn };
  },

  logEvent(type: string, name: string, value: string, page = currentRouteName, componentId = 'NA', extra: object = {}) {
    callSigmo('logEvent', type, name, value, page ?? 'NA', componentId, extra);
  },
  logCustomEvent(name: string, value: string, page = currentRouteName, extra: object = {}) {
    callSigmo('logCustomEvent', name, value, page ?? 'NA', 'NA', extra);
  },
  logExceptionEvent(error: Error) {
    const { name, message, stack } = describeError(error);
    callSigmo('logExceptionEvent', name, stack, `${name}: ${message}`, true);
  },
  startTimer: (name: string, id: number, time = Date.now()) => callSigmo('startTimer', name, id, time),
  stopTimer: (id: number, time = Date.now()) => callSigmo('stopTimer', id, time),
  setPageName(name: string) {
    callSigmo('setPageName', name);
    currentRouteName = name;
  },
  /** Sets the current page without notifying the native part, which receives page changes from the navigation. */
  enterPage(name: string) {
    currentRouteName = name;
  },
  /** Only the first call has an effect. */
  appDidLaunch(page = currentRouteName, time = Date.now()) {
    if (isLaunchReported) return;
    isLaunchReported = true;
    if (page) callSigmo('setPageName', page);
    callSigmo('appDidLaunch', time);
  },

  getSIGMOStatus: () => sigmo.getSIGMOStatus(),
  getHomeDocStatus: () => sigmo.getHomeDocStatus(),
  getSettingAPIStatus: () => sigmo.getSettingAPIStatus(),
  getPublicPinningStatus: () => sigmo.getPublicPinningStatus(),
  getTotalEventFlushed: () => sigmo.getTotalEventFlushed(),
  getEventsCountInDb: () => sigmo.getEventsCountInDb(),
  /** Truncated to two decimals, not rounded. */
  async getAppLaunchTime() {
    const seconds = String(await sigmo.getAppLaunchTime());
    return `${/^\d+(\.\d{1,2})?/.exec(seconds)?.[0]} secs`;
  },
};
