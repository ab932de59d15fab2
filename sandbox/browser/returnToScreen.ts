// After an edit that reloads the app in the workbench, returns to the screen that was open.
import { store } from '../../App/Store/store';
import { hasLineOrChoice, openScreen, waitUntil } from './signInAs';

const KEY = 'screenBeforeReload';
const screen = sessionStorage.getItem(KEY);
const [{ type }] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
let isReturning = type === 'reload' && Boolean(screen);
if (screen && isReturning)
  waitUntil(hasLineOrChoice).then(() => {
    isReturning = false;
    openScreen(JSON.parse(screen));
  });

addEventListener('pagehide', () => {
  if (isReturning) return; // another edit during the start
  const { name, params } = store.getState().navigation.navigation?.getCurrentRoute() ?? {};
  sessionStorage.setItem(KEY, hasLineOrChoice() ? JSON.stringify({ name, params }) : '');
});
