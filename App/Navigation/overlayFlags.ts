import { DashboardActions } from '../Store/dashboard';
import { store } from '../Store/store';

/**
 * These actions only toggle their flag, so dispatch them through `setFlag`. An extra action would invert the flag until
 * the app is restarted.
 */
const TOGGLE_ACTIONS = {
  trayVisible: DashboardActions.changeTrayVisibility,
  IDSVisible: DashboardActions.changeIDSVisibility,
  AdobeVisible: DashboardActions.changeAdobeVisibility,
  backPressed: DashboardActions.backPressed,
};

function setFlag(flag: keyof typeof TOGGLE_ACTIONS, isOn: boolean) {
  if (store.getState().dashboard[flag] !== isOn) store.dispatch(TOGGLE_ACTIONS[flag]());
}

/** Call this when the tray, the identity selector or the campaign offer opens or closes. */
export function setOverlayShown(overlay: 'trayVisible' | 'IDSVisible' | 'AdobeVisible', isShown: boolean) {
  if (isShown) setFlag('backPressed', false); // ignore earlier taps on the back key
  setFlag(overlay, isShown);
}

/** Set when the user taps the back key. The overlay that closes in response resets it. */
export const setBackPressed = (isPressed: boolean) => setFlag('backPressed', isPressed);
