import {
  amount,
  boolean,
  type Infer,
  list,
  optional,
  parseAmount,
  record,
  shownDate,
  strictOptional,
  text,
} from './tools/schema';
import { noPayload, serverErrorPayload, slice } from './tools/slice';

/** A price category for phone numbers. The cost is in euro. */
const tier = record({
  name: text,
  eligible: optional(boolean),
  date_next_change_allowed: optional(shownDate),
  cost: optional(amount),
});
export type Tier = Infer<typeof tier>;
export const tiers = record({ value: strictOptional(list(tier)) });

/** Prices of new numbers. `voucher` is the applied one if it was checked again. Its amount is null if it was rejected. */
export type NumberPrices = Infer<typeof tiers> & { voucher?: { code: string; amount: number | string | null } };

export const offeredNumbers = list(record({ msisdnLocked: text }));
export type OfferedNumber = Infer<typeof offeredNumbers>[number];

/** The free tier. The back end may omit its cost. */
export const isFree = ({ name }: Pick<Tier, 'name'>) => name === 'Bronze';

/** Returns whole euros, or undefined if the price is unknown. */
export function priceOf(tier: Pick<Tier, 'name' | 'cost'>) {
  const price = parseAmount(tier.cost) ?? (isFree(tier) ? 0 : undefined);
  return price === undefined ? undefined : Math.trunc(price);
}

export const subtractVoucher = (price: number, voucher: number | string | null) =>
  Math.max(0, Math.round((price - (parseAmount(voucher) ?? 0)) * 100) / 100);

/** Adds the leading 0, which the back end omits. */
export const formatOfferedNumber = ({ msisdnLocked }: OfferedNumber) =>
  msisdnLocked.length < 10 ? `0${msisdnLocked}` : msisdnLocked;

/** Payment log key for changing `number`. Doesn't contain the new number, so that only one change can run at a time. */
export const numberChangeKey = (number = '') => `new number for ${number}`;

export type CynModalContent =
  'default' | 'changeNumberSuccess' | 'changeNumberUnknown' | 'rechargeSuccess' | 'insufficientFunds';

export const INITIAL_STATE = {
  loading: null as boolean | null,
  cards: null as Tier[] | null,
  numbers: null as OfferedNumber[] | null,
  appliedVoucher: null as string | null,
  /** In euro. */
  appliedVoucherAmount: null as number | string | null,
  selectedNumber: null as OfferedNumber | null,
  newNumber: '',
  cynModalState: false,
  cynModalContent: 'default' as CynModalContent,
};

const NO_NUMBERS = { selectedNumber: null, numbers: null };
const NOT_LOADING = { loading: false };
export const {
  Types: ChangeYourNumberTypes,
  Actions: ChangeYourNumberActions,
  Selectors: ChangeYourNumberSelectors,
  reducer: changeYourNumberReducer,
} = slice('changeYourNumber', INITIAL_STATE, (on) => ({
  checkNumberEligibilityAttempt: on(noPayload, { ...NO_NUMBERS, loading: true }),
  checkNumberEligibilitySuccess: on(
    (payload: NumberPrices) => ({ payload }),
    ({ appliedVoucher }, { payload: { value, voucher } }) => ({
      cards: value?.length ? value : null,
      loading: false,
      ...(voucher &&
        voucher.code === appliedVoucher && {
          appliedVoucher: voucher.amount === null ? null : appliedVoucher,
          appliedVoucherAmount: voucher.amount,
        }),
    }),
  ),
  checkNumberEligibilityError: on(serverErrorPayload, { cards: null, selectedNumber: null, loading: false }),
  getNumbersAttempt: on((name: string) => ({ name }), { ...NO_NUMBERS, loading: true }),
  getNumbersSuccess: on(
    (payload: OfferedNumber[]) => ({ payload }),
    (_, { payload }) => ({ numbers: payload, loading: false }),
  ),
  getNumbersError: on(serverErrorPayload, { ...NO_NUMBERS, loading: false }),
  checkNumberVoucherAttempt: on((voucherCode: string) => ({ voucherCode }), { loading: true }),
  checkNumberVoucherSuccess: on(
    (payload: number | string, voucherCode: string) => ({ payload, voucherCode }),
    (_, { payload, voucherCode }) => ({
      appliedVoucher: voucherCode,
      appliedVoucherAmount: payload,
      loading: false,
    }),
  ),
  checkNumberVoucherError: on(serverErrorPayload, { appliedVoucher: null, loading: false }),
  resetVoucherCode: on(noPayload, { appliedVoucher: null, appliedVoucherAmount: null }),
  selectNumber: on(
    (number: OfferedNumber) => ({ number }),
    (_, { number }) => ({ selectedNumber: number }),
  ),
  changeNumberAttempt: on(
    /** `price` is the amount left to pay, in euro. */
    (msisdn: string, voucher: string | null, price = 0) => ({ msisdn, voucher, price }),
    { loading: true },
  ),
  changeNumberSuccess: on((payload: unknown) => ({ payload }), NOT_LOADING),
  changeNumberError: on(serverErrorPayload, NOT_LOADING),
  /** Tells the user their new number. They may have selected another one since. */
  showNewNumber: on(
    (newNumber: string) => ({ newNumber }),
    (_, { newNumber }) => ({ newNumber, cynModalState: true, cynModalContent: 'changeNumberSuccess' }),
  ),
  /** Dispatched when the screen closes. The voucher stays applied. */
  resetChangeYourNumber: on(noPayload, ({ appliedVoucher, appliedVoucherAmount }) => ({
    ...INITIAL_STATE,
    appliedVoucher,
    appliedVoucherAmount,
  })),
  setCynModal: on(
    (value: boolean) => ({ value }),
    (_, { value }) => ({ cynModalState: value }),
  ),
  setCynModalContent: on(
    (content: CynModalContent) => ({ content }),
    (_, { content }) => ({ cynModalContent: content }),
  ),
}));
