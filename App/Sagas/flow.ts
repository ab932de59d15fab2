import { rootNavigationService } from '../Navigation/rootNavigationService';
import { isRouteName, type RouteName } from '../Navigation/routeNames';
import { FlowActions } from '../Store/flow';
import type { ActionOf } from '../Store/slice';
import { call, latest } from './effects';

/** An entry of the shop that is no screen of its own. */
const SCREENS: Record<string, RouteName> = { EshopFlexPromoList: 'EshopDashboardScreen' };

/** The shop's back end will first be asked what this customer may buy; until then every entry just opens. */
function* handlePrimeEntryPoints({ screenName }: ActionOf<typeof FlowActions.handlePrimeEntryPoints>) {
  const screen = SCREENS[screenName] ?? screenName;
  if (isRouteName(screen)) yield* call(rootNavigationService.navigate, screen);
}

export function* watchFlowActions() {
  yield latest(FlowActions.handlePrimeEntryPoints, handlePrimeEntryPoints);
}
