import { parseDate } from '../Localisation/dates';
import { boolean, type Infer, list, optional, record, strictOptional, text } from './schema';
import { type AnyField, noPayload, setField, slice } from './slice';

/** A saved card. Each kind of payment sends one of its two tokens, by a name of its own. */
export const savedCard = record({
  /** What tells it from the others; a top-up sends this one. */
  token: text,
  tokenId: optional(text),
  /** "****1234" */
  cardNumberMasked: optional(text),
  cardType: optional(text),
  /** The moment after which it no longer pays. */
  cardExpirationDate: optional(text),
});
export type SavedCard = Infer<typeof savedCard>;

export const cardList = record({ cards: list(savedCard), maxReached: optional(boolean) });
type CardList = Infer<typeof cardList>;

/**
 * What begins a payment on web pages. Without an address and a form it is paid already, so nothing is required. But
 * a page that can't be read is a fault of the answer: it doesn't say that there is none.
 */
export const paymentResult = strictOptional(
  record({ htmlForm: strictOptional(text), successUrl: optional(text), url3DS: strictOptional(text) }),
);
export type PaymentResult = Infer<typeof paymentResult>;
export const hasPaymentPage = (result: PaymentResult) => Boolean(result?.url3DS || result?.htmlForm);

export const isExpired = ({ cardExpirationDate }: SavedCard) =>
  cardExpirationDate !== undefined && parseDate(cardExpirationDate).getTime() < Date.now();

/** What credit is recharged for: to give back what was advanced, or to pay for a new number. */
type RechargeFor = 'OfferInAdvance' | 'ChangeYourNumber';

/** How an order is paid that can also be paid on delivery. */
type OrderPayment = { way: 'cash' | 'new card' } | { way: 'saved card'; card: SavedCard };

/**
 * What the buyer has chosen, for the summary, the order and what follows it alike. Nobody comes to cash but by choosing
 * it: it holds against the card that arrives chosen.
 */
export function getChosenPayment(state: typeof INITIAL_STATE): OrderPayment | undefined {
  if (state.isCashOnDelivery) return { way: 'cash' };
  if (state.directPaymentWithNewCard) return { way: 'new card' };
  return state.selectedPaymentMethod ? { way: 'saved card', card: state.selectedPaymentMethod } : undefined;
}

export const INITIAL_STATE = {
  htmlForm: null as string | null,
  successUrl: '',
  /** No further card can be saved. */
  maxReached: false,
  paymentMethods: [] as SavedCard[],
  paymentHistory: null as unknown,
  /** The saved card that pays next. It, a new card and a top-up code exclude each other. */
  selectedPaymentMethod: null as SavedCard | null,
  isModalVisible: false,
  loading: false,
  serverError: null as unknown,
  isCashOnDelivery: null as boolean | null,
  isCardPayment: null as boolean | null,
  saveCard: false,
  addNewCardHtml: null as string | null,
  addNewCardUrl: null as string | null,
  spinnerLoading: false,
  /** Null while the saved cards load: nothing is decided. */
  directPaymentWithNewCard: null as boolean | null,
  paymentWithScratchCard: null as boolean | null,
  /** The gateway's page for a recharge of credit, and the address that says it is paid. */
  rechargeHtml: '',
  rechargeCreditUrl: '',
  /** Who asked for it: that is where the customer comes back to. */
  rechargeFor: '' as RechargeFor | '',
};

/** The customer was faster than the cards: nobody pays in another way than they have chosen. */
const hasUserChosen = (state: typeof INITIAL_STATE, cards: SavedCard[]) =>
  state.directPaymentWithNewCard ||
  state.paymentWithScratchCard ||
  (state.directPaymentWithNewCard === false && cards.some(({ token }) => token === state.selectedPaymentMethod?.token));

const NO_RECHARGE = { rechargeHtml: '', rechargeCreditUrl: '' };

export const {
  Types: PaymentTypes,
  Actions: PaymentActions,
  Selectors: PaymentSelectors,
  reducer: paymentReducer,
} = slice('payment', INITIAL_STATE, (on) => ({
  getCardsAttempt: on(noPayload, { loading: true, directPaymentWithNewCard: null, paymentWithScratchCard: null }),
  getCardsSuccess: on(
    (payload: CardList) => ({ payload }),
    (state, { payload: { cards, maxReached = false } }) => {
      const last = cards.at(-1); // the other cards are not tried
      const proposed = {
        selectedPaymentMethod: last && !isExpired(last) ? last : null,
        directPaymentWithNewCard: cards.length === 0,
      };
      return { ...(!hasUserChosen(state, cards) && proposed), paymentMethods: cards, maxReached, loading: false };
    },
  ),
  getCardsError: on(
    (serverError: unknown) => ({ serverError }),
    ({ paymentWithScratchCard }, { serverError }) => ({
      paymentMethods: [],
      selectedPaymentMethod: null,
      directPaymentWithNewCard: !paymentWithScratchCard,
      loading: false,
      serverError,
    }),
  ),
  addNewCardAttempt: on(noPayload, { loading: true, spinnerLoading: true }),
  addNewCardSuccess: on(
    (payload: PaymentResult) => ({ payload }),
    (_, { payload }) => ({
      addNewCardHtml: payload?.htmlForm ?? null,
      addNewCardUrl: payload?.successUrl ?? null,
      loading: false,
      spinnerLoading: false,
    }),
  ),
  addNewCardError: on((error: unknown) => ({ error }), { loading: false, spinnerLoading: false }),
  redirectAfterNewCardAdded: on(noPayload), // only sagas react
  rechargeCreditAttempt: on(
    (amount: number | string, rechargeFor: RechargeFor) => ({ amount, rechargeFor }),
    (_, { rechargeFor }) => ({ rechargeFor, loading: true }),
  ),
  rechargeCreditSuccess: on(
    (payload: PaymentResult) => ({ payload }),
    (_, { payload }) => ({
      rechargeHtml: payload?.htmlForm ?? '',
      rechargeCreditUrl: payload?.successUrl ?? '',
      loading: false,
    }),
  ),
  rechargeCreditError: on((serverError: unknown) => ({ serverError }), {
    ...NO_RECHARGE,
    rechargeFor: '',
    loading: false,
  }),
  /** It is paid. For whom stays: that is where the customer goes now. */
  refreshAfterRechargeCredit: on(noPayload, NO_RECHARGE),
  resetWebview: on(noPayload, { htmlForm: null, successUrl: '' }),
  updateSelectedPaymentMethod: on(
    (paymentMethod: SavedCard | null) => ({ paymentMethod }),
    (_, { paymentMethod }) => ({ selectedPaymentMethod: paymentMethod, loading: false }),
  ),
  setIsCashOnDelivery: on(
    (isCashOnDelivery: boolean | null) => ({ isCashOnDelivery }),
    (_, { isCashOnDelivery }) => ({ isCashOnDelivery }),
  ),
  setSaveCard: on(
    (saveCard: boolean) => ({ saveCard }),
    (_, { saveCard }) => ({ saveCard }),
  ),
  setIsCardPayment: on(
    (isCardPayment: boolean | null) => ({ isCardPayment }),
    (_, { isCardPayment }) => ({ isCardPayment }),
  ),
  showPaymentModal: on(
    (status: boolean) => ({ status }),
    (_, { status }) => ({ isModalVisible: status }),
  ),
  setPaymentProps: on((...[prop, data]: AnyField<typeof INITIAL_STATE>) => ({ prop, data }), setField),
}));
