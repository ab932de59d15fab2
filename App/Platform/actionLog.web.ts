import type { Action, Middleware } from 'redux';

/** Event of the workbench's window. Its detail is a `LoggedAction`. */
export const ACTION_EVENT = 'storeAction';
export interface LoggedAction {
  action: { type: string };
  hasChangedState: boolean;
  hasReachedSaga: boolean;
}

/** Passes the store's actions to the workbench, which contains the app's frame. */
export const createActionLog =
  (takenActions?: WeakSet<Action>): Middleware =>
  ({ getState }) =>
  (next) =>
  (action) => {
    const previousState = getState();
    const result = next(action);
    const hasChangedState = getState() !== previousState;
    // Sagas receive the action later than the reducers.
    setTimeout(() => {
      const detail = { action, hasChangedState, hasReachedSaga: takenActions?.has(action as Action) } as LoggedAction;
      parent.dispatchEvent(new CustomEvent(ACTION_EVENT, { detail }));
    });
    return result;
  };
