import { slice } from './tools/slice';
import { isEqual } from './tools/structuralSharing';

type FormName = 'buyer' | 'delivery' | 'flexDelivery' | 'flexPerson' | 'repair';

const NO_DRAFT = {};
const INITIAL_STATE = {
  buyer: NO_DRAFT as object,
  delivery: NO_DRAFT as object,
  flexDelivery: NO_DRAFT as object,
  flexPerson: NO_DRAFT as object,
  repair: NO_DRAFT as object,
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
    ({ sent }, { form, typed }) => toDraftState(form, isEqual(sent, typed) ? NO_DRAFT : withoutSecrets(typed)),
  ),
  /** Keeps the draft if the user has changed it since it was sent. */
  dropDraft: on(
    (form: FormName, sent: object) => ({ form, sent }),
    (drafts, { form, sent }) => ({
      ...(isEqual(drafts[form], withoutSecrets(sent)) && toDraftState(form, NO_DRAFT)),
      sent,
    }),
  ),
}));
