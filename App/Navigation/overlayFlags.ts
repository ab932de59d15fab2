import { DashboardActions } from '../Store/dashboard';
import { store } from '../Store/store';

/** The actions only flip their flag: sent blindly, one too many would turn its meaning round for the rest of the run. */
const TOGGLE_ACTIONS = {
  trayVisible: DashboardActions.changeTrayVisibility,
  IDSVisible: DashboardActions.changeIDSVisibility,
  AdobeVisible: DashboardActions.changeAdobeVisibility,
  backPressed: DashboardActions.backPressed,
};

function setFlag(flag: keyof typeof TOGGLE_ACTIONS, isOn: boolean) {
  if (store.getState().dashboard[flag] !== isOn) store.dispatch(TOGGLE_ACTIONS[flag]());
}

/** Says that the tray, the identity selector or the campaign offer has opened or closed. */
export function setOverlayShown(overlay: 'trayVisible' | 'IDSVisible' | 'AdobeVisible', isShown: boolean) {
  if (isShown) setFlag('backPressed', false); // a press from before isn't meant for it
  setFlag(overlay, isShown);
}

/** The back key was pressed; the overlay that closes for it clears the flag. */
export const setBackPressed = (isPressed: boolean) => setFlag('backPressed', isPressed);
