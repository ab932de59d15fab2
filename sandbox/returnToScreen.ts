// After an edit that reloads the app in the workbench, returns to the screen that was open.
import { store } from '../App/Store/store';
import { canOpenScreens, openScreen, waitUntil } from './signInAs';

const KEY = 'screenBeforeReload';
const screen = sessionStorage.getItem(KEY);
const [{ type }] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
let isReturning = type === 'reload' && Boolean(screen);
if (screen && isReturning)
  waitUntil(canOpenScreens).then(() => {
    isReturning = false;
    openScreen(JSON.parse(screen));
  });

addEventListener('pagehide', () => {
  if (isReturning) return; // another edit during the start
  const { name, params } = store.getState().navigation.navigation?.getCurrentRoute() ?? {};
  sessionStorage.setItem(KEY, canOpenScreens() ? JSON.stringify({ name, params }) : '');
});
