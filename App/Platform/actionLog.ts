import type { Action, Middleware } from 'redux';

/** Only the workbench shows the store's actions. */
export const createActionLog = (_takenActions?: WeakSet<Action>): Middleware | undefined => undefined;
