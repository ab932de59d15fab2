import type { Store } from 'redux';
import type { Persistor } from 'redux-persist';
import { recordError } from '../Analytics/crashReporter';
import { isPaused, onAppStateChange } from '../Platform/appState';

/**
 * Saves each change at once while the app is in the background, because the system may end it there at any time.
 * redux-persist itself writes from a timer, and Android stops all timers in the background.
 */
export function saveWhilePaused(store: Store, persistor: Persistor) {
  let isSaving = false;
  function save() {
    if (isSaving || !isPaused()) return;
    isSaving = true; // `flush` dispatches an action
    persistor.flush().catch(recordError);
    isSaving = false;
  }
  onAppStateChange(save);
  store.subscribe(save);
}
