import { type ComponentProps, type ComponentType, useEffect, useState } from 'react';
import { SigmoTracker } from './SigmoTracker';

interface Navigator {
  getCurrentRoute(): { name: string } | undefined;
}

let shownPage: string | undefined;

/** Call this when the host has opened a new view, so that its first page is reported even if it was the last one before. */
export function forgetPage() {
  shownPage = undefined;
}

/** Call this after each navigation. Reports a page view if it has changed the visible screen. */
export function handleNavigationStateChange(navigator: Navigator) {
  const page = navigator.getCurrentRoute()?.name;
  if (!page || page === shownPage) return;
  shownPage = page;
  SigmoTracker.setPageName(page);
  SigmoTracker.logEvent('Page', 'NA', 'Loaded', page);
}

type Config = string | { id: string };

// biome-ignore lint/suspicious/noExplicitAny: accepts components with any props
type Component = ComponentType<any>;

const secondsSince = (startedAt: number) => `${(Date.now() - startedAt) / 1000} sec`;

/** Runs `useReport` alongside the component. Keeps its props and static members. */
function wrapWithTracker<C extends Component>(
  wrapper: string,
  Tracked: C,
  config: Config,
  useReport: (id: string, startedAt: number) => void,
): C {
  if (!config) throw new Error('withTracker config parameter missing!');
  const id = typeof config === 'string' ? config : config.id;
  function Tracker(props: ComponentProps<C>) {
    const [startedAt] = useState(Date.now);
    useReport(id, startedAt);
    return <Tracked {...props} />;
  }
  const displayName = `${wrapper}(${Tracked.displayName || Tracked.name})`;
  return Object.assign(Tracker, Tracked, { displayName }) as unknown as C;
}

function usePageReport(page: string, startedAt: number) {
  useEffect(() => {
    const loadTime = secondsSince(startedAt);
    // Wait for the navigator, which reports the page change after this effect. Its record must come first.
    queueMicrotask(() => {
      if (!SigmoTracker.getCurrentRouteName()) SigmoTracker.logEvent('Page', 'NA', 'Loaded', page);
      SigmoTracker.enterPage(page);
      SigmoTracker.appDidLaunch(page);
      SigmoTracker.logEvent('Page', 'Load Time', loadTime, page);
    });
    return () => SigmoTracker.logEvent('Page', 'NA', 'UnLoaded', page);
  }, [page, startedAt]);
}

/**
 * Reports how long a screen took to appear, and when it closes. Wrap the screen in its own file: `export const
 * BillingScreen = withPageTracker(function BillingScreen() { … }, 'BillingScreen')`. If it were wrapped in the table of
 * routes, only its loading placeholder would be timed.
 */
export const withPageTracker = <C extends Component>(Screen: C, config: Config) =>
  wrapWithTracker('withPageTracker', Screen, config, usePageReport);

function useComponentReport(componentId: string, startedAt: number) {
  useEffect(() => {
    const loadTime = secondsSince(startedAt);
    const timer = setTimeout(() => SigmoTracker.logEvent('Page', 'Load Time', loadTime, undefined, componentId), 250);
    return () => clearTimeout(timer);
  }, [componentId, startedAt]);
}

/** Used only by the operator's other apps. Reports how long a part of a screen took to appear. */
export const withTracker = <C extends Component>(Part: C, config: Config) =>
  wrapWithTracker('withTracker', Part, config, useComponentReport);
