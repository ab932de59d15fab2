import {
  type DeviceDeletion,
  type DeviceRename,
  type QtvOffer,
  qtvDeviceList,
  qtvIdentity,
  qtvOffer,
  tvDeviceKey,
  tvOptionKey,
} from '../Store/quorvelTv';
import { anything, list, record, type Schema } from '../Store/tools/schema';
import { type HttpRequest, keepNulls } from './http/createClient';
import { INTERACTIVE_TIMEOUT_MS, payload, request, transaction } from './http/request';
import { applyRecentPaymentsToRecord, wasRecentlyPaid } from './recentPayments';

export interface QtvLine {
  customerType?: string;
  msisdn?: string;
  sid?: string;
  /** Day of the month on which the bill is issued. */
  bcd?: number | string;
}

const QTV_ENDPOINTS = {
  qtvList: '/api/v1/get-qtv-services',
  devices: '/api-ott/qtv/devices/action/getbyoperator/',
  renameDevice: '/api-ott/qtv/devices/action/rename',
  deleteDevice: '/api-ott/qtv/devices/action/delete',
  resetPin: '/api-ott/qtv/devices/action/resetpin',
  availableOffersPrepaid: '/offers/prepaid/available',
  availableOffersPostpaid: '/offers/postpaid/available',
};

/** Keeps nulls, because options and devices are sent back as they were received. */
const sendRequest = <T>(call: HttpRequest, schema: Schema<T>) =>
  request('DXL_QTV_BASE', { timeout: INTERACTIVE_TIMEOUT_MS, parseReviver: keepNulls, ...call }, schema);

const changeDevice = (method: string, url: string, data: object, qtvUserRole?: string) =>
  sendRequest({ method, url, data, headers: { qtvUserRole } }, transaction(anything));

const identities = record({ ResponseSuccess: record({ resourceValue: list(qtvIdentity) }) });

const categories = record({ eligibleServicesCategories: anything });
const category = record({ category: anything, eligibleOffersList: anything });
/** The response also contains other services, which aren't checked because they may have another format. */
const tvOffers: Schema<QtvOffer[]> = (value, path) => {
  const { eligibleServicesCategories } = categories(value, path);
  const tvCategory = list(category)(eligibleServicesCategories ?? [], path).findLast(
    (one) => one.category === 'Quorvel TV',
  );
  return list(qtvOffer)(tvCategory?.eligibleOffersList ?? [], `${path}, Quorvel TV`);
};

/** Returns the request that loads the options or, with `offer`, buys one. It depends on the customer type. */
function createOfferRequest({ customerType = '', msisdn = '', sid = '', bcd = '' }: QtvLine, offer?: QtvOffer) {
  if (customerType === 'prepaid' || customerType.toLowerCase() === 'hybrid') {
    const { operation, applyCharge, promoId, msgId } = offer ?? {};
    return {
      url: QTV_ENDPOINTS.availableOffersPrepaid,
      data: offer && { operation, applyCharge, promoId, msgId },
    };
  }
  if (customerType !== 'postpaid') return { url: '', data: offer && {} }; // rejected: other customers can't buy options
  return {
    url: `${QTV_ENDPOINTS.availableOffersPostpaid}/${encodeURIComponent(msisdn)}/${encodeURIComponent(sid)}/`,
    params: { bcd },
    data: offer && { offerName: offer.offerName, billCycleDate: bcd },
  };
}

export const qtvService = {
  async getQtvList() {
    const headers = { channel: 'SCA' };
    const response = await sendRequest({ url: QTV_ENDPOINTS.qtvList, headers }, payload(identities));
    return response.ResponseSuccess.resourceValue;
  },
  async getDevices(msisdn = '', qtvUserRole?: string) {
    const call = { url: QTV_ENDPOINTS.devices, params: { msisdn }, headers: { qtvUserRole } };
    const { deviceFamilies, ...ids } = await sendRequest(call, transaction(qtvDeviceList));
    const updatedFamilies = deviceFamilies.map(({ devices, ...family }) => ({
      ...family,
      devices: devices
        .filter(({ udid }) => !wasRecentlyPaid(tvDeviceKey(udid)))
        .map((device) => applyRecentPaymentsToRecord(tvDeviceKey(device.udid), device)),
    }));
    return { ...ids, deviceFamilies: updatedFamilies };
  },
  renameDevice: ({ deviceName, externalId, udid }: DeviceRename, qtvUserRole?: string) =>
    changeDevice('post', QTV_ENDPOINTS.renameDevice, { alias: deviceName, externalId, udid }, qtvUserRole),
  deleteDevice: ({ masterUserId, udid }: DeviceDeletion, qtvUserRole?: string) =>
    changeDevice('delete', QTV_ENDPOINTS.deleteDevice, { masterUser_id: masterUserId, udid }, qtvUserRole),
  resetPin: (defaultUser_id: unknown, userRole?: string) =>
    changeDevice('post', QTV_ENDPOINTS.resetPin, { defaultUser_id }, userRole),
  async getAvailableOffers(line: QtvLine) {
    const offers = await sendRequest(createOfferRequest(line), transaction(tvOffers));
    return offers.filter((offer) => !wasRecentlyPaid(tvOptionKey(offer, line.msisdn)));
  },
  /** Accepts any successful response, because an error would make the user buy the option again. */
  activateOffer: (line: QtvLine, offer: QtvOffer) =>
    request('DXL_QTV_BASE', { method: 'put', ...createOfferRequest(line, offer) }, transaction(anything)),
};
