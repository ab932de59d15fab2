import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { dashboardEvents } from '../../Analytics/dashboardEvents';
import { type AppUser, isNonQuorvel, isQuoFlexUserCheck, type LegacyRole } from '../../Customer/appUser';
import type { CustomerContent } from '../../Customer/dashboardContent';
import { formatDate } from '../../Localisation/dates';
import { DashboardActions } from '../../Store/dashboard';
import { useStoreState } from '../../Store/hooks';
import { QuoFlexActions } from '../../Store/quoFlex';
import type { RootState } from '../../Store/reducers';
import { store } from '../../Store/store';

const timeNow = () => formatDate(new Date(), 'HH:mm');

/** A customer with a password has data of their own once a subscription is selected. */
function servedCustomer({ auth: { user, isLoggedIn } }: RootState) {
  const isServed = isLoggedIn && user && (user.isSeamless || user.legacyRole || isNonQuorvel(user));
  return isServed ? user : undefined;
}

const TOKENS = ['accessToken', 'refreshToken'];

/**
 * New tokens alone make no other customer. The call that brought them is sent again by itself: a load for them as well
 * would never end where every answer asks for new tokens.
 */
const isSame = (user: AppUser, former: AppUser) =>
  (Object.keys(user) as (keyof AppUser)[]).every((field) => TOKENS.includes(field) || user[field] === former[field]);

function ask(user: AppUser, userData: LegacyRole = {}, isPaymentShown = true) {
  store.dispatch(DashboardActions.loadDashboardRequest({ user, userData }));
  if (userData.customerType === 'prepaid' && isQuoFlexUserCheck(userData))
    store.dispatch(QuoFlexActions.getQuoFlexStatusDataAttempt());
  if (user.legacyRole && isPaymentShown) store.dispatch(DashboardActions.getPaymentRequest({ user, userData }));
}

/** Loads the dashboard for whoever is signed in, and keeps its content while only the figures are asked for again. */
export function useDashboard() {
  const user = useStoreState(servedCustomer);
  const config = useStoreState(({ dashboard }) => dashboard.dashboardConfig);
  const [shown, setShown] = useState<{ config: string; content: CustomerContent }>();
  const [lastUpdate, setLastUpdate] = useState(timeNow);
  if (config && config !== shown?.config) setShown({ config, content: JSON.parse(config) });

  const load = useCallback(() => {
    const customer = servedCustomer(store.getState());
    if (!customer) return;
    const { legacyRole } = customer;
    setLastUpdate(timeNow());
    // A hybrid customer's first tiles show no payment.
    ask(customer, { ...legacyRole, customerType: legacyRole?.qlCustomerType }, legacyRole?.customerType !== 'hybrid');
  }, []);
  const refresh = useCallback(() => {
    const customer = servedCustomer(store.getState());
    if (!customer) return; // such as a bill that closes because its customer signs out
    setLastUpdate(timeNow());
    setShown(undefined);
    dashboardEvents.onRefreshClick();
    ask(customer, customer.legacyRole);
  }, []);

  const former = useRef<AppUser>(undefined);
  // Before anything is drawn: the figures of one line never stand under the name of the next.
  useLayoutEffect(() => {
    if (!user) return;
    if (!former.current) load();
    else if (!isSame(user, former.current)) refresh();
    former.current = user;
  }, [user, load, refresh]);

  useLoadOnReconnection(load);
  return { content: shown?.content, lastUpdate, retry: load, refresh };
}

/** What failed while there was no connection is asked for again when there is one: once, then the customer decides. */
function useLoadOnReconnection(load: () => void) {
  const isConnected = useStoreState(({ app }) => app.isConnected !== false);
  const isResting = useStoreState(({ dashboard }) => dashboard.loading === false && !dashboard.paymentLoading);
  const hasFailed = useStoreState(({ dashboard }) => Boolean(dashboard.error || dashboard.paymentError));
  const wasCutOff = useRef(false);
  useEffect(() => {
    if (!isConnected) wasCutOff.current = true;
    else if (isResting) {
      if (wasCutOff.current && hasFailed) load();
      wasCutOff.current = false;
    }
  }, [isConnected, isResting, hasFailed, load]);
}
