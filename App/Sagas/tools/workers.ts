import type { Action } from 'redux';
import createSagaMiddleware, { type SagaMiddleware, stdChannel } from 'redux-saga';
import { recordError } from '../../Analytics/crashReporter';

// biome-ignore lint/suspicious/noExplicitAny: watchers receive actions of every type
type Watcher = (action: any) => void;

/** Those of the store that was created last. */
export let workers: {
  run: SagaMiddleware['run'];
  /** Calls `watcher` for each action of these types, before any worker that waits for the action continues. */
  watch: (types: string[], watcher: Watcher) => void;
};

/** Actions that a saga has received. Only kept in development. */
export const takenActions = __DEV__ ? new WeakSet<Action>() : undefined;

/**
 * Creates redux-saga's middleware, and finds our watchers by the action's type. There are more than a hundred, and a start
 * dispatches as many actions. redux-saga would compare each pair.
 */
export function createWorkerMiddleware() {
  const channel = stdChannel<Action>();
  const watchers = new Map<string, Watcher[]>();
  const callWatchers = (action: Action) => {
    const matching = watchers.get(action.type);
    if (!matching) return;
    if (__DEV__) takenActions?.add(action);
    for (const watcher of matching) watcher(action);
  };
  channel.take(callWatchers);
  callWatchers.cancel = () => {}; // otherwise, redux-saga would remove it after the first action
  if (__DEV__) {
    const { take } = channel;
    channel.take = (taker, isMatch = () => true) =>
      take(taker, (action) => isMatch(action) && Boolean(takenActions?.add(action)));
  }
  const middleware = createSagaMiddleware({ channel, onError: recordError });
  workers = {
    run: middleware.run,
    watch(types, watcher) {
      for (const type of types) watchers.set(type, [...(watchers.get(type) ?? []), watcher]);
    },
  };
  return middleware;
}
