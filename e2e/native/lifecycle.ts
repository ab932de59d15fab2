import type { AppProcess } from './appProcess.ts';
import type { Functions } from './modules.ts';

interface LifecycleOptions {
  isIOS: boolean;
  appProcess: AppProcess;
  emit: (event: string, ...args: unknown[]) => void;
}

/** iOS lets an app run for this long after the user has left it. */
const IOS_BACKGROUND_MS = 5_000;
/** Time in which the user closes a dialog or a picker. */
const DIALOG_MS = 50;

const PERMISSION_DIALOGS = /^RNPermissions\.request/;
const PICKERS = /^(ExponentImagePicker\.launch|ExpoDocumentPicker\.getDocument)/;
const HOST_SCREENS = /^HostBridge\.(show|nav|goTo|pay|getPay|updateProfile)/;
const OTHER_APPS = /^((IntentAndroid|LinkingManager)\.openURL|HostBridge\.minimizeApp)/;

/**
 * Decides when the app runs. On Android, its timers stop as soon as another activity is in front of it: another app, a
 * screen of the host, a picker or a permission dialog. Responses and events still arrive. On iOS, only another app stops
 * it, but then completely.
 */
export function createLifecycle({ isIOS, appProcess, emit }: LifecycleOptions) {
  let state: 'active' | 'inactive' | 'background' = 'active';
  let suspension: NodeJS.Timeout | undefined;

  function setState(newState: typeof state) {
    if (newState === state) return;
    state = newState;
    emit('appStateDidChange', { app_state: state });
  }

  function pauseActivity() {
    appProcess.pauseTimers();
    setState('background');
  }

  const actions = {
    /** Opens another app, or locks the phone. */
    leaveApp() {
      if (!isIOS) return pauseActivity();
      setState('inactive');
      setState('background');
      suspension ??= setTimeout(appProcess.suspend, IOS_BACKGROUND_MS);
    },
    /** Opens a native screen of the host in front of the app. */
    openHostScreen() {
      if (!isIOS) pauseActivity();
    },
    /** Covers the app with a call or the notification centre. */
    interrupt() {
      if (isIOS) setState('inactive');
    },
    /** Ends any of the above. */
    returnToApp() {
      clearTimeout(suspension);
      suspension = undefined;
      appProcess.resume();
      setState('active');
      appProcess.resumeTimers();
    },
  };

  /** Returns a native function that also changes the app's state as on a phone, if it covers the app. */
  function coverApp(name: string, call: Functions[string]): Functions[string] {
    if (OTHER_APPS.test(name) || HOST_SCREENS.test(name))
      return (...args) => {
        setTimeout(OTHER_APPS.test(name) ? actions.leaveApp : actions.openHostScreen);
        return call(...args);
      };
    const isPicker = PICKERS.test(name);
    if (!isPicker && !PERMISSION_DIALOGS.test(name)) return call;
    return async (...args) => {
      if (!isIOS) pauseActivity();
      else if (!isPicker) actions.interrupt();
      await new Promise((resolve) => setTimeout(resolve, DIALOG_MS));
      // The app receives a picked file just before it continues, but the result of a permission request afterwards.
      if (isPicker) setImmediate(actions.returnToApp);
      else actions.returnToApp();
      return call(...args);
    };
  }

  return { actions, coverApp, getState: () => state };
}
