import type { Action, Middleware } from 'redux';

/** Event of the workbench's window. Its detail is a `LoggedAction`. */
export const ACTION_EVENT = 'storeAction';
export interface LoggedAction {
  action: { type: string };
  hasChangedState: boolean;
  /** Whether the action set a loading flag, which only a saga resets. */
  hasStartedLoading: boolean;
  hasReachedSaga: boolean;
}

type State = Record<string, Record<string, unknown>>;
const hasStartedLoading = (previous: State, state: State) =>
  Object.entries(state).some(
    ([name, slice]) =>
      slice !== previous[name] &&
      Object.entries(slice).some(
        ([field, value]) => /loading/i.test(field) && value === true && previous[name][field] !== true,
      ),
  );

/** Passes the store's actions to the workbench, which contains the app's frame. */
export const createActionLog =
  (takenActions?: WeakSet<Action>): Middleware =>
  ({ getState }) =>
  (next) =>
  (action) => {
    const previousState = getState();
    const result = next(action);
    const state = getState();
    // Sagas receive the action later than the reducers.
    setTimeout(() => {
      const detail = {
        action,
        hasChangedState: state !== previousState,
        hasStartedLoading: hasStartedLoading(previousState, state),
        hasReachedSaga: takenActions?.has(action as Action),
      } as LoggedAction;
      parent.dispatchEvent(new CustomEvent(ACTION_EVENT, { detail }));
    });
    return result;
  };
