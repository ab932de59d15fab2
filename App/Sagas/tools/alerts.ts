import { put } from 'redux-saga/effects';
import { ALERT_ERRORS } from '../../Localisation/alertErrors';
import type { RouteName } from '../../Navigation/routeNames';
import type { ApiError } from '../../Services/apiResponse';
import { type Alert, AlertActions } from '../../Store/alert';

/** Shows a text on these screens: `yield showAlertText('success', texts.recharged, 'DashboardScreen')`. */
export const showAlertText = (type: Alert['type'], messageLabel: string, ...allowedRoutes: RouteName[]) =>
  put(AlertActions.showAlertMessage({ type, messageLabel, allowedRoutes }));

/** Shows one of the common messages: `yield showAlert('danger', 'alert_cart_full', 'SimScreen')`. */
export const showAlert = (type: Alert['type'], messageKey: keyof typeof ALERT_ERRORS, ...allowedRoutes: RouteName[]) =>
  showAlertText(type, ALERT_ERRORS[messageKey], ...allowedRoutes);

/** Shows an error after a change. Without a response, it doesn't say that the change failed: it may have been made. */
export const showErrorAlert = ({ isOutcomeUnknown }: ApiError, ...allowedRoutes: RouteName[]) =>
  showAlert('danger', isOutcomeUnknown ? 'alert_warning_message' : 'alert_error_message', ...allowedRoutes);
