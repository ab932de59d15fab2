import type { Action, Reducer } from 'redux';
import { createTransform, type PersistConfig, persistReducer } from 'redux-persist';
import { restorePayments } from './payments';
import { secureStorage } from './secureStorage';

type Fields = Record<string, unknown>;

/** The flag of a request that ended with the run it was sent in: restored, it would show "loading" for ever. */
const isLoadingFlag = (field: string, value: unknown) => value === true && /loading/i.test(field);

/** The fields that the slice has today, with their stored values where there are any. */
function restoreSlice<S extends object>(initial: S, stored: Fields): S {
  const known = Object.entries(stored).filter(
    ([field, value]) => field in initial && field !== '_persist' && !isLoadingFlag(field, value),
  );
  return { ...initial, ...Object.fromEntries(known) };
}

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const common = {
  storage: secureStorage,
  timeout: 0, // else a slow restore ends in the empty state written over the stored one
};

const config = <S extends object>(key: string, lists: Partial<PersistConfig<S>> = {}): PersistConfig<S> => ({
  ...common,
  ...lists,
  key,
  stateReconciler: (stored, _original, current) => restoreSlice(current, stored as Fields),
});

/** A user who has yet to confirm the account is not stored: the next start would take them for signed in. */
const onlyVerified = createTransform((user: unknown, _key, { isVerified }) => (isVerified ? user : null), null, {
  whitelist: ['user'],
});

/** Slices with a record of their own. */
export const persisted = {
  auth: <S extends object, A extends Action>(reducer: Reducer<S, A>) =>
    persistReducer<S, A>(
      config('newSSOAuth', { whitelist: ['user', 'selectedEntity'], transforms: [onlyVerified] }),
      reducer,
    ),
  adobe: <S extends object, A extends Action>(reducer: Reducer<S, A>) => persistReducer<S, A>(config('adobe'), reducer),
};

/** The other slices that outlive the app's run. */
const PERSISTED_SLICES = [
  'cartNotes',
  'paymentAgreement',
  'paymentModule',
  'payments',
  'creditCards',
  'billing',
  'flexLanding',
  'adobe',
  'tealium',
  'deeplink',
];

/** What was under way when the app ended has no answer any more. */
const paymentsTransform = createTransform(null, restorePayments, { whitelist: ['payments'] });

const restoreSlices = (stored: Fields, initial: Fields) =>
  Object.fromEntries(
    Object.entries(initial).map(([name, slice]) => {
      const record = PERSISTED_SLICES.includes(name) ? stored[name] : undefined;
      return [name, isRecord(slice) && isRecord(record) ? restoreSlice(slice, record) : slice];
    }),
  );

export const persistRoot = <S extends object, A extends Action>(reducer: Reducer<S, A>) =>
  persistReducer<S, A>(
    {
      ...common,
      key: 'newAuth',
      whitelist: PERSISTED_SLICES,
      transforms: [paymentsTransform],
      stateReconciler: (stored, _original, current) => restoreSlices(stored as Fields, current as Fields) as S,
    },
    reducer,
  );
