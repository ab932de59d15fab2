// After an edit that reloads the app in the workbench, returns to the screen that was open.
import { store } from '../App/Store/store';
import { hasLineOrChoice, openScreen, waitUntil } from './signInAs';

const KEY = 'screenBeforeReload';
const screen = sessionStorage.getItem(KEY);
const [{ type }] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
if (screen && type === 'reload') waitUntil(hasLineOrChoice).then(() => openScreen(JSON.parse(screen)));

addEventListener('pagehide', () => {
  const { name, params } = store.getState().navigation.navigation?.getCurrentRoute() ?? {};
  sessionStorage.setItem(KEY, JSON.stringify({ name, params }));
});
