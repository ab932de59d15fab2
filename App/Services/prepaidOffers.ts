import { type AppUser, getPhoneNumber } from '../Customer/appUser';
import { debtKey } from '../Store/offerInAdvance';
import {
  type AvailableOffers,
  aggregatedBenefits,
  availableOffers,
  currentOffers,
  type OfferChange,
  type Option,
  rechargeHistory,
} from '../Store/prepaidOffers';
import { store } from '../Store/store';
import { anything, type Schema } from '../Store/tools/schema';
import { applyRecentEnds } from './activeOptions';
import type { HttpRequest } from './http/createClient';
import { INTERACTIVE_TIMEOUT_MS, request, transaction } from './http/request';
import { isPaidOff } from './recentPayments';

const getUser = () => store.getState().auth.user;

function getLineRequest({ legacyRole }: AppUser) {
  if (!legacyRole?.qlPhoneNumber) throw new Error('No line is selected');
  return { params: { msisdn: legacyRole.qlPhoneNumber }, role: { qlSsoUserRole: legacyRole.qlSsoUserRole } };
}

const makePayable = (option: Option): Option =>
  option.allowPayByCredit || option.allowPayByCard ? option : { ...option, allowPayByCard: true };
const makeOffersPayable = (categories: AvailableOffers['eligibleOptionsCategories']) =>
  categories?.map(
    (category) => category && { ...category, eligibleOffersList: category.eligibleOffersList?.map(makePayable) },
  );

/**
 * While a user owes credit, the back end marks all options as not payable. This still applies for some minutes after
 * the debt is repaid.
 */
const makeAllPayable = ({
  eligibleOptionsCategories,
  eligibleServicesCategories,
}: AvailableOffers): AvailableOffers => ({
  eligibleOptionsCategories: makeOffersPayable(eligibleOptionsCategories),
  eligibleServicesCategories: makeOffersPayable(eligibleServicesCategories),
});

const load = <T>(call: HttpRequest, schema: Schema<T>) =>
  request('MW', { timeout: INTERACTIVE_TIMEOUT_MS, ...call }, transaction(schema));

const OFFERS = 'offers/prepaid/available';
const changeOffer = (offerId: OfferChange['offerId'], operation: '0' | '1' | '4', options: HttpRequest) =>
  request(
    'MW',
    { method: 'put', url: `${OFFERS}/${encodeURIComponent(offerId)}/`, data: { operation }, ...options },
    transaction(anything),
  );
const getLineHeaders = () => {
  const user = getUser();
  return { qlSid: user?.legacyRole?.sid, qlPhoneNumber: getPhoneNumber(user) };
};
const endOffer = ({ offerId }: OfferChange, operation: '0' | '4') =>
  changeOffer(offerId, operation, { headers: getLineHeaders(), timeout: INTERACTIVE_TIMEOUT_MS });

/** Part of `topUpService`. */
export const offerCalls = {
  /**
   * Sends the role only for users who signed in with a password. `getAggregatedBenefits` sends it only for all others,
   * because the two back ends expect the opposite.
   */
  async getCurrentOffers(user: AppUser) {
    const { params, role } = getLineRequest(user);
    const headers = user.isSeamless ? {} : role;
    const offers = await load({ url: 'offers/prepaid/current', params, headers }, currentOffers);
    return applyRecentEnds(offers, params.msisdn);
  },
  getAggregatedBenefits(user: AppUser) {
    const { params, role } = getLineRequest(user);
    const headers = user.isSeamless ? role : {};
    return load({ url: 'subscriber/cost-control', params, headers }, aggregatedBenefits);
  },
  async getOffers() {
    const offers = await load({ url: OFFERS }, availableOffers);
    return isPaidOff(debtKey(getPhoneNumber(getUser()))) ? makeAllPayable(offers) : offers;
  },
  getPrepaidHistory: () => load({ url: 'recharges/history', headers: getLineHeaders() }, rechargeHistory),
  activateOffer: ({ offerId, customerType, sid, qlPhoneNumber }: OfferChange) =>
    changeOffer(offerId, '1', { headers: { qlCustomerType: customerType, qlSid: sid, qlPhoneNumber } }),
  stopRecurrence: (offer: OfferChange) => endOffer(offer, '4'),
  deactivateOffer: (offer: OfferChange) => endOffer(offer, '0'),
};
