// biome-ignore-all lint/suspicious/noExplicitAny: redux-saga types the result of a yield as any
import type { Action } from 'redux';
import type { Task } from 'redux-saga';
import * as effects from 'redux-saga/effects';
import { isSameLine } from '../../Customer/appUser';
import { AuthTypes } from '../../Store/auth';
import { getLifetime, type Lifetime } from '../../Store/lifetimes';
import type { RootState } from '../../Store/reducers';
import type { SliceReset } from '../../Store/screenState';
import { workers } from './workers';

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

/** Cancels the worker when an action matching `pattern` is dispatched. */
export const cancelOn = <A>(pattern: string | string[] | ((action: Action) => boolean), worker: Worker<A>) =>
  function* (action: A): Generator {
    yield effects.race([effects.call(worker, action), effects.take(pattern)]);
  };

/**
 * Waits until the user logs out or, if `lifetime` is "line", selects another line. With `slice`, also until the screen to
 * which this slice belongs closes (see `useScreenState`).
 */
export function* waitForEndOf(lifetime: Lifetime, slice = '') {
  const initialUser = yield* select(({ auth }) => auth.user);
  const hasEnded = ({ auth }: RootState) => auth.isOver || (lifetime === 'line' && !isSameLine(auth.user, initialUser));
  const canEnd = ({ type, resetSlice }: SliceReset) => type in AuthTypes || resetSlice === slice;
  while (!(yield* select(hasEnded))) {
    const { resetSlice }: SliceReset = yield effects.take(canEnd);
    if (resetSlice === slice) return;
  }
}

/** Runs a saga in the background, even after the worker has ended or was cancelled. */
export const runUntilLogOut = (saga: () => Generator) =>
  effects.spawn(function* () {
    yield effects.race([effects.call(waitForEndOf, 'session'), effects.call(saga)]);
  });

/** Cancels a worker at the end of `lifetime`, by default when the slice that defines its action is reset. */
function limitWorker<C extends ActionCreator>(
  creators: OneOrMore<C>,
  worker: Worker<ReturnType<C>>,
  lifetime?: Lifetime,
) {
  const slices = new Map([creators].flat().map(({ type, slice }) => [type, slice]));
  return function* (action: ReturnType<C>) {
    yield effects.setContext({ startTime: Date.now() }); // for `runPayment`
    const slice = slices.get(action.type);
    const workerLifetime = lifetime ?? (slice ? getLifetime(slice) : 'always');
    if (workerLifetime === 'always') yield* worker(action);
    else {
      const end = effects.call(waitForEndOf, workerLifetime, lifetime ? undefined : slice);
      yield effects.race([effects.call(worker, action), end]);
    }
  };
}
type Watch = <C extends ActionCreator>(
  creators: OneOrMore<C>,
  worker: Worker<ReturnType<C>>,
  lifetime?: Lifetime,
) => void;

/** `createWatcher` returns what to do with an action. */
const createWatch =
  (createWatcher: (run: typeof workers.run, worker: Worker<any>) => (action: any) => void): Watch =>
  (creators, worker, lifetime) => {
    const types = [creators].flat().map(({ type }) => type);
    workers.watch(types, createWatcher(workers.run, limitWorker(creators, worker, lifetime)));
  };

/**
 * Runs the worker for each of these actions, and cancels the previous run. Like redux-saga's `takeLatest`, but with our
 * watchers, a restart of the app needs a sixth fewer function calls.
 */
export const watchLatest = createWatch((run, worker) => {
  let task: Task | undefined;
  return (action) => {
    task?.cancel();
    task = run(worker, action);
  };
});

/** Ignores further actions while the worker is running. */
export const watchLeading = createWatch((run, worker) => {
  let task: Task | undefined;
  return (action) => {
    if (!task?.isRunning()) task = run(worker, action);
  };
});

/** Runs the worker for each of these actions, several at the same time if necessary. */
export const watchEvery = createWatch((run, worker) => (action) => run(worker, action));
