import { parseDate } from '../Localisation/dates';
import { boolean, dateAs, type Infer, list, optional, record, strictOptional, text } from './tools/schema';
import { type AnyField, errorPayload, noPayload, serverErrorPayload, setField, slice } from './tools/slice';

/** Each kind of payment uses one of the two tokens. */
export const savedCard = record({
  /** Unique ID, also used for top-ups. */
  token: text,
  tokenId: optional(text),
  /** "****1234" */
  cardNumberMasked: optional(text),
  cardType: optional(text),
  /** For example "2027-05-31T23:59:59Z". */
  cardExpirationDate: optional(dateAs((time) => new Date(time).toISOString())),
});
export type SavedCard = Infer<typeof savedCard>;

export const cardList = record({ cards: list(savedCard), maxReached: optional(boolean) });
type CardList = Infer<typeof cardList>;

/**
 * The web page on which a payment continues. Nothing is required, because the payment is complete if there is neither a
 * URL nor a form. But an invalid page must not count as missing, so it rejects the whole response.
 */
export const paymentResult = strictOptional(
  record({ htmlForm: strictOptional(text), successUrl: optional(text), url3DS: strictOptional(text) }),
);
export type PaymentResult = Infer<typeof paymentResult>;
export const hasPaymentPage = (result: PaymentResult) => Boolean(result?.url3DS || result?.htmlForm);

export const isExpired = ({ cardExpirationDate }: SavedCard) =>
  cardExpirationDate !== undefined && parseDate(cardExpirationDate).getTime() < Date.now();

/** Returns the last saved card. If it has expired, no other card is preselected. */
export function getDefaultCard(cards: readonly SavedCard[]) {
  const last = cards.at(-1);
  return last && !isExpired(last) ? last : null;
}

/** Why the user tops up: to repay an advance, or to pay for a new number. */
export type RechargeFor = 'OfferInAdvance' | 'ChangeYourNumber';

/** A top-up that another service requires. */
interface Recharge {
  isFor: RechargeFor | '';
  /** Where the user enters the card. Missing while it is loading. */
  page?: PaymentResult;
}

type OrderPayment = { kind: 'cash' | 'new card' } | { kind: 'saved card'; card: SavedCard };

/**
 * Returns the payment method for the order. Cash comes first, because only the user can select it, whereas a saved card
 * may be preselected.
 */
export function getOrderPayment(state: typeof INITIAL_STATE): OrderPayment | undefined {
  if (state.isCashOnDelivery) return { kind: 'cash' };
  if (state.directPaymentWithNewCard) return { kind: 'new card' };
  return state.selectedPaymentMethod ? { kind: 'saved card', card: state.selectedPaymentMethod } : undefined;
}

export const INITIAL_STATE = {
  htmlForm: null as string | null,
  successUrl: '',
  /** Whether no more cards can be saved. */
  maxReached: false,
  paymentMethods: [] as SavedCard[],
  paymentHistory: null as unknown,
  /** Selected saved card. Ignored if the user pays with a new card or a top-up code. */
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
  /** Null while the saved cards are loading. */
  directPaymentWithNewCard: null as boolean | null,
  paymentWithScratchCard: null as boolean | null,
  /** `setRecharge` derives the fields below from it. */
  recharge: null as Recharge | null,
  /** Payment page. It opens `rechargeCreditUrl` when the payment was successful. */
  rechargeHtml: '',
  rechargeCreditUrl: '',
  /** Where the user returns to after the recharge. */
  rechargeFor: '' as RechargeFor | '',
};

/** Whether the saved cards are loading. The previous card is still selected then. */
export const areCardsLoading = ({ payment }: { payment: typeof INITIAL_STATE }) =>
  payment.directPaymentWithNewCard === null;

/** Whether no payment method is selected because the default card has expired. */
export const needsAnotherCard = ({ payment }: { payment: typeof INITIAL_STATE }) =>
  payment.directPaymentWithNewCard === false &&
  !payment.paymentWithScratchCard &&
  !payment.selectedPaymentMethod &&
  payment.paymentMethods.slice(-1).some(isExpired);

/** Whether the user selected a payment method before the saved cards were loaded. It must not change then. */
const hasUserChosen = (state: typeof INITIAL_STATE, cards: SavedCard[]) =>
  state.directPaymentWithNewCard ||
  state.paymentWithScratchCard ||
  (state.directPaymentWithNewCard === false && cards.some(({ token }) => token === state.selectedPaymentMethod?.token));

const setRecharge = (recharge: Recharge | null) => ({
  recharge,
  rechargeHtml: recharge?.page?.htmlForm ?? '',
  rechargeCreditUrl: recharge?.page?.successUrl ?? '',
  rechargeFor: recharge?.isFor ?? '',
});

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
      const defaults = {
        selectedPaymentMethod: getDefaultCard(cards),
        directPaymentWithNewCard: cards.length === 0,
      };
      return { ...(!hasUserChosen(state, cards) && defaults), paymentMethods: cards, maxReached, loading: false };
    },
  ),
  getCardsError: on(serverErrorPayload, ({ paymentWithScratchCard }, { serverError }) => ({
    paymentMethods: [],
    selectedPaymentMethod: null,
    directPaymentWithNewCard: !paymentWithScratchCard,
    loading: false,
    serverError,
  })),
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
  addNewCardError: on(errorPayload, { loading: false, spinnerLoading: false }),
  redirectAfterNewCardAdded: on(noPayload),
  rechargeCreditAttempt: on(
    (amount: number | string, rechargeFor: RechargeFor) => ({ amount, rechargeFor }),
    (_, { rechargeFor }) => ({ ...setRecharge({ isFor: rechargeFor }), loading: true }),
  ),
  rechargeCreditSuccess: on(
    (payload: PaymentResult) => ({ payload }),
    ({ recharge }, { payload }) => ({
      ...setRecharge({ isFor: '', ...recharge, page: payload ?? {} }),
      loading: false,
    }),
  ),
  rechargeCreditError: on(serverErrorPayload, { ...setRecharge(null), loading: false }),
  /** Dispatched after a successful top-up. Keeps `rechargeFor`, which decides where the user returns to. */
  refreshAfterRechargeCredit: on(noPayload, ({ rechargeFor }) => ({ ...setRecharge(null), rechargeFor })),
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
