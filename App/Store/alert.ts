import { noPayload, slice } from './tools/slice';

export interface Alert {
  type: 'danger' | 'success' | 'warning';
  messageLabel: string;
  /** Routes on which the message is shown. */
  allowedRoutes: string[];
}

export const INITIAL_STATE = {
  type: '' as Alert['type'] | '',
  messageLabel: '',
  allowedRoutes: [] as string[],
  fadingOut: false,
};

export const {
  Types: AlertTypes,
  Actions: AlertActions,
  Selectors: AlertSelectors,
  cases: { showAlertMessage, setFadeOut, clearAlertMessage },
  reducer: alertReducer,
} = slice('alert', INITIAL_STATE, (on) => ({
  showAlertMessage: on(
    (alert: Alert) => ({ alert }),
    (_, { alert: { type, messageLabel, allowedRoutes } }) => ({ type, messageLabel, allowedRoutes, fadingOut: false }),
  ),
  setFadeOut: on(noPayload, { fadingOut: true }),
  clearAlertMessage: on(noPayload, INITIAL_STATE),
  hideAndClearAlertMessage: on(noPayload), // handled by a saga; the state doesn't change
}));
