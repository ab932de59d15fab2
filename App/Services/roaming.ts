import type { AxiosRequestConfig } from 'axios';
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
  statusAnswer,
} from '../Store/roamingState';
import { anything, list, record, type Schema, strictOptional } from '../Store/schema';
import { optionKey } from '../Store/topUp';
import { leaveOutNull } from './createClient';
import { wasRecentlyPaid } from './recentPayments';
import { PROMPT, request, transaction } from './request';

/** What is asked of the gateway differs by kind of customer. */
interface Calls {
  activeOffers: (line: RoamingLine) => AxiosRequestConfig;
  eligibleOffers: (line: RoamingLine) => AxiosRequestConfig;
  activate: (activation: OfferActivation & { offer: EligibleOffer }) => AxiosRequestConfig;
  /** Business customers can't. */
  deactivate?: (line: RoamingLine, offer: ActiveOffer) => AxiosRequestConfig;
  eligibility: (line: RoamingLine) => AxiosRequestConfig;
  status: (line: RoamingLine) => AxiosRequestConfig;
  change: (change: StatusChange) => AxiosRequestConfig;
  /** The end of the name of the file of what a journey costs. */
  tariffs: string;
}

/** An address with these values in it. */
const path = (parts: TemplateStringsArray, ...values: unknown[]) =>
  String.raw({ raw: parts }, ...values.map((value) => encodeURIComponent(String(value ?? ''))));
const put = (url: string, data?: object, headers?: AxiosRequestConfig['headers']) => ({
  method: 'put',
  url,
  data,
  headers,
});

const PREPAID: Calls = {
  activeOffers: () => ({ url: 'offers/prepaid/current' }),
  eligibleOffers: () => ({ url: 'offers/prepaid/available' }),
  activate: ({ offer: { offerId, operation, applyCharge, promoId, msgId } }) =>
    put(path`offers/prepaid/available/${offerId}/`, { operation, applyCharge, promoId, msgId }),
  deactivate: (_, { offerId }) => put(path`offers/prepaid/available/${offerId}/`, { operation: '4' }),
  eligibility: () => ({ url: 'offers/eligibility' }),
  status: () => ({ url: 'profile/' }),
  change: ({ operation }) =>
    put('offers/prepaid/available/4/', { operation: operation === 'deactivateRoaming' ? '0' : '1' }),
  tariffs: 'prep',
};

const POSTPAID: Calls = {
  activeOffers: ({ msisdn, sid }) => ({ url: path`offers/postpaid/current/${msisdn}/${sid}/` }),
  eligibleOffers: ({ msisdn, sid, bcd = '' }) => ({
    url: path`offers/postpaid/available/${msisdn}/${sid}/`,
    params: { bcd },
  }),
  activate: ({ msisdn, sid, bcd, offer: { matrixId, offerName } }) =>
    put(path`offers/postpaid/available/${msisdn}/${sid}/${matrixId}/`, { offerName, billCycleDate: bcd }),
  deactivate: ({ msisdn, sid, bcd }, { offerId, instanceId, offerName, offerType }) => ({
    method: 'delete',
    url: path`offers/postpaid/current/${msisdn}/${sid}/${offerId}/${instanceId}/`,
    data: { offerName, billCycleDate: bcd, offerType },
  }),
  eligibility: ({ sid }) => ({ url: path`offers/eligibility/${sid}/`, params: { type: 'roaming' } }),
  status: ({ sid }) => ({ url: path`offers/postpaid/roaming/${sid}` }),
  change: ({ msisdn, sid, isRoaming, operation, qlSsoUsername }) =>
    put(
      path`offers/postpaid/roaming/${msisdn}/${sid}/`,
      { isInternational: true, isRoaming, operation },
      { qlSsoUsername },
    ),
  tariffs: 'post',
};

const BUSINESS: Calls = {
  activeOffers: POSTPAID.activeOffers,
  eligibleOffers: ({ msisdn }) => ({ url: path`offers/postpaid/ebu/${msisdn}/` }),
  activate: ({ msisdn, sid, cid, offer: { offerId, offerName }, qlSsoUsername, qlSsoUserRole }) =>
    put(path`offers/postpaid/ebu/${msisdn}/${sid}/${offerId}/`, undefined, {
      offerName,
      qlOdsCid: cid,
      qlSsoUsername,
      qlSsoUserRole,
    }),
  eligibility: ({ sid }) => ({ url: path`offers/eligibility/ebu/${sid}` }),
  status: ({ sid }) => ({ url: path`offers/postpaid/roaming/ebu/${sid}` }),
  change: ({ isRoaming, operation, msisdn, role, ...ids }) =>
    put(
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
  tariffs: 'ebu',
};

const CALLS: Record<string, Calls> = { prepaid: PREPAID, hybrid: PREPAID, postpaid: POSTPAID };
/** The rest, which the services call "nonquorvel" here, are business customers. */
const callsOf = ({ customerType = '' }: RoamingLine) => CALLS[customerType.toLowerCase()] ?? BUSINESS;

const ask = <T>(call: AxiosRequestConfig, success: Schema<T>) =>
  request('MW', { timeout: PROMPT, ...call }, transaction(success));

const optionCategories = record({
  eligibleOptionsCategories: list(record({ category: anything, eligibleOffersList: list(eligibleOffer) })),
});
const roamingOffers: Schema<EligibleOffer[]> = (value, at) => {
  const { eligibleOptionsCategories } = optionCategories(value, at);
  const own = eligibleOptionsCategories.findLast(({ category }) => category === 'Roaming');
  if (!own) throw new TypeError(`${at} has no options for roaming`);
  return own.eligibleOffersList;
};

/** Between the quoted texts of a file that is kept by hand stand spaces that JSON doesn't know. */
function readFile(body: unknown) {
  if (typeof body !== 'string') return body;
  const pieces = body.split('"').map((piece, i) => (i % 2 ? piece : piece.replace(/\s/g, '')));
  return JSON.parse(pieces.join('"'), leaveOutNull());
}

export const roamingApi = {
  getActiveOffersList: (line: RoamingLine) => ask(callsOf(line).activeOffers(line), activeOffers),
  async getElligibleOffers(line: RoamingLine) {
    const offers = await ask(callsOf(line).eligibleOffers(line), roamingOffers);
    return offers.filter(({ offerId }) => !wasRecentlyPaid(optionKey(offerId, line.msisdn)));
  },
  checkEligibility: (line: RoamingLine) => ask(callsOf(line).eligibility(line), anything),
  getRoamingStatus: (line: RoamingLine) => ask(callsOf(line).status(line), statusAnswer),
  changeRoamingStatus: (change: StatusChange) => ask(callsOf(change).change(change), anything),
  activateRoamingOffer: (activation: OfferActivation & { offer: EligibleOffer }) =>
    request('MW', callsOf(activation).activate(activation), transaction(anything)),
  async deactivateOffer(line: RoamingLine, offer: ActiveOffer) {
    const call = callsOf(line).deactivate?.(line, offer);
    if (call) await ask(call, anything);
  },
  getConfig: () => ask({ url: 'system/configurations/', params: { last_update: 1 } }, strictOptional(configurations)),
  getCountries: (line: RoamingLine) =>
    request('contentServer', { url: `${appConfig.roaming_countries}${callsOf(line).tariffs}.json` }, (body, at) =>
      transaction(tariffs)(readFile(body), at),
    ),
};
