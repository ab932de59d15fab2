import type { Action, Reducer } from 'redux';
import { createTransform, FLUSH, type PersistConfig, persistReducer } from 'redux-persist';
import type { AppUser } from '../Customer/appUser';
import { filterSelectedRoles, findSelection, type SelectedEntity } from '../Customer/subscriberService';
import { restorePayments } from './paymentLog';
import { secureStorage } from './tools/secureStorage';

type Fields = Record<string, unknown>;

/** Loading flags aren't restored, because their requests ended with the app. */
const isLoadingFlag = (field: string, value: unknown) => value === true && /loading/i.test(field);

/** Returns the initial state with the stored values of all fields that still exist. */
function restoreSlice<S extends object>(initial: S, stored: Fields): S {
  const restorableEntries = Object.entries(stored).filter(
    ([field, value]) => field in initial && field !== '_persist' && !isLoadingFlag(field, value),
  );
  return { ...initial, ...Object.fromEntries(restorableEntries) };
}

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const common = {
  storage: secureStorage,
  timeout: 0, // no timeout, because redux-persist would then overwrite the stored state with the initial state
};

const config = <S extends object>(key: string, lists: Partial<PersistConfig<S>> = {}): PersistConfig<S> => ({
  ...common,
  ...lists,
  key,
  stateReconciler: (stored, _original, current) => restoreSlice(current, stored as Fields),
});

/**
 * If there are more lines, only the selected one is stored, because Android can't read records above 2 MB. Each start loads
 * them again.
 */
const MAX_STORED_LINES = 100;

interface AuthFields {
  isVerified: boolean;
  selectedEntity: SelectedEntity[];
}

/** Doesn't store users who haven't confirmed their account, because the next start would treat them as signed in. */
function toStoredUser(user: AppUser | null, { isVerified, selectedEntity }: AuthFields): AppUser | null {
  if (!user || !isVerified) return null;
  const { contactRoles = [], webUser } = user;
  if (contactRoles.length <= MAX_STORED_LINES) return user;
  const storedRoles = filterSelectedRoles(contactRoles, findSelection(selectedEntity, webUser.username));
  return { ...user, contactRoles: [], storedRoles };
}

const userTransform = createTransform((user: AppUser | null, _key, auth) => toStoredUser(user, auth), null, {
  whitelist: ['user'],
});

/**
 * `persistReducer` copies the state of a slice whenever it is flushed. In the background, that happens after each action,
 * and the record that contains several slices would be written each time.
 */
const persistSlice = <S extends object, A extends Action>(config: PersistConfig<S>, reducer: Reducer<S, A>) => {
  const persistedReducer = persistReducer<S, A>(config, reducer);
  return ((state, action) => {
    const next = persistedReducer(state, action);
    return action.type === FLUSH && state ? state : next;
  }) as typeof persistedReducer;
};

/** Slices that are stored under their own key. */
export const persisted = {
  auth: <S extends object, A extends Action>(reducer: Reducer<S, A>) =>
    persistSlice<S, A>(
      config('newSSOAuth', { whitelist: ['user', 'selectedEntity'], transforms: [userTransform] }),
      reducer,
    ),
  adobe: <S extends object, A extends Action>(reducer: Reducer<S, A>) => persistSlice<S, A>(config('adobe'), reducer),
};

/** Slices that are stored together. Includes `adobe`, although it also has its own key. */
const PERSISTED_SLICES = [
  'cartNotes',
  'paymentAgreement',
  'paymentModule',
  'paymentLog',
  'creditCards',
  'billing',
  'flexLanding',
  'adobe',
  'tealium',
  'deeplink',
];

const paymentLogTransform = createTransform(null, restorePayments, { whitelist: ['paymentLog'] });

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
      transforms: [paymentLogTransform],
      stateReconciler: (stored, _original, current) => restoreSlices(stored as Fields, current as Fields) as S,
    },
    reducer,
  );
