import { boolean, type Infer, optional, record, type Schema, text } from './schema';
import { noPayload, slice } from './slice';

/** As `entries`, but none may be left out: the record is sent back whole. */
const byKey =
  <T>(schema: Schema<T>): Schema<Record<string, T>> =>
  (value, at) => {
    const entries = Object.entries(record({})(value, at));
    for (const [key, entry] of entries) schema(entry, `${at}.${key}`);
    return value as Record<string, T>;
  };

/** The number that calls are diverted to; null while there is none. */
const target: Schema<string | null | undefined> = optional(text);
/** Other fields of an entry go back as they came. */
const diversions = byKey(record({ audio: optional(record({ enabled: optional(boolean), target })) }));
const barrings = byKey(record({ audio: optional(record({ enabled: optional(boolean) })) }));
export type Diversions = Infer<typeof diversions>;
export type Barrings = Infer<typeof barrings>;

export const diversionAnswer = record({ diversion: diversions });
export const barringAnswer = record({ barrings });
type DiversionAnswer = Infer<typeof diversionAnswer>;
type BarringAnswer = Infer<typeof barringAnswer>;

export interface CallServices {
  diversion: Diversions | null;
  barringOutgoing: Barrings | null;
  barringIncoming: Barrings | null;
}
type Kind = keyof CallServices;
const NOTHING: CallServices = { diversion: null, barringOutgoing: null, barringIncoming: null };

export const INITIAL_STATE = {
  showVolte: true,
  /** As the network last had them. */
  ...NOTHING,
  /** Sent, and not answered yet. */
  sent: NOTHING,
  /** The settings that are being asked for or sent now. */
  open: [] as Kind[],
  /** Any of the settings is being asked for or sent; the first answer resets it. */
  loading: false,
};
type State = typeof INITIAL_STATE;

const begin = (kind: Kind) => (state: State) => ({ loading: true, open: [...state.open, kind] });
/** A refused change leaves no trace: what was accepted before stands. */
const end = (kind: Kind) => (state: State) => ({
  loading: false,
  open: state.open.filter((one) => one !== kind),
  sent: { ...state.sent, [kind]: null },
});
/** After a change without an answer: how the network has the setting now isn't known. */
const forget = (kind: Kind) => (state: State) => ({ ...end(kind)(state), [kind]: null });
const refused =
  (kind: Kind) =>
  (state: State, { error }: { error: { isOutcomeUnknown?: boolean } }) =>
    (error.isOutcomeUnknown ? forget : end)(kind)(state);
const recordOf = (answer: DiversionAnswer | BarringAnswer) =>
  'diversion' in answer ? answer.diversion : answer.barrings;
const send =
  (kind: Kind) =>
  (state: State, { data }: { data: DiversionAnswer | BarringAnswer }) => ({
    ...begin(kind)(state),
    sent: { ...state.sent, [kind]: recordOf(data) },
  });
const keep = (kind: Kind, state: State, answer: DiversionAnswer | BarringAnswer): Partial<State> => ({
  ...end(kind)(state),
  [kind]: recordOf(answer),
});
const read =
  (kind: Kind) =>
  (state: State, { payload }: { payload: DiversionAnswer | BarringAnswer }) =>
    keep(kind, state, payload);
const accepted =
  (kind: Kind) =>
  (state: State, { data }: { data: DiversionAnswer | BarringAnswer }) =>
    keep(kind, state, data);

const failure = (error: { isOutcomeUnknown?: boolean }) => ({ error });
const diversionGiven = (payload: DiversionAnswer) => ({ payload });
const diversionSent = (data: DiversionAnswer) => ({ data });
const diversionAccepted = (payload: unknown, data: DiversionAnswer) => ({ payload, data });
const barringsGiven = (payload: BarringAnswer) => ({ payload });
const barringsSent = (data: BarringAnswer) => ({ data });
const barringsAccepted = (payload: unknown, data: BarringAnswer) => ({ payload, data });

export const {
  Types: VolteTypes,
  Actions: VolteActions,
  Selectors,
  reducer: volteReducer,
} = slice('volte', INITIAL_STATE, (on) => ({
  getVolteAttempt: on(noPayload),
  getVolteError: on(noPayload),
  setShowVolte: on(
    (showVolte: boolean) => ({ showVolte }),
    (_, { showVolte }) => ({ showVolte }),
  ),

  getVolteDiversionAttempt: on(noPayload, begin('diversion')),
  getVolteDiversionSuccess: on(diversionGiven, read('diversion')),
  getVolteDiversionError: on(failure, forget('diversion')),
  setVolteDiversionAttempt: on(diversionSent, send('diversion')),
  setVolteDiversionSuccess: on(diversionAccepted, accepted('diversion')),
  setVolteDiversionError: on(failure, refused('diversion')),

  getVolteBarringOutgoingAttempt: on(noPayload, begin('barringOutgoing')),
  getVolteBarringOutgoingSuccess: on(barringsGiven, read('barringOutgoing')),
  getVolteBarringOutgoingError: on(failure, forget('barringOutgoing')),
  setVolteBarringOutgoingAttempt: on(barringsSent, send('barringOutgoing')),
  setVolteBarringOutgoingSuccess: on(barringsAccepted, accepted('barringOutgoing')),
  setVolteBarringOutgoingError: on(failure, refused('barringOutgoing')),

  getVolteBarringIncomingAttempt: on(noPayload, begin('barringIncoming')),
  getVolteBarringIncomingSuccess: on(barringsGiven, read('barringIncoming')),
  getVolteBarringIncomingError: on(failure, forget('barringIncoming')),
  setVolteBarringIncomingAttempt: on(barringsSent, send('barringIncoming')),
  setVolteBarringIncomingSuccess: on(barringsAccepted, accepted('barringIncoming')),
  setVolteBarringIncomingError: on(failure, refused('barringIncoming')),
}));

export const VolteSelectors = {
  ...Selectors,
  selectVolteDiversion: Selectors.selectDiversion,
  selectBaringOutgoing: Selectors.selectBarringOutgoing,
  selectBaringIncoming: Selectors.selectBarringIncoming,
};
