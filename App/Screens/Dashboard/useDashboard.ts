import { useCallback, useEffect, useRef, useState } from 'react';
import { dashboardEvents } from '../../Analytics/dashboardEvents';
import { formatDate } from '../../Localisation/dates';
import type { CustomerContent } from '../../Services/dashboardContent';
import { isQuoFlexUserCheck } from '../../Services/quoFlex';
import { type AppUser, isNonQuorvel } from '../../Store/appUser';
import { DashboardActions } from '../../Store/dashboard';
import { useDispatch, useStoreState } from '../../Store/hooks';
import { QuoFlexActions } from '../../Store/quoFlex';

const timeNow = () => formatDate(new Date(), 'HH:mm');

/** A customer with a password has data of their own once a subscription is selected. */
const isServed = (user: AppUser) => user.isSeamless || user.legacyRole !== undefined || isNonQuorvel(user);

const TOKENS = ['accessToken', 'refreshToken'];

/**
 * New tokens alone make no other customer. The call that brought them is sent again by itself: a load for them as well
 * would never end where every answer asks for new tokens.
 */
const isSame = (user: AppUser, former: AppUser) =>
  (Object.keys(user) as (keyof AppUser)[]).every((field) => TOKENS.includes(field) || user[field] === former[field]);

/** Loads the dashboard for whoever is signed in, and keeps its content while only the figures are asked for again. */
export function useDashboard() {
  const dispatch = useDispatch();
  const user = useStoreState(({ auth }) => auth.user);
  const isLoggedIn = useStoreState(({ auth }) => auth.isLoggedIn);
  const config = useStoreState(({ dashboard }) => dashboard.dashboardConfig);
  const [shown, setShown] = useState<{ config: string; content: CustomerContent }>();
  const [lastUpdate, setLastUpdate] = useState(timeNow);
  if (config && config !== shown?.config) setShown({ config, content: JSON.parse(config) });

  const loadStatus = useCallback(
    ({ legacyRole }: AppUser) => {
      if (legacyRole?.customerType === 'prepaid' && isQuoFlexUserCheck(legacyRole))
        dispatch(QuoFlexActions.getQuoFlexStatusDataAttempt());
    },
    [dispatch],
  );

  const load = useCallback(
    (customer: AppUser) => {
      const { legacyRole } = customer;
      const userData = { ...legacyRole, customerType: legacyRole?.qlCustomerType };
      dispatch(DashboardActions.loadDashboardRequest({ user: customer, userData }));
      loadStatus(customer);
      // A hybrid customer's first tiles show no payment.
      if (legacyRole && legacyRole.customerType !== 'hybrid')
        dispatch(DashboardActions.getPaymentRequest({ user: customer, userData }));
    },
    [dispatch, loadStatus],
  );

  const refresh = useCallback(
    (customer: AppUser) => {
      const { legacyRole: userData } = customer;
      setLastUpdate(timeNow());
      setShown(undefined);
      dashboardEvents.onRefreshClick();
      dispatch(DashboardActions.loadDashboardRequest({ user: customer, userData: userData ?? {} }));
      loadStatus(customer);
      if (userData) dispatch(DashboardActions.getPaymentRequest({ user: customer, userData }));
    },
    [dispatch, loadStatus],
  );

  const served = useRef<AppUser>(undefined);
  useEffect(() => {
    if (!user || !isLoggedIn || !isServed(user)) return;
    const former = served.current;
    served.current = user;
    if (!former) load(user);
    else if (!isSame(user, former)) refresh(user);
  }, [user, isLoggedIn, load, refresh]);

  return {
    content: shown?.content,
    lastUpdate,
    retry: () => user && load(user),
    refresh: useCallback(() => served.current && refresh(served.current), [refresh]),
  };
}
