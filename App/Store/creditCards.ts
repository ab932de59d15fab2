import type { cardList, SavedCard } from './payment';
import type { Infer } from './schema';
import { noPayload, slice } from './slice';

export const INITIAL_STATE = {
  loading: false,
  /** Null until they are known. */
  cards: null as SavedCard[] | null,
  /** No further card can be saved. */
  maxReached: false,
};

const toErrorPayload = (serverError: unknown) => ({ serverError });

/** The customer's saved cards, to be looked after. Those that pay are in `payment`. */
export const {
  Types: CreditCardsTypes,
  Actions: CreditCardsActions,
  Selectors: CreditCardSelectors,
  reducer: CreditCardsReducer,
} = slice('creditCards', INITIAL_STATE, (on) => ({
  getCreditCards: on(noPayload, { loading: true, cards: null }),
  getCreditCardsSuccess: on(
    (payload: Infer<typeof cardList>) => ({ payload }),
    (_, { payload: { cards, maxReached = false } }) => ({ loading: false, cards, maxReached }),
  ),
  getCreditCardsError: on(toErrorPayload, { loading: false, cards: null, maxReached: false }),
  addCreditCard: on((userData?: object) => ({ userData }), { loading: true }),
  addCreditCardSuccess: on((payload: unknown) => ({ payload }), { loading: false }),
  addCreditCardError: on(toErrorPayload, { loading: false }),
  deleteCreditCard: on((cardToken: string) => ({ cardToken }), { loading: true }),
  deleteCreditCardSuccess: on((payload: unknown) => ({ payload }), { loading: false }),
  deleteCreditCardError: on(toErrorPayload, { loading: false }),
}));
