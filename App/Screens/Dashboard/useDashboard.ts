import { useLayoutEffect, useMemo, useRef, useState } from 'react';
import { useAppForeground } from '../../Components/Frame/useAppForeground';
import { type AppUser, isSameLine } from '../../Customer/appUser';
import type { CustomerContent } from '../../Customer/dashboardContent';
import { dashboardTexts } from '../../Localisation/dashboardTexts';
import { formatDate } from '../../Localisation/dates';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { ROUTES_WITHOUT_BACK, type RouteName } from '../../Navigation/routeNames';
import { AlertActions } from '../../Store/alert';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import {
  isLoading,
  loadDashboard,
  refreshDashboard,
  selectActiveCustomer,
  selectHasData,
  selectIsDataStale,
} from './loadDashboard';

/** Still the same customer after a renewed sign-in, and after the choice of the same line at a start. */
const isSameCustomer = (one?: AppUser, other?: AppUser) =>
  one && other ? one.isSeamless === other.isSeamless && isSameLine(one, other) : one === other;

/**
 * Stays open when another line is chosen: the places where one is chosen as well, the bank's pages and what has come of
 * an order. Whatever else lies over the dashboard was opened for the former line.
 */
const ROUTES_KEPT_ON_LINE_CHANGE: RouteName[] = [
  'AssociateServicesScreen',
  'PaymentWebView',
  'QuoFlexListScreen',
  'QuoFlexProductScreen',
  'RechargeCreditScreen',
  'RoamingScreen',
  ...ROUTES_WITHOUT_BACK,
];

/** Loads the dashboard for whoever is signed in. */
export function useDashboard() {
  const customer = useAppSelector(selectActiveCustomer, isSameCustomer);
  const hasLoadedRef = useRef(false);
  // Before anything is drawn: the figures of one line never stand under the name of the next.
  useLayoutEffect(() => {
    if (!customer) return;
    if (hasLoadedRef.current) {
      refreshDashboard();
      rootNavigationService.closeScreensAbove('DashboardScreen', ROUTES_KEPT_ON_LINE_CHANGE);
    } else loadDashboard();
    hasLoadedRef.current = true;
  }, [customer]);
  useAppForeground(loadDashboard);
  return { customer, ...useContent(), lastUpdate: useLastUpdateTime() };
}

const NO_CONTENT: CustomerContent = { title: '', discoveryItems: [] };

function useContent() {
  const config = useAppSelector(({ dashboard }) => dashboard.dashboardConfig);
  const isContentMissing = useAppSelector(({ dashboard }) => dashboard.contentError === true) && !config;
  const content = useMemo<CustomerContent | undefined>(() => config && JSON.parse(config), [config]);
  return { content: isContentMissing ? NO_CONTENT : content, isContentMissing };
}

const getCurrentTime = () => formatDate(new Date(), 'HH:mm');

/** The time of the figures, if there are any. Those that a failed refresh leaves behind keep theirs, and a banner says so. */
function useLastUpdateTime() {
  const [time, setTime] = useState<string>();
  const isResting = useAppSelector((state) => !isLoading(state));
  const hasData = useAppSelector(selectHasData);
  const isDataStale = useAppSelector(selectIsDataStale);
  // biome-ignore lint/correctness/useExhaustiveDependencies: told once, when they have come or the refresh has failed
  useLayoutEffect(() => {
    if (!isResting || !hasData) return;
    if (!isDataStale) return setTime(getCurrentTime());
    const messageLabel = dashboardTexts.notUpdated(time ?? getCurrentTime());
    store.dispatch(AlertActions.showAlertMessage({ type: 'danger', messageLabel, allowedRoutes: ['DashboardScreen'] }));
  }, [isResting, hasData, isDataStale]);
  return hasData ? time : undefined;
}
