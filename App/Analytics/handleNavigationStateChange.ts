import { SigmoTracker } from './SigmoTracker';

interface Navigator {
  getCurrentRoute(): { name: string } | undefined;
}

let shownPage: string | undefined;

/** Call this after each navigation. Reports a page view if it has changed the visible screen. */
export function handleNavigationStateChange(navigator: Navigator) {
  const page = navigator.getCurrentRoute()?.name;
  if (!page || page === shownPage) return;
  shownPage = page;
  SigmoTracker.setPageName(page);
  SigmoTracker.logEvent('Page', 'NA', 'Loaded', page);
}
