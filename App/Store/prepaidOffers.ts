import type { AppUser } from '../Customer/appUser';
import {
  amount,
  anything,
  type Infer,
  list,
  number,
  numericAmount,
  optional,
  record,
  strictList,
  strictOptional,
  text,
  textOrEmpty,
} from './schema';
import { type DefineAction, noPayload } from './slice';

/** What is left of one part of an offer. */
const balance = record({
  /** "data" in kilobytes, "voice" in seconds, "sms", "vas". */
  balanceType: optional(text),
  balanceDescription: optional(text),
  balanceRemaining: optional(amount),
  balanceTotal: optional(amount),
});
export type OfferBalance = Infer<typeof balance>;

/** An offer that the customer has. */
const activeOffer = record({
  offerId: amount,
  offerName: textOrEmpty,
  offerCategoryCode: optional(text),
  /** The lowest comes first. */
  offerPriority: optional(amount),
  /** In euro. */
  offerPrice: optional(numericAmount),
  balances: optional(list(balance)),
  /** In days. */
  period: optional(amount),
  startDate: optional(text),
  endDate: optional(text),
  offerShortDescription: optional(text),
});
export type OwnOffer = Infer<typeof activeOffer> & {
  /** Without roaming. */
  isNational?: boolean;
  /** Without an end: the Flex plan. */
  isOpenOffer?: boolean;
  isRenewable?: boolean;
  /** The customer may stop or delete it. */
  allowOfferDelete?: boolean;
};
export const currentOffers = record({ activeOffersList: strictOptional(list(activeOffer)) });
type CurrentOffers = Infer<typeof currentOffers>;

/** What is left of all offers together. */
const benefit = record({
  id: anything,
  nameRO: optional(text),
  amountTypeId: optional(text),
  /** "num", "sec", "kb", "mb", "unl". */
  amountUnit: optional(text),
  remainingAmount: optional(amount),
});
export type OfferBenefit = Infer<typeof benefit>;
export const aggregatedBenefits = record({
  currentExtraoptions: strictOptional(record({ extendedBalanceList: strictOptional(list(benefit)) })),
});
type AggregatedBenefits = Infer<typeof aggregatedBenefits>;

/** An offer that can be bought. */
const option = record({
  offerId: amount,
  offerName: text,
  /** In euro. */
  offerPrice: numericAmount,
  offerCategory: optional(text),
  offerCategoryStrCode: optional(text),
  offerShortDescription: optional(text),
});
export type Option = Infer<typeof option> & {
  allowPayByCredit?: boolean;
  allowPayByCard?: boolean;
  /** Added to what a Flex subscriber chooses. */
  isTvaIncluded?: boolean;
};

const category = record({ category: optional(text), eligibleOffersList: strictOptional(list(option)) });
export type Category = Infer<typeof category> & { categoryStrCode?: string; isHidden?: boolean };
const categories = strictOptional(list(category));
export const availableOffers = record({
  eligibleOptionsCategories: categories,
  eligibleServicesCategories: categories,
});
export type AvailableOffers = Infer<typeof availableOffers>;

const recharge = record({ summary: optional(text), date: optional(text), amount: optional(numericAmount) });
const month = record({
  /** 1 for January. */
  month: number,
  /** `strictList`: they are added up, and with one missing the sum would be wrong. */
  rechargeHistoryRow: strictOptional(strictList(recharge)),
});
export const rechargeHistory = record({ monthlyRechargeHistoryList: strictOptional(list(month)) });
export type Recharge = Infer<typeof recharge>;
/** The newest month first. */
export type RechargeHistory = readonly Infer<typeof month>[];

/** An offer of the customer's line, to be activated, stopped or deleted. */
export interface OfferChange {
  offerId: OwnOffer['offerId'];
  customerType?: string;
  qlPhoneNumber?: string;
  sid?: string;
}

export const NO_OFFERS = {
  // Each list is null until it has come; what went wrong with it stands beside it. While it is asked for anew, the
  // former one stays: nobody loses the place where they were reading.
  currentOffers: null as CurrentOffers | null,
  errorCurrentOffers: null as unknown,
  aggregatedBenefits: null as AggregatedBenefits | null,
  errorAggregatedBenefits: null as unknown,
  availableOffersList: null as AvailableOffers | null,
  errorMessage: null as unknown,
  history: null as RechargeHistory | null,
  errorHistory: null as unknown,
  /** What the customer looks at, or buys. */
  selectedOffer: null as Option | null,
  /** The offer whose end is being asked for, as long as somebody waits for the answer. */
  offerLoadingActivation: null as OfferChange | null,
  /** Whether it was ended. "unknown" if there was no response. */
  offerActivationStatus: null as boolean | 'unknown' | null,
};

