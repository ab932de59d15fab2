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
export type Creator<A = Action<string>> = ((...args: any[]) => A) & {
  type: string;
  slice: Parameters<typeof getLifetime>[0];
};
type OneOrMore<C> = C | readonly C[];

/** Gives the worker up at the first action of such a type: nobody waits for its answer any more. */
export const cancelOn = <A>(end: string | string[] | ((action: Action) => boolean), worker: Worker<A>) =>
  function* (action: A): Generator {
    yield effects.race([effects.call(worker, action), effects.take(end)]);
  };

/** Comes back once the customer has begun to log out, or acts for another line. */
export function* ended(life: Lifetime) {
  const line = yield* select(({ auth }) => auth.user);
  const isOver = ({ auth }: RootState) => auth.isOver || (life === 'line' && !isSameLine(auth.user, line));
  while (!(yield* select(isOver))) yield effects.take(Object.keys(AuthTypes));
}

/**
 * A worker lives as long as what it works for: the slice of its action's creator, if nothing else is said. One that throws
 * is reported, and its binding goes on.
 */
function bound<C extends Creator>(creators: OneOrMore<C>, worker: Worker<ReturnType<C>>, longer?: Lifetime) {
  const lives = new Map([creators].flat().map(({ type, slice }) => [type, longer ?? getLifetime(slice)]));
  return function* (action: ReturnType<C>) {
    const life = lives.get(action.type) ?? 'always';
    try {
      if (life === 'always') yield* worker(action);
      else yield effects.race([effects.call(worker, action), effects.call(ended, life)]);
    } catch (error) {
      recordError(error);
    }
  };
}
const typesOf = (creators: OneOrMore<Creator>) => [creators].flat().map(({ type }) => type);

/** From a creator, or any of several, to its worker; a newer action takes the place of a running one. */
export const watchLatest = <C extends Creator>(
  creators: OneOrMore<C>,
  worker: Worker<ReturnType<C>>,
  longer?: Lifetime,
) => effects.takeLatest(typesOf(creators), bound(creators, worker, longer));

/** While it runs, further actions are dropped. */
export const watchLeading = <C extends Creator>(
  creators: OneOrMore<C>,
  worker: Worker<ReturnType<C>>,
  longer?: Lifetime,
) => effects.takeLeading(typesOf(creators), bound(creators, worker, longer));

/** Each action has a worker of its own, and none ends another. */
export const watchEvery = <C extends Creator>(
  creators: OneOrMore<C>,
  worker: Worker<ReturnType<C>>,
  longer?: Lifetime,
) => effects.takeEvery(typesOf(creators), bound(creators, worker, longer));
