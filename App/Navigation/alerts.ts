import { ALERT_ERRORS } from '../Localisation/alertErrors';
import { type Alert, AlertActions } from '../Store/alert';
import { store } from '../Store/store';
import type { AlertRoute } from './routeNames';

/** Shows a banner with this text on these screens. */
export function showAlertText(type: Alert['type'], messageLabel: string, ...allowedRoutes: AlertRoute[]) {
  store.dispatch(AlertActions.showAlertMessage({ type, messageLabel, allowedRoutes }));
}

/** Shows one of the common messages: `showAlert('danger', 'alert_cart_full', 'SimScreen')`. */
export const showAlert = (type: Alert['type'], messageKey: keyof typeof ALERT_ERRORS, ...allowedRoutes: AlertRoute[]) =>
  showAlertText(type, ALERT_ERRORS[messageKey], ...allowedRoutes);
