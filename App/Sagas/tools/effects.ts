// biome-ignore-all lint/suspicious/noExplicitAny: redux-saga types what a yield gives back as any
import type { Action } from 'redux';
import * as effects from 'redux-saga/effects';
import { recordError } from '../../Analytics/crashReporter';
import { isSameLine } from '../../Customer/appUser';
import { AuthTypes } from '../../Store/auth';
import { getLifetime, type Lifetime } from '../../Store/lifetimes';
import type { RootState } from '../../Store/reducers';

/** `yield* call(...)` has the called function's result type; a plain `yield` is untyped. */
export function* call<F extends (...args: any[]) => any>(
  fn: F,
  ...args: Parameters<F>
): Generator<effects.CallEffect, Awaited<effects.SagaReturnType<F>>, any> {
  return yield effects.call(fn, ...args);
}
export function* select<T>(selector: (state: RootState) => T): Generator<effects.SelectEffect, T, any> {
  return yield effects.select(selector);
}

type Worker<A> = (action: A) => Generator;
export type ActionCreator<A = Action<string>> = ((...args: any[]) => A) & {
  type: string;
  slice: Parameters<typeof getLifetime>[0];
};
type OneOrMore<C> = C | readonly C[];

/** Gives the worker up at the first action of such a type: nobody waits for its answer any more. */
export const cancelOn = <A>(pattern: string | string[] | ((action: Action) => boolean), worker: Worker<A>) =>
  function* (action: A): Generator {
    yield effects.race([effects.call(worker, action), effects.take(pattern)]);
  };

/** Comes back once the customer has begun to log out, or acts for another line. */
export function* waitForEndOf(lifetime: Lifetime) {
  const initialUser = yield* select(({ auth }) => auth.user);
  const hasEnded = ({ auth }: RootState) => auth.isOver || (lifetime === 'line' && !isSameLine(auth.user, initialUser));
  while (!(yield* select(hasEnded))) yield effects.take(Object.keys(AuthTypes));
}

/**
 * A worker lives as long as what it works for: the slice of its action's creator, if nothing else is said. One that throws
 * is reported, and its binding goes on.
 */
function superviseWorker<C extends ActionCreator>(
  creators: OneOrMore<C>,
  worker: Worker<ReturnType<C>>,
  lifetime?: Lifetime,
) {
  const lifetimes = new Map([creators].flat().map(({ type, slice }) => [type, lifetime ?? getLifetime(slice)]));
  return function* (action: ReturnType<C>) {
    const workerLifetime = lifetimes.get(action.type) ?? 'always';
    try {
      if (workerLifetime === 'always') yield* worker(action);
      else yield effects.race([effects.call(worker, action), effects.call(waitForEndOf, workerLifetime)]);
    } catch (error) {
      recordError(error);
    }
  };
}
const typesOf = (creators: OneOrMore<ActionCreator>) => [creators].flat().map(({ type }) => type);

/** From a creator, or any of several, to its worker; a newer action takes the place of a running one. */
export const watchLatest = <C extends ActionCreator>(
  creators: OneOrMore<C>,
  worker: Worker<ReturnType<C>>,
  lifetime?: Lifetime,
) => effects.takeLatest(typesOf(creators), superviseWorker(creators, worker, lifetime));

/** While it runs, further actions are dropped. */
export const watchLeading = <C extends ActionCreator>(
  creators: OneOrMore<C>,
  worker: Worker<ReturnType<C>>,
  lifetime?: Lifetime,
) => effects.takeLeading(typesOf(creators), superviseWorker(creators, worker, lifetime));

/** Each action has a worker of its own, and none ends another. */
export const watchEvery = <C extends ActionCreator>(
  creators: OneOrMore<C>,
  worker: Worker<ReturnType<C>>,
  lifetime?: Lifetime,
) => effects.takeEvery(typesOf(creators), superviseWorker(creators, worker, lifetime));
