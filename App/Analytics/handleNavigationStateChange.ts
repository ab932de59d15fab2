import { SigmoTracker } from './SigmoTracker';

interface Navigator {
  getCurrentRoute(): { name: string } | undefined;
}

let shownPage: string | undefined;

/** Told of every change of navigation state: a page that was not shown before the change is a page view. */
export function handleNavigationStateChange(navigator: Navigator) {
  const page = navigator.getCurrentRoute()?.name;
  if (!page || page === shownPage) return;
  shownPage = page;
  SigmoTracker.setPageName(page);
  SigmoTracker.logEvent('Page', 'NA', 'Loaded', page);
}
