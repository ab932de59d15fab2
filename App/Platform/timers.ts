import { AppState } from 'react-native';
import { CANCEL } from 'redux-saga';

/**
 * Android stops all timers while the app is in the background, and then a normal delay ends as soon as the user returns,
 * perhaps hours later. These end or restart instead.
 */
const createWait =
  (whenPaused: 'end' | 'restart') =>
  (ms: number): Promise<void> => {
    let end = () => {};
    const wait = new Promise<void>((resolve) => {
      let timer: ReturnType<typeof setTimeout> | undefined;
      function update(appState: string) {
        clearTimeout(timer);
        if (appState !== 'background') timer = setTimeout(end, ms);
        else if (whenPaused === 'end') end();
      }
      const subscription = AppState.addEventListener('change', update);
      end = () => {
        clearTimeout(timer);
        subscription.remove();
        resolve();
      };
      update(AppState.currentState);
    });
    return Object.assign(wait, { [CANCEL]: end }); // called when a saga no longer waits
  };

/** Waits for this time, or until the user leaves the app. */
export const waitUnlessPaused = createWait('end');

/** Waits until the user has had this time to read a message. */
export const waitForReader = createWait('restart');
