import { AppState, type AppStateStatus } from 'react-native';

/** Returns a function that simulates that the user leaves the app or returns. Call it before the app listens for this. */
export function mockAppState() {
  const addListener = jest.spyOn(AppState, 'addEventListener').mockClear();
  return async (state: AppStateStatus) => {
    Object.assign(AppState, { currentState: state });
    for (const [, listener] of [...addListener.mock.calls]) listener(state);
    await jest.advanceTimersByTimeAsync(0);
  };
}
