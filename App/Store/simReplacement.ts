import { amount, type Infer, optional, record } from './schema';
import { noPayload, slice } from './slice';

const sim = record({
  puk1: optional(amount),
  /** The serial number. */
  srn: optional(amount),
  imsi: optional(amount),
});
/** What the back end says of a SIM card. */
export const simResponse = record({ value: sim });
type SimResponse = Infer<typeof simResponse>;

/** The replacement of this card, in the log of payments. */
export const simReplacementKey = (imsi?: number | string) => `SIM ${imsi}`;

export const INITIAL_STATE = {
  loading: false,
  simInfo: null as SimResponse['value'] | null,
  /** The new, blank card that takes the place of the present one. */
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
  /** The PUK of a card that has been replaced blocks the new one: nobody is shown what isn't known any more. */
  getSimInfoError: on(
    (serverError: unknown) => ({ serverError }),
    ({ simInfo }) => ({ ...DONE, simInfo: simInfo && { imsi: simInfo.imsi } }),
  ),

  getSimSerialInfoAttempt: on((serial: string) => ({ serial }), WAITING),
  getSimSerialInfoSuccess: on(
    (payload: SimResponse) => ({ payload }),
    (_, { payload }) => ({ ...DONE, simSerialInfo: payload.value }),
  ),
  getSimSerialInfoError: on((serverError: unknown) => ({ serverError }), DONE),

  changeSimSerialAttempt: on(noPayload, WAITING),
  /** The former card's PUK would block the new one: who isn't told the new data sees none. */
  changeSimSerialSuccess: on((payload: unknown) => ({ payload }), INITIAL_STATE),
  changeSimSerialError: on((serverError: unknown) => ({ serverError }), DONE),
}));
