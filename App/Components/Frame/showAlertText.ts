import type { RouteName } from '../../Navigation/routeNames';
import { type Alert, AlertActions } from '../../Store/alert';
import { store } from '../../Store/store';

/** Shows a banner with this text on these screens. In sagas, use the effect of the same name in `Sagas/tools/alerts`. */
export const showAlertText = (type: Alert['type'], messageLabel: string, ...allowedRoutes: RouteName[]) =>
  store.dispatch(AlertActions.showAlertMessage({ type, messageLabel, allowedRoutes }));
