import { act } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';

/** Returns a function that simulates that the user leaves the app or returns. Call it before the app listens for this. */
export function mockAppState() {
  Object.assign(AppState, { currentState: 'active' }); // Jest restores this value after the test
  const addListener = jest.spyOn(AppState, 'addEventListener').mockClear();
  return (state: AppStateStatus) =>
    act(async () => {
      jest.replaceProperty(AppState, 'currentState', state);
      for (const [, listener] of [...addListener.mock.calls]) listener(state);
    });
}
