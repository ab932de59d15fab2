import { appConfig } from '../Config/appConfig';
import { configurations } from '../Store/app';
import { tariffs } from '../Store/countries';
import {
  type ActiveOffer,
  activeOffers,
  type EligibleOffer,
  eligibleOffer,
  type OfferActivation,
  type RoamingLine,
  type StatusChange,
  statusResponse,
} from '../Store/roamingState';
import { anything, list, listOrEmpty, record, type Schema, strictOptional } from '../Store/tools/schema';
import { optionKey } from '../Store/topUp';
import { applyRecentEnds } from './activeOptions';
import type { HttpRequest } from './http/createClient';
import { dropNulls, keepNulls } from './http/createClient';
import { INTERACTIVE_TIMEOUT_MS, request, transaction } from './http/request';
import { wasRecentlyPaid } from './recentPayments';

interface RoamingRequests {
  activeOffers: (line: RoamingLine) => HttpRequest;
  eligibleOffers: (line: RoamingLine) => HttpRequest;
  activate: (activation: OfferActivation & { offer: EligibleOffer }) => HttpRequest;
  /** Missing for business customers, who can't end options. */
  deactivate?: (line: RoamingLine, offer: ActiveOffer) => HttpRequest;
  eligibility: (line: RoamingLine) => HttpRequest;
  status: (line: RoamingLine) => HttpRequest;
  change: (change: StatusChange) => HttpRequest;
  /** Suffix of the price list's file name. */
  tariffsFileSuffix: string;
}

/** Template tag that URL-encodes the values. */
const encodePath = (parts: TemplateStringsArray, ...values: unknown[]) =>
  String.raw({ raw: parts }, ...values.map((value) => encodeURIComponent(String(value ?? ''))));
const putRequest = (url: string, data?: object, headers?: HttpRequest['headers']) => ({
  method: 'put',
  url,
  data,
  headers,
});

const PREPAID: RoamingRequests = {
  activeOffers: () => ({ url: 'offers/prepaid/current' }),
  eligibleOffers: () => ({ url: 'offers/prepaid/available' }),
  activate: ({ offer: { offerId, operation, applyCharge, promoId, msgId } }) =>
    putRequest(encodePath`offers/prepaid/available/${offerId}/`, { operation, applyCharge, promoId, msgId }),
  deactivate: (_, { offerId }) => putRequest(encodePath`offers/prepaid/available/${offerId}/`, { operation: '4' }),
  eligibility: () => ({ url: 'offers/eligibility' }),
  status: () => ({ url: 'profile/' }),
  change: ({ operation }) =>
    putRequest('offers/prepaid/available/4/', { operation: operation === 'deactivateRoaming' ? '0' : '1' }),
  tariffsFileSuffix: 'prep',
};

const POSTPAID: RoamingRequests = {
  activeOffers: ({ msisdn, sid }) => ({ url: encodePath`offers/postpaid/current/${msisdn}/${sid}/` }),
  eligibleOffers: ({ msisdn, sid, bcd = '' }) => ({
    url: encodePath`offers/postpaid/available/${msisdn}/${sid}/`,
    params: { bcd },
  }),
  activate: ({ msisdn, sid, bcd, offer: { matrixId, offerName } }) =>
    putRequest(encodePath`offers/postpaid/available/${msisdn}/${sid}/${matrixId}/`, { offerName, billCycleDate: bcd }),
  deactivate: ({ msisdn, sid, bcd }, { offerId, instanceId, offerName, offerType }) => ({
    method: 'delete',
    url: encodePath`offers/postpaid/current/${msisdn}/${sid}/${offerId}/${instanceId}/`,
    data: { offerName, billCycleDate: bcd, offerType },
  }),
  eligibility: ({ sid }) => ({ url: encodePath`offers/eligibility/${sid}/`, params: { type: 'roaming' } }),
  status: ({ sid }) => ({ url: encodePath`offers/postpaid/roaming/${sid}` }),
  change: ({ msisdn, sid, isRoaming, operation, qlSsoUsername }) =>
    putRequest(
      encodePath`offers/postpaid/roaming/${msisdn}/${sid}/`,
      { isInternational: true, isRoaming, operation },
      { qlSsoUsername },
    ),
  tariffsFileSuffix: 'post',
};

