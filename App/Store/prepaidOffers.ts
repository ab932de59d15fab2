import { amount, anything, type Checked, list, number, optional, record, text } from './check';

/** What is left of one part of an offer. */
const balance = record({
  /** "data" in kilobytes, "voice" in seconds, "sms", "vas". */
  balanceType: optional(text),
  balanceDescription: optional(text),
  balanceRemaining: optional(amount),
  balanceTotal: optional(amount),
});
export type OfferBalance = Checked<typeof balance>;

/** An offer that the customer has. */
const activeOffer = record({
  offerId: amount,
  offerName: text,
  offerCategoryCode: optional(text),
  /** The lowest comes first. */
  offerPriority: optional(amount),
  /** In euro. */
  offerPrice: optional(amount),
  balances: optional(list(balance)),
  /** In days. */
  period: optional(amount),
  startDate: optional(text),
  endDate: optional(text),
  offerShortDescription: optional(text),
});
export type OwnOffer = Checked<typeof activeOffer> & {
  /** Without roaming. */
  isNational?: boolean;
  /** Without an end: the Flex plan. */
  isOpenOffer?: boolean;
  isRenewable?: boolean;
  /** The customer may stop or delete it. */
  allowOfferDelete?: boolean;
};
export const currentOffers = record({ activeOffersList: optional(list(activeOffer)) });
export type CurrentOffers = Checked<typeof currentOffers>;

/** What is left of all offers together. */
const benefit = record({
  id: anything,
  nameRO: optional(text),
  amountTypeId: optional(text),
  /** "num", "sec", "kb", "mb", "unl". */
  amountUnit: optional(text),
  remainingAmount: optional(amount),
});
export type OfferBenefit = Checked<typeof benefit>;
export const aggregatedBenefits = record({
  currentExtraoptions: optional(record({ extendedBalanceList: optional(list(benefit)) })),
});
export type AggregatedBenefits = Checked<typeof aggregatedBenefits>;

/** An offer that can be bought. */
const option = record({
  offerId: amount,
  offerName: text,
  /** In euro. */
  offerPrice: amount,
  offerCategory: optional(text),
  offerCategoryStrCode: optional(text),
  offerShortDescription: optional(text),
});
export type Option = Checked<typeof option> & {
  allowPayByCredit?: boolean;
  allowPayByCard?: boolean;
  /** Added to what a Flex subscriber chooses. */
  isTvaIncluded?: boolean;
};

const category = record({ category: optional(text), eligibleOffersList: optional(list(option)) });
export type Category = Checked<typeof category> & { categoryStrCode?: string; isHidden?: boolean };
const categories = optional(list(optional(category)));
export const availableOffers = record({
  eligibleOptionsCategories: categories,
  eligibleServicesCategories: categories,
});
export type AvailableOffers = Checked<typeof availableOffers>;

const recharge = record({ summary: optional(text), date: text, amount: optional(amount) });
const month = record({
  /** 1 for January. */
  month: number,
  rechargeHistoryRow: optional(list(recharge)),
});
export const rechargeHistory = record({ monthlyRechargeHistoryList: optional(list(month)) });
export type Recharge = Checked<typeof recharge>;
/** The newest month first. */
export type History = readonly Checked<typeof month>[];
