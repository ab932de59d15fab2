import { AppState } from 'react-native';
import { overhearScriptErrors } from '../Platform/scriptErrors';
import { sigmo } from '../Platform/sigmo';
import { IS_IOS_DEVICE } from '../Theme/device';
import { describeError } from './crashReporter';
import { runSafely } from './runSafely';

/** The back ends that may take the records. */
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

/** The page that events belong to: a screen, or the tracked part of one that was shown last. */
let currentRouteName: string | undefined;
let isLaunchReported = false;
let appState = 'foreground';

type Sigmo = Required<typeof sigmo>;
const tell = <Call extends keyof Sigmo>(call: Call, ...args: Parameters<Sigmo[Call]>) =>
  runSafely(() => (sigmo[call] as (...args: unknown[]) => void)(...args));

function followAppState(next: string) {
  const state = next === 'active' ? 'foreground' : 'background';
  if (state === appState || !config.isSigmoOn) return;
  if (state === 'background') tell('flush');
  appState = state;
  SigmoTracker.logEvent('Application', 'NA', `Application enters ${state}`);
}

/** The script side of the operator's analytics library: the native side keeps the records and sends them. */
export const SigmoTracker = {
  version: () => '3.1.3',
  getConfig: () => ({ ...config }),
  getCurrentRouteName: () => currentRouteName,

  init(options: Options = {}) {
    const next = { ...config, ...options };
    tell('setup', next.environment, next.isExceptionTrackingOn);
    tell('configureNetworkMonitoring', next.isNetworkTrackingOn);
    tell('setVerbose', next.isVerbose);
    tell('setTraceIdKey', next.traceIdKey);
    if (next.isExceptionTrackingOn) overhearScriptErrors(SigmoTracker.logExceptionEvent, 200);
    config = next;
    if (!IS_IOS_DEVICE) AppState.addEventListener('change', followAppState);
  },
  setNetworkMonitoring(isNetworkTrackingOn: boolean) {
    tell('configureNetworkMonitoring', isNetworkTrackingOn);
    config = { ...config, isNetworkTrackingOn };
  },
  setVerbose(isVerbose: boolean) {
    tell('setVerbose', isVerbose);
    config = { ...config, isVerbose };
  },
  setEnvironment(environment: Environment) {
    tell('setEnvironment', environment);
    config = { ...config, environment };
  },
  setTraceIdKey(traceIdKey: string) {
    tell('setTraceIdKey', traceIdKey);
    config = { ...config, traceIdKey };
  },
  turnSIGMOOnOff(isSigmoOn: boolean) {
    tell('turnSIGMOOnOff', isSigmoOn);
    config = { ...config, isSigmoOn };
  },

  logEvent(type: string, name: string, value: string, page = currentRouteName, componentId = 'NA', extra: object = {}) {
    tell('logEvent', type, name, value, page ?? 'NA', componentId, extra);
  },
  logCustomEvent(name: string, value: string, page = currentRouteName, extra: object = {}) {
    tell('logCustomEvent', name, value, page ?? 'NA', 'NA', extra);
  },
  logExceptionEvent(error: Error) {
    const { name, message, stack } = describeError(error);
    tell('logExceptionEvent', name, stack, `${name}: ${message}`, true);
  },
  startTimer: (name: string, id: number, time = Date.now()) => tell('startTimer', name, id, time),
  stopTimer: (id: number, time = Date.now()) => tell('stopTimer', id, time),
  setPageName(name: string) {
    tell('setPageName', name);
    currentRouteName = name;
  },
  /** The page becomes the current one, but the native side isn't told: it hears of pages by navigation. */
  enterPage(name: string) {
    currentRouteName = name;
  },
  /** Once a run. */
  appDidLaunch(page = currentRouteName, time = Date.now()) {
    if (isLaunchReported) return;
    isLaunchReported = true;
    if (page) tell('setPageName', page);
    tell('appDidLaunch', time);
  },

  getSIGMOStatus: () => sigmo.getSIGMOStatus(),
  getHomeDocStatus: () => sigmo.getHomeDocStatus(),
  getSettingAPIStatus: () => sigmo.getSettingAPIStatus(),
  getPublicPinningStatus: () => sigmo.getPublicPinningStatus(),
  getTotalEventFlushed: () => sigmo.getTotalEventFlushed(),
  getEventsCountInDb: () => sigmo.getEventsCountInDb(),
  /** Cut to two decimals, not rounded. */
  async getAppLaunchTime() {
    const seconds = String(await sigmo.getAppLaunchTime());
    return `${/^\d+(\.\d{1,2})?/.exec(seconds)?.[0]} secs`;
  },
};