const BUSINESS: RoamingRequests = {
  activeOffers: POSTPAID.activeOffers,
  eligibleOffers: ({ msisdn }) => ({ url: encodePath`offers/postpaid/ebu/${msisdn}/` }),
  activate: ({ msisdn, sid, cid, offer: { offerId, offerName }, qlSsoUsername, qlSsoUserRole }) =>
    putRequest(encodePath`offers/postpaid/ebu/${msisdn}/${sid}/${offerId}/`, undefined, {
      offerName,
      qlOdsCid: cid,
      qlSsoUsername,
      qlSsoUserRole,
    }),
  eligibility: ({ sid }) => ({ url: encodePath`offers/eligibility/ebu/${sid}` }),
  status: ({ sid }) => ({ url: encodePath`offers/postpaid/roaming/ebu/${sid}` }),
  change: ({ isRoaming, operation, msisdn, role, ...ids }) =>
    putRequest(
      'offers/postpaid/roaming/ebu/',
      {
        isInternational: true,
        isRoaming,
        operation,
        qlOdsBan: ids.qlOdsBan,
        productId: ids.productId,
        productSpecName: ids.productSpecName,
        qlOdsSid: ids.qlOdsSid,
        phoneNumber: msisdn,
        qlOdsBen: ids.qlOdsBen,
        qlOdsCid: ids.qlOdsCid,
      },
      { qlCRMRole: role },
    ),
  tariffsFileSuffix: 'ebu',
};

const REQUESTS_BY_CUSTOMER_TYPE: Record<string, RoamingRequests> = {
  prepaid: PREPAID,
  hybrid: PREPAID,
  postpaid: POSTPAID,
};
/** All other customer types are businesses, which the back end calls "nonquorvel". */
const getRequests = ({ customerType = '' }: RoamingLine) =>
  REQUESTS_BY_CUSTOMER_TYPE[customerType.toLowerCase()] ?? BUSINESS;

const sendRequest = <T>(call: HttpRequest, schema: Schema<T>) =>
  request('MW', { timeout: INTERACTIVE_TIMEOUT_MS, ...call }, transaction(schema));

/** Keeps nulls, because some fields of the response are sent back later. */
const loadForReuse = <T>(call: HttpRequest, schema: Schema<T>) =>
  sendRequest({ ...call, parseReviver: keepNulls }, schema);

const optionCategories = record({
  eligibleOptionsCategories: list(record({ category: anything, eligibleOffersList: listOrEmpty(eligibleOffer) })),
});
const roamingOffers: Schema<EligibleOffer[]> = (value, path) => {
  const { eligibleOptionsCategories } = optionCategories(value, path);
  const roamingCategory = eligibleOptionsCategories.findLast(({ category }) => category === 'Roaming');
  if (!roamingCategory) throw new TypeError(`${path} has no options for roaming`);
  return roamingCategory.eligibleOffersList;
};

/**
 * The price list is edited by hand. It may contain non-breaking spaces between the strings, which JSON doesn't allow.
 */
function parseTariffsFile(body: unknown) {
  if (typeof body !== 'string') return body;
  const segments = body.split('"').map((segment, i) => (i % 2 ? segment : segment.replace(/\s/g, '')));
  return JSON.parse(segments.join('"'), dropNulls);
}

export const roamingApi = {
  async getActiveOffersList(line: RoamingLine) {
    const offers = await loadForReuse(getRequests(line).activeOffers(line), activeOffers);
    return applyRecentEnds(offers, line.msisdn);
  },
  async getElligibleOffers(line: RoamingLine) {
    const offers = await loadForReuse(getRequests(line).eligibleOffers(line), roamingOffers);
    return offers.filter(({ offerId }) => !wasRecentlyPaid(optionKey(offerId, line.msisdn)));
  },
  checkEligibility: (line: RoamingLine) => sendRequest(getRequests(line).eligibility(line), anything),
  getRoamingStatus: (line: RoamingLine) => loadForReuse(getRequests(line).status(line), statusResponse),
  changeRoamingStatus: (change: StatusChange) => sendRequest(getRequests(change).change(change), anything),
  activateRoamingOffer: (activation: OfferActivation & { offer: EligibleOffer }) =>
    request('MW', getRequests(activation).activate(activation), transaction(anything)),
  async deactivateOffer(line: RoamingLine, offer: ActiveOffer) {
    const call = getRequests(line).deactivate?.(line, offer);
    if (call) await sendRequest(call, anything);
  },
  getConfig: () =>
    sendRequest({ url: 'system/configurations/', params: { last_update: 1 } }, strictOptional(configurations)),
  getCountries: (line: RoamingLine) =>
    request(
      'contentServer',
      { url: `${appConfig.roaming_countries}${getRequests(line).tariffsFileSuffix}.json` },
      (body, path) => transaction(tariffs)(parseTariffsFile(body), path),
    ),
};
