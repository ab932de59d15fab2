import { boolean, type Check, type Checked, optional, record, text } from './check';
import { none, slice } from './slice';

/** A record whose keys are the back end's own. */
const byKey =
  <T>(check: Check<T>): Check<Record<string, T>> =>
  (value, at) => {
    const entries = Object.entries(record({})(value, at));
    for (const [key, entry] of entries) check(entry, `${at}.${key}`);
    return value as Record<string, T>;
  };

/** None where calls have nowhere to go yet. */
const target: Check<string | null | undefined> = optional(text);
/** Other fields of an entry go back as they came. */
const diversions = byKey(record({ audio: optional(record({ enabled: optional(boolean), target })) }));
const barrings = byKey(record({ audio: optional(record({ enabled: optional(boolean) })) }));
export type Diversions = Checked<typeof diversions>;
export type Barrings = Checked<typeof barrings>;

export const diversionAnswer = record({ diversion: diversions });
export const barringAnswer = record({ barrings });
type DiversionAnswer = Checked<typeof diversionAnswer>;
type BarringAnswer = Checked<typeof barringAnswer>;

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
  /** Being asked for, or sent. */
  open: [] as Kind[],
  /** The first answer of any ends it. */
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
const send = (kind: Kind) => (state: State, record: object) => ({
  ...begin(kind)(state),
  sent: { ...state.sent, [kind]: record },
});
const failed = (error: unknown) => ({ error });

export const {
  Types: VolteTypes,
  Actions: VolteActions,
  Selectors,
  reducer: volteReducer,
} = slice('volte', INITIAL_STATE, (on) => ({
  getVolteAttempt: on(none),
  getVolteError: on(none),
  setShowVolte: on(
    (showVolte: boolean) => ({ showVolte }),
    (_, { showVolte }) => ({ showVolte }),
  ),

  getVolteDiversionAttempt: on(none, begin('diversion')),
  getVolteDiversionSuccess: on(
    (payload: DiversionAnswer) => ({ payload }),
    (state, { payload }) => ({ ...end('diversion')(state), diversion: payload.diversion }),
  ),
  getVolteDiversionError: on(failed, end('diversion')),
  setVolteDiversionAttempt: on(
    (data: DiversionAnswer) => ({ data }),
    (state, { data }) => send('diversion')(state, data.diversion),
  ),
  setVolteDiversionSuccess: on(
    (payload: unknown, data: DiversionAnswer) => ({ payload, data }),
    (state, { data }) => ({ ...end('diversion')(state), diversion: data.diversion }),
  ),
  setVolteDiversionError: on(failed, end('diversion')),

  getVolteBarringOutgoingAttempt: on(none, begin('barringOutgoing')),
  getVolteBarringOutgoingSuccess: on(
    (payload: BarringAnswer) => ({ payload }),
    (state, { payload }) => ({ ...end('barringOutgoing')(state), barringOutgoing: payload.barrings }),
  ),
  getVolteBarringOutgoingError: on(failed, end('barringOutgoing')),
  setVolteBarringOutgoingAttempt: on(
    (data: BarringAnswer) => ({ data }),
    (state, { data }) => send('barringOutgoing')(state, data.barrings),
  ),
  setVolteBarringOutgoingSuccess: on(
    (payload: unknown, data: BarringAnswer) => ({ payload, data }),
    (state, { data }) => ({ ...end('barringOutgoing')(state), barringOutgoing: data.barrings }),
  ),
  setVolteBarringOutgoingError: on(failed, end('barringOutgoing')),

  getVolteBarringIncomingAttempt: on(none, begin('barringIncoming')),
  getVolteBarringIncomingSuccess: on(
    (payload: BarringAnswer) => ({ payload }),
    (state, { payload }) => ({ ...end('barringIncoming')(state), barringIncoming: payload.barrings }),
  ),
  getVolteBarringIncomingError: on(failed, end('barringIncoming')),
  setVolteBarringIncomingAttempt: on(
    (data: BarringAnswer) => ({ data }),
    (state, { data }) => send('barringIncoming')(state, data.barrings),
  ),
  setVolteBarringIncomingSuccess: on(
    (payload: unknown, data: BarringAnswer) => ({ payload, data }),
    (state, { data }) => ({ ...end('barringIncoming')(state), barringIncoming: data.barrings }),
  ),
  setVolteBarringIncomingError: on(failed, end('barringIncoming')),
}));

export const VolteSelectors = {
  ...Selectors,
  selectVolteDiversion: Selectors.selectDiversion,
  selectBaringOutgoing: Selectors.selectBarringOutgoing,
  selectBaringIncoming: Selectors.selectBarringIncoming,
};
