import { type NavigationProp, type ParamListBase, useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useMemo, useRef, useState } from 'react';
import { useAppForeground } from '../../Components/Frame/useAppForeground';
import { isSameCustomer } from '../../Customer/appUser';
import type { VisibleContent } from '../../Customer/dashboardContent';
import { dashboardTexts } from '../../Localisation/dashboardTexts';
import { formatLoadTime } from '../../Localisation/dates';
import { showAlertText } from '../../Navigation/alerts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { ROUTES_KEPT_ON_LINE_CHANGE, ROUTES_WITH_PRICES } from '../../Navigation/routeNames';
import { AlertActions } from '../../Store/alert';
import { DashboardActions } from '../../Store/dashboard';
import { useAppSelector } from '../../Store/hooks';
import { hasRecentPayment } from '../../Store/paymentLog';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import {
  isLoading,
  loadDashboard,
  refreshDashboard,
  selectDashboardUser,
  selectHasData,
  selectIsDataStale,
} from './loadDashboard';

const MAX_PRICE_AGE_MS = 30 * 60_000;

/**
 * Closes the screens with prices when the user has been away for so long that these may have changed. The prices load again
 * when the screens are next opened.
 */
function useExpiringPrices() {
  // Not `rootNavigationService`, because the host may have opened a second view above this one.
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  useAppForeground((awayMs) => {
    // One of the screens may show the outcome of a payment that the user hasn't seen yet.
    if (hasRecentPayment(store.getState().paymentLog, awayMs)) return;
    const state = navigation.getState();
    const routes = state.routes.filter(({ name }) => !ROUTES_WITH_PRICES.some((route) => route === name));
    if (routes.length < state.routes.length) navigation.reset({ ...state, routes, index: routes.length - 1 });
    store.dispatch(TopUpActions.forgetPrices());
  }, MAX_PRICE_AGE_MS);
}

/** Loads the dashboard, and reloads it when the user switches lines or returns to the app. */
export function useDashboardLoader() {
  const dashboardUser = useAppSelector(selectDashboardUser, isSameCustomer);
  const [hasStarted, setStarted] = useState(false);
  const hasLoadedRef = useRef(false);
  // A layout effect, so that the previous line's data never appears under the new line's name.
  useLayoutEffect(() => {
    setStarted(true);
    if (!dashboardUser) return;
    if (hasLoadedRef.current) {
      refreshDashboard();
      rootNavigationService.closeScreensAbove('DashboardScreen', ROUTES_KEPT_ON_LINE_CHANGE);
    } else loadDashboard();
    hasLoadedRef.current = true;
  }, [dashboardUser]);
  useAppForeground(loadDashboard);
  useExpiringPrices();
  return {
    dashboardUser,
    /** Render the tiles only then, because at startup their data is usually available as soon as it is requested. */
    hasStarted,
  };
}

const NO_CONTENT: VisibleContent = { title: '', discoveryItems: [] };

export function useContent() {
  const config = useAppSelector(({ dashboard }) => dashboard.dashboardConfig);
  const isContentMissing = useAppSelector(({ dashboard }) => dashboard.contentError === true) && !config;
  const content = useMemo<VisibleContent | undefined>(() => config && JSON.parse(config), [config]);
  return { content: isContentMissing ? NO_CONTENT : content, isContentMissing };
}

/** Time of the last successful load. If a refresh fails, the old data keeps its time, and an alert tells the user. */
export function useLastUpdateTime() {
  const isBusy = useAppSelector(isLoading);
  const hasData = useAppSelector(selectHasData);
  const isDataStale = useAppSelector(selectIsDataStale);
  const loadedAt = useAppSelector(({ dashboard }) => dashboard.loadedAt);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only when loading ends, not when `loadedAt` changes
  useLayoutEffect(() => {
    const state = store.getState(); // a new view may just have begun to load
    if (isLoading(state) || !hasData) return;
    if (!isDataStale) return void store.dispatch(DashboardActions.noteLoad());
    if (state.identity.isSelectorShown) return; // nothing loads until the user has selected a line
    const text = dashboardTexts.notUpdated(formatLoadTime(loadedAt ?? Date.now()));
    showAlertText('danger', text, 'DashboardScreen');
    return () => {
      if (store.getState().alert.messageLabel === text) store.dispatch(AlertActions.hideAndClearAlertMessage());
    };
  }, [isBusy, hasData, isDataStale]);
  return hasData && loadedAt ? formatLoadTime(loadedAt) : undefined;
}
