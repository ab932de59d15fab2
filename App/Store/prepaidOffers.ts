import type { AppUser } from '../Customer/appUser';
import {
  amount,
  anything,
  date,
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
} from './tools/schema';
import { type DefineAction, errorPayload, noPayload } from './tools/slice';

/** Remaining amount of one part of an offer, such as its data. */
const balance = record({
  /** "data" in kilobytes, "voice" in seconds, "sms", "vas". */
  balanceType: optional(text),
  balanceDescription: optional(text),
  balanceRemaining: optional(amount),
  balanceTotal: optional(amount),
});
export type OfferBalance = Infer<typeof balance>;

const activeOffer = record({
  offerId: amount,
  offerName: textOrEmpty,
  offerCategoryCode: optional(text),
  /** Lowest first. */
  offerPriority: optional(amount),
  /** In euro. */
  offerPrice: optional(numericAmount),
  balances: optional(list(balance)),
  /** In days. */
  period: optional(amount),
  startDate: optional(date),
  endDate: optional(date),
  offerShortDescription: optional(text),
});
export type OwnOffer = Infer<typeof activeOffer> & {
  /** Whether it is only valid at home, not for roaming. */
  isNational?: boolean;
  /** Whether it has no end date, like the Flex plan. */
  isOpenOffer?: boolean;
  isRenewable?: boolean;
  /** See `ActiveOption`. */
  isRenewalUnknown?: boolean;
  allowOfferDelete?: boolean;
  instanceId?: number | string;
};
export const currentOffers = record({ activeOffersList: strictOptional(list(activeOffer)) });
type CurrentOffers = Infer<typeof currentOffers>;

/** Remaining amount of one benefit in all offers together. */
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
  /** Whether the price includes VAT. Only set for Flex subscribers. */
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

const recharge = record({ summary: optional(text), date: optional(date), amount: optional(numericAmount) });
const month = record({
  /** 1 is January. */
  month: number,
  /** `strictList`, because the rows are added up, and a missing one would make the total wrong. */
  rechargeHistoryRow: strictOptional(strictList(recharge)),
});
export const rechargeHistory = record({ monthlyRechargeHistoryList: strictOptional(list(month)) });
export type Recharge = Infer<typeof recharge>;
/** Newest month first. */
export type RechargeHistory = readonly Infer<typeof month>[];

export interface OfferChange {
  offerId: OwnOffer['offerId'];
  /** Only for messages. */
  offerName?: string;
  /** These two are only set if the offer is ended. */
  startDate?: string;
  instanceId?: OwnOffer['instanceId'];
  customerType?: string;
  qlPhoneNumber?: string;
  sid?: string;
}

export const NO_OFFERS = {
  // Each list is null until loaded, and is followed by its error. It stays on the screen while it reloads, so that
  // users keep their scroll position.
  currentOffers: null as CurrentOffers | null,
  errorCurrentOffers: null as unknown,
  aggregatedBenefits: null as AggregatedBenefits | null,
  errorAggregatedBenefits: null as unknown,
  availableOffersList: null as AvailableOffers | null,
  errorMessage: null as unknown,
  history: null as RechargeHistory | null,
  errorHistory: null as unknown,
  selectedOffer: null as Option | null,
  /** Offer that is being ended. Null if the user has closed the sheet. */
  offerLoadingActivation: null as OfferChange | null,
  /** Whether it was ended. "unknown" if there was no response. */
  offerActivationStatus: null as boolean | 'unknown' | null,
};

/**
 * Finds the selected option in the new list, where it may have become payable because the user has repaid an advance.
 */
const findOption = (
  { eligibleOptionsCategories = [], eligibleServicesCategories = [] }: AvailableOffers,
  selectedOption: Option,
) =>
  [...eligibleOptionsCategories, ...eligibleServicesCategories]
    .flatMap((category) => category?.eligibleOffersList ?? [])
    .find(({ offerId }) => offerId === selectedOption.offerId);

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

/** Part of the `topUp` slice. */
export const defineOfferActions = (on: DefineAction<typeof NO_OFFERS>) => ({
  getCurrentOffersAttempt: on((user: AppUser) => ({ user }), { errorCurrentOffers: null }),
  getCurrentOffersSuccess: on(
    (payload: CurrentOffers) => ({ payload }),
    (_, { payload }) => ({ currentOffers: payload, errorCurrentOffers: null }),
  ),
  getCurrentOffersError: on(errorPayload, (_, { error }) => ({ currentOffers: null, errorCurrentOffers: error })),
  getAggregatedBenefitsAttempt: on((user: AppUser) => ({ user }), { errorAggregatedBenefits: null }),
  getAggregatedBenefitsSuccess: on(
    (payload: AggregatedBenefits) => ({ payload }),
    (_, { payload }) => ({ aggregatedBenefits: payload, errorAggregatedBenefits: null }),
  ),
  getAggregatedBenefitsError: on(errorPayload, (_, { error }) => ({
    aggregatedBenefits: null,
    errorAggregatedBenefits: error,
  })),
  getAvailableOffersListRequest: on(noPayload, { errorMessage: null }),
  getAvailableOffersListSuccess: on(
    (offers: AvailableOffers) => ({ offers }),
    ({ selectedOffer }, { offers }) => ({
      availableOffersList: offers,
      errorMessage: null,
      selectedOffer: selectedOffer && { ...selectedOffer, ...findOption(offers, selectedOffer) },
    }),
  ),
  getAvailableOffersListFailure: on(errorPayload, (_, { error }) => ({
    availableOffersList: null,
    errorMessage: error,
  })),
  /** Also handled by the other slices with prices. */
  forgetPrices: on(noPayload, { availableOffersList: null }),
  getPrePaymentHistoryAttempt: on(noPayload, { errorHistory: null }),
  getPrePaymentHistorySuccess: on(
    (payload: { monthlyRechargeHistoryList?: RechargeHistory }) => ({ payload }),
    (_, { payload }) => ({ history: payload.monthlyRechargeHistoryList ?? [], errorHistory: null }),
  ),
  getPrePaymentHistoryError: on(errorPayload, (_, { error }) => ({ history: null, errorHistory: error })),

  stopRecurrencePrepaidOfferRequest: on(toOfferPayload, startEnding),
  stopRecurrencePrepaidOfferSuccess: on(noPayload, ENDED),
  stopRecurrencePrepaidOfferFailure: on(toFailurePayload, failEnding),
  deactivatePrepaidOfferRequest: on(toOfferPayload, startEnding),
  deactivatePrepaidOfferSuccess: on(noPayload, ENDED),
  deactivatePrepaidOfferFailure: on(toFailurePayload, failEnding),
  /** Dispatched when the sheet closes, so that it doesn't show the outcome for another offer. */
  resetActivationOffer: on(noPayload, { offerLoadingActivation: null, offerActivationStatus: null }),
});