/** The open option as it can be bought now: once credit that was owed has gone back, it can. */
const findOption = (
  { eligibleOptionsCategories = [], eligibleServicesCategories = [] }: AvailableOffers,
  open: Option,
) =>
  [...eligibleOptionsCategories, ...eligibleServicesCategories]
    .flatMap((category) => category?.eligibleOffersList ?? [])
    .find(({ offerId }) => offerId === open.offerId);

/** An offer's end, or that of its renewal. */
const toOfferPayload = (data: OfferChange) => ({ data });
const startEnding = (_: unknown, { data }: { data: OfferChange }) => ({
  offerLoadingActivation: data,
  offerActivationStatus: null,
});
const ENDED = { offerLoadingActivation: null, offerActivationStatus: true };
const toFailurePayload = (isOutcomeUnknown = false) => ({ isOutcomeUnknown });
const failEnding = (_: unknown, { isOutcomeUnknown }: ReturnType<typeof toFailurePayload>) => ({
  offerLoadingActivation: null,
  offerActivationStatus: isOutcomeUnknown && ('unknown' as const),
});

/** A part of the slice `topUp`. */
export const defineOfferActions = (on: DefineAction<typeof NO_OFFERS>) => ({
  getCurrentOffersAttempt: on((user: AppUser) => ({ user }), { errorCurrentOffers: null }),
  getCurrentOffersSuccess: on(
    (payload: CurrentOffers) => ({ payload }),
    (_, { payload }) => ({ currentOffers: payload }),
  ),
  getCurrentOffersError: on(
    (error: unknown) => ({ error }),
    (_, { error }) => ({ currentOffers: null, errorCurrentOffers: error }),
  ),
  getAggregatedBenefitsAttempt: on((user: AppUser) => ({ user }), { errorAggregatedBenefits: null }),
  getAggregatedBenefitsSuccess: on(
    (payload: AggregatedBenefits) => ({ payload }),
    (_, { payload }) => ({ aggregatedBenefits: payload }),
  ),
  getAggregatedBenefitsError: on(
    (error: unknown) => ({ error }),
    (_, { error }) => ({ aggregatedBenefits: null, errorAggregatedBenefits: error }),
  ),
  getAvailableOffersListRequest: on(noPayload, { errorMessage: null }),
  getAvailableOffersListSuccess: on(
    (offers: AvailableOffers) => ({ offers }),
    ({ selectedOffer }, { offers }) => ({
      availableOffersList: offers,
      selectedOffer: selectedOffer && { ...selectedOffer, ...findOption(offers, selectedOffer) },
    }),
  ),
  getAvailableOffersListFailure: on(
    (error: unknown) => ({ error }),
    (_, { error }) => ({ availableOffersList: null, errorMessage: error }),
  ),
  getPrePaymentHistoryAttempt: on(noPayload, { errorHistory: null }),
  getPrePaymentHistorySuccess: on(
    (payload: { monthlyRechargeHistoryList?: RechargeHistory }) => ({ payload }),
    (_, { payload }) => ({ history: payload.monthlyRechargeHistoryList ?? [] }),
  ),
  getPrePaymentHistoryError: on(
    (error: unknown) => ({ error }),
    (_, { error }) => ({ history: null, errorHistory: error }),
  ),

  stopRecurrencePrepaidOfferRequest: on(toOfferPayload, startEnding),
  stopRecurrencePrepaidOfferSuccess: on(noPayload, ENDED),
  stopRecurrencePrepaidOfferFailure: on(toFailurePayload, failEnding),
  deactivatePrepaidOfferRequest: on(toOfferPayload, startEnding),
  deactivatePrepaidOfferSuccess: on(noPayload, ENDED),
  deactivatePrepaidOfferFailure: on(toFailurePayload, failEnding),
  /** Nobody waits any more for an answer that is still to come. */
  resetActivationOffer: on(noPayload, { offerLoadingActivation: null, offerActivationStatus: null }),
});
