import { put } from 'redux-saga/effects';
import { ALERT_ERRORS } from '../../Localisation/alertErrors';
import type { RouteName } from '../../Navigation/routeNames';
import { type Alert, AlertActions } from '../../Store/alert';

/** Shows a message of the table over the headers of these screens: `yield banner('danger', 'alert_cart_full', 'SimScreen')`. */
export const banner = (type: Alert['type'], text: keyof typeof ALERT_ERRORS, ...allowedRoutes: RouteName[]) =>
  put(AlertActions.showAlertMessage({ type, messageLabel: ALERT_ERRORS[text], allowedRoutes }));
