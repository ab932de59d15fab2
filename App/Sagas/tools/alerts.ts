import { put } from 'redux-saga/effects';
import { ALERT_ERRORS } from '../../Localisation/alertErrors';
import type { RouteName } from '../../Navigation/routeNames';
import type { ApiError } from '../../Services/apiResponse';
import { type Alert, AlertActions } from '../../Store/alert';

/** Shows a message of the table over the headers of these screens: `yield showAlert('danger', 'alert_cart_full', 'SimScreen')`. */
export const showAlert = (type: Alert['type'], messageKey: keyof typeof ALERT_ERRORS, ...allowedRoutes: RouteName[]) =>
  put(AlertActions.showAlertMessage({ type, messageLabel: ALERT_ERRORS[messageKey], allowedRoutes }));

/** The message for a change that failed. Where no answer came it doesn't say so: it may have been done. */
export const showErrorAlert = ({ isOutcomeUnknown }: ApiError, ...allowedRoutes: RouteName[]) =>
  showAlert('danger', isOutcomeUnknown ? 'alert_warning_message' : 'alert_error_message', ...allowedRoutes);
