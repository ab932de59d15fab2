import { slice } from './slice';

type FormName = 'buyer' | 'delivery' | 'flexDelivery' | 'flexPerson' | 'repair';

const NOTHING = {};
const INITIAL_STATE = {
  buyer: NOTHING as object,
  delivery: NOTHING as object,
  flexDelivery: NOTHING as object,
  flexPerson: NOTHING as object,
  repair: NOTHING as object,
  /** The form data that was sent last. Its screen may close later, and must not save it as a draft then. */
  sent: null as object | null,
};

/** Never saved in drafts. */
const SECRET = ['cnp', 'idSeries', 'idNumber'];
const withoutSecrets = (typed: object) =>
  Object.fromEntries(Object.entries(typed).filter(([field]) => !SECRET.includes(field)));

const toDraftState = (form: FormName, typed: object) => ({ [form]: typed }) as Partial<Record<FormName, object>>;

export const { Actions: DraftActions, reducer: draftsReducer } = slice('drafts', INITIAL_STATE, (on) => ({
  keepDraft: on(
    (form: FormName, typed: object) => ({ form, typed }),
    ({ sent }, { form, typed }) => toDraftState(form, typed === sent ? NOTHING : withoutSecrets(typed)),
  ),
  dropDraft: on(
    (form: FormName, sent: object) => ({ form, sent }),
    (_, { form, sent }) => ({ ...toDraftState(form, NOTHING), sent }),
  ),
}));
