import { Alert } from 'react-native';
import { recordError } from '../Analytics/crashReporter';
import { appStrings } from '../Localisation/appStrings';
import { isPaused, waitForReturn } from '../Platform/appState';
import { nativeBridge } from '../Platform/nativeBridge';
import { clearWebSession } from '../Platform/webSession';
import { AuthActions } from '../Store/auth';
import { IdentityActions } from '../Store/identity';
import { store } from '../Store/store';

/** Removes the user's data, because the app's state can't be trusted any longer. */
function signOut() {
  const { user } = store.getState().auth;
  const steps = [
    () => nativeBridge.logOut(),
    () => void clearWebSession().catch(recordError),
    () => store.dispatch(IdentityActions.resetIdentityHierarchy()),
    () => {
      const { accessToken, refreshToken } = user ?? {};
      if (accessToken) store.dispatch(AuthActions.userLogoutRequest({ token: accessToken, refreshToken }));
      else store.dispatch(AuthActions.userLogoutSuccess({}));
    },
  ];
  for (const step of steps) {
    try {
      step();
    } catch (error) {
      recordError(error);
    }
  }
}

/** One error often causes others. They share one alert. */
let isAlertOpen = false;

async function showAlert() {
  if (isPaused()) await waitForReturn(); // Android doesn't show alerts that were opened in the background
  const { title, message } = appStrings.fatalError;
  const handleClose = () => {
    isAlertOpen = false;
  };
  // On Android, the host also closes the alert when it closes the app's view.
  Alert.alert(title, message, [{ text: 'OK', onPress: handleClose }], { cancelable: false, onDismiss: handleClose });
}

export function handleScriptError(error: unknown, isFatal: boolean) {
  if (!error) return;
  recordError(error);
  if (!isFatal || isAlertOpen) return;
  isAlertOpen = true;
  signOut();
  showAlert();
}
