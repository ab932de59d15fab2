import { amount, type Infer, optional, record } from './tools/schema';
import { noPayload, serverErrorPayload, slice } from './tools/slice';

const sim = record({
  puk1: optional(amount),
  /** Serial number. */
  srn: optional(amount),
  imsi: optional(amount),
});
export const simResponse = record({ value: sim });
type SimResponse = Infer<typeof simResponse>;

/** Payment log key for replacing a SIM card. */
export const simReplacementKey = (imsi?: number | string) => `SIM ${imsi}`;

export const INITIAL_STATE = {
  loading: false,
  simInfo: null as SimResponse['value'] | null,
  /** The blank card that replaces the current one. */
  simSerialInfo: null as SimResponse['value'] | null,
};

const WAITING = { loading: true };
const DONE = { loading: false };

export const {
  Types: SimReplacementTypes,
  Actions: SimReplacementActions,
  Selectors: SimReplacementSelectors,
  reducer: simReplacementReducer,
} = slice('simReplacement', INITIAL_STATE, (on) => ({
  getSimInfoAttempt: on(noPayload, WAITING),
  getSimInfoSuccess: on(
    (payload: SimResponse) => ({ payload }),
    (_, { payload }) => ({ ...DONE, simInfo: payload.value }),
  ),
  /** Removes the PUK. If the card has been replaced, its PUK would block the new one. */
  getSimInfoError: on(serverErrorPayload, ({ simInfo }) => ({ ...DONE, simInfo: simInfo && { imsi: simInfo.imsi } })),

  getSimSerialInfoAttempt: on((serial: string) => ({ serial }), WAITING),
  getSimSerialInfoSuccess: on(
    (payload: SimResponse) => ({ payload }),
    (_, { payload }) => ({ ...DONE, simSerialInfo: payload.value }),
  ),
  getSimSerialInfoError: on(serverErrorPayload, DONE),

  changeSimSerialAttempt: on(noPayload, WAITING),
  /** Removes the previous card's PUK, which would block the new one. */
  changeSimSerialSuccess: on((payload: unknown) => ({ payload }), INITIAL_STATE),
  changeSimSerialError: on(serverErrorPayload, DONE),
  /** The screen has closed. */
  resetSimReplacement: on(noPayload, INITIAL_STATE),
}));
