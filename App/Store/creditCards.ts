import type { cardList, SavedCard } from './payment';
import type { Infer } from './tools/schema';
import { noPayload, serverErrorPayload, slice } from './tools/slice';

export const INITIAL_STATE = {
  loading: false,
  cards: null as SavedCard[] | null,
  /** Whether no more cards can be saved. */
  maxReached: false,
};

/** Saved cards on the screen that manages them. To pay with a card, use the `payment` slice. */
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
  getCreditCardsError: on(serverErrorPayload, { loading: false, cards: null, maxReached: false }),
  addCreditCard: on((userData?: object) => ({ userData }), { loading: true }),
  addCreditCardSuccess: on((payload: unknown) => ({ payload }), { loading: false }),
  addCreditCardError: on(serverErrorPayload, { loading: false }),
  deleteCreditCard: on((cardToken: string) => ({ cardToken }), { loading: true }),
  deleteCreditCardSuccess: on((payload: unknown) => ({ payload }), { loading: false }),
  deleteCreditCardError: on(serverErrorPayload, { loading: false }),
}));
