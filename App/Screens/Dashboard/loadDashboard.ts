import { dashboardEvents } from '../../Analytics/dashboardEvents';
import type { AppUser } from '../../Customer/appUser';
import { isHybrid, isNonQuorvel, isPrepaidFlex } from '../../Customer/kinds';
import { DashboardActions } from '../../Store/dashboard';
import { FAQActions } from '../../Store/FAQ';
import { QuoFlexActions } from '../../Store/quoFlex';
import type { RootState } from '../../Store/reducers';
import { store } from '../../Store/store';

/** A customer with a password has data of their own once a subscription is selected. */
export function selectActiveCustomer({ auth: { user, isLoggedIn } }: RootState) {
  const isServed = isLoggedIn && user && (user.isSeamless || user.legacyRole || isNonQuorvel(user));
  return isServed ? user : undefined;
}

/** The figures are on their way. */
export const isLoading = ({ dashboard }: RootState) => dashboard.loading === true || dashboard.paymentLoading;

function requestDashboard(user: AppUser, shouldLoadPayment: boolean) {
  const userData = user.legacyRole ?? {};
  store.dispatch(DashboardActions.loadDashboardRequest({ user, userData }));
  store.dispatch(FAQActions.FAQRequest());
  store.dispatch(FAQActions.isKiruOnRequest());
  if (isPrepaidFlex(userData)) store.dispatch(QuoFlexActions.getQuoFlexStatusDataAttempt());
  if (shouldLoadPayment) store.dispatch(DashboardActions.getPaymentRequest({ user, userData }));
}

/** Asks for all that the dashboard shows. */
export function loadDashboard() {
  const user = selectActiveCustomer(store.getState());
  if (user) requestDashboard(user, user.legacyRole !== undefined && !isHybrid(user)); // a hybrid customer's tiles show no payment
}

/** Asks for it anew, for what may have changed. A bill that closes because its customer signs out asks for nothing. */
export function refreshDashboard() {
  const user = selectActiveCustomer(store.getState());
  if (!user) return;
  dashboardEvents.onRefreshClick();
  requestDashboard(user, user.legacyRole !== undefined);
}

/** A hasty press adds nothing to what is under way. */
export function refreshIfIdle() {
  if (!isLoading(store.getState())) refreshDashboard();
}

const selectIsPaymentShown = ({ auth, dashboard }: RootState) =>
  dashboard.payment !== null && !(auth.user && isHybrid(auth.user));

/** Something was read for this line. Who has none sees only the content. */
export const selectHasData = (state: RootState) =>
  !state.auth.user?.legacyRole || state.dashboard.costControl !== null || selectIsPaymentShown(state);

/** A refresh failed, and what it should have replaced is still shown. */
export function selectIsDataStale(state: RootState) {
  const { error, contentError, paymentError, costControl, dashboardConfig } = state.dashboard;
  const isConsumptionStale = (error || state.quoFlex.hasPlanFailed) && costControl;
  return Boolean(
    isConsumptionStale || (error && contentError && dashboardConfig) || (paymentError && selectIsPaymentShown(state)),
  );
}
