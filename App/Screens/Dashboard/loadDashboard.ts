import { dashboardEvents } from '../../Analytics/dashboardEvents';
import type { AppUser } from '../../Customer/appUser';
import { isHybrid, isPrepaidFlex, needsLine } from '../../Customer/kinds';
import { DashboardActions } from '../../Store/dashboard';
import { FAQActions } from '../../Store/FAQ';
import { QuoFlexActions } from '../../Store/quoFlex';
import type { RootState } from '../../Store/reducers';
import { store } from '../../Store/store';

/** Returns the user if the dashboard can load. After a password sign-in, customers have to select a line first. */
export function selectDashboardUser({ auth: { user, isLoggedIn } }: RootState) {
  return isLoggedIn && user && !needsLine(user) ? user : undefined;
}

export const isLoading = ({ dashboard }: RootState) => dashboard.loading === true || dashboard.paymentLoading;

function requestDashboard(user: AppUser, shouldLoadPayment: boolean) {
  const userData = user.legacyRole ?? {};
  // First, because prefetched tiles are done at once. As soon as nothing is loading, the app selects the user's line. That
  // replaces the tokens, so these requests would have to be sent again.
  if (shouldLoadPayment) store.dispatch(DashboardActions.getPaymentRequest({ user, userData }));
  if (isPrepaidFlex(userData)) store.dispatch(QuoFlexActions.getQuoFlexStatusDataAttempt());
  store.dispatch(DashboardActions.loadDashboardRequest({ user, userData }));
  store.dispatch(FAQActions.FAQRequest());
  store.dispatch(FAQActions.isKiruOnRequest());
}

export function loadDashboard() {
  const user = selectDashboardUser(store.getState());
  // Hybrid customers have no payment tile.
  if (user) requestDashboard(user, user.legacyRole !== undefined && !isHybrid(user));
}

/** Reloads the dashboard. Does nothing after log-out, because the bill screen calls this whenever it closes. */
export function refreshDashboard() {
  const user = selectDashboardUser(store.getState());
  if (!user) return;
  dashboardEvents.onRefreshClick();
  requestDashboard(user, user.legacyRole !== undefined);
}

export function refreshIfIdle() {
  if (!isLoading(store.getState())) refreshDashboard();
}

const selectIsPaymentShown = ({ auth, dashboard }: RootState) =>
  dashboard.payment !== null && !(auth.user && isHybrid(auth.user));

/** Whether there is any data for this line. Users without a line see only the content. */
export const selectHasData = (state: RootState) =>
  !state.auth.user?.legacyRole || state.dashboard.costControl !== null || selectIsPaymentShown(state);

/** Whether a refresh failed while older data is still shown. */
export function selectIsDataStale(state: RootState) {
  const { error, contentError, paymentError, costControl, dashboardConfig } = state.dashboard;
  const isConsumptionStale = (error || state.quoFlex.hasPlanFailed) && costControl;
  return Boolean(
    isConsumptionStale || (error && contentError && dashboardConfig) || (paymentError && selectIsPaymentShown(state)),
  );
}
