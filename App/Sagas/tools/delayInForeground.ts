import { call, delay, race } from 'redux-saga/effects';
import { waitForPause, waitForReturn } from '../../Platform/appState';

/** Like `delay`, but starts again when the user returns to the app. Use it for the time that a user reads or waits. */
export function* delayInForeground(ms: number) {
  while (true) {
    yield call(waitForReturn);
    const { isOver } = yield race({ isOver: delay(ms), isPaused: call(waitForPause) });
    if (isOver) return true;
  }
}
