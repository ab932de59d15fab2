// biome-ignore-all lint/suspicious/noExplicitAny: workers take actions of every type
import type { Action } from 'redux';
import createSagaMiddleware, { type SagaMiddleware, stdChannel } from 'redux-saga';
import { recordError } from '../../Analytics/crashReporter';

type Taker = ((action: any) => void) & {
  cancel?: () => void;
  /** Either a list of action types, or redux-saga's own function. */
  pattern?: readonly string[] | ((action: Action) => boolean);
};
type Take = (taker: Taker, pattern?: Taker['pattern']) => void;

/** Those of the store that was created last. */
export let workers: { run: SagaMiddleware['run']; take: Take };

/** Actions that a saga has received. Only kept in development. */
export const takenActions = __DEV__ ? new WeakSet<Action>() : undefined;

/**
 * Creates redux-saga's middleware with a faster channel. More than a hundred watchers wait for actions, and a start
 * dispatches as many. redux-saga would call several functions for each pair.
 */
export function createWorkerMiddleware() {
  const { take: takeNext, ...channel } = stdChannel<Action>();
  const takers = new Set<Taker>();
  const take: Take = (taker, pattern = () => true) => {
    taker.pattern = pattern;
    taker.cancel = () => takers.delete(taker);
    takers.add(taker);
  };
  const handle = (action: Action) => {
    takeNext(handle as Taker);
    // A copy, because those who start to wait now must not receive this action.
    for (const taker of [...takers]) {
      const { pattern } = taker;
      if (typeof pattern === 'function' ? pattern(action) : pattern?.includes(action.type)) {
        takers.delete(taker);
        if (__DEV__) takenActions?.add(action);
        taker(action);
      }
    }
  };
  takeNext(handle as Taker);
  const middleware = createSagaMiddleware({ channel: { ...channel, take }, onError: recordError });
  workers = { run: middleware.run, take };
  return middleware;
}
