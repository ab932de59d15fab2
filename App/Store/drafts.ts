import { slice } from './slice';

/** The forms that are kept as they were left. */
type FormName = 'buyer' | 'delivery' | 'flexDelivery' | 'flexPerson' | 'repair';

const NOTHING = {};
const INITIAL_STATE = {
  buyer: NOTHING as object,
  delivery: NOTHING as object,
  flexDelivery: NOTHING as object,
  flexPerson: NOTHING as object,
  repair: NOTHING as object,
  /** What was sent last: it is no draft any more, though its form may still stand under the screen that says so. */
  sent: null as object | null,
};

/** Nobody who picks up the phone finds these in a form. */
const SECRET = ['cnp', 'idSeries', 'idNumber'];
const withoutSecrets = (typed: object) =>
  Object.fromEntries(Object.entries(typed).filter(([field]) => !SECRET.includes(field)));

const toDraftState = (form: FormName, typed: object) => ({ [form]: typed }) as Partial<Record<FormName, object>>;

export const { Actions: DraftActions, reducer: draftsReducer } = slice('drafts', INITIAL_STATE, (on) => ({
  /** By field, what was typed. */
  keepDraft: on(
    (form: FormName, typed: object) => ({ form, typed }),
    ({ sent }, { form, typed }) => toDraftState(form, typed === sent ? NOTHING : withoutSecrets(typed)),
  ),
  dropDraft: on(
    (form: FormName, sent: object) => ({ form, sent }),
    (_, { form, sent }) => ({ ...toDraftState(form, NOTHING), sent }),
  ),
}));
