import { getPaymentStatus, SETTLEMENT_MS } from '../Store/payments';
import { anything } from '../Store/schema';
import { simReplacementKey, simResponse } from '../Store/simReplacement';
import { store } from '../Store/store';
import { ApiError } from './apiResponse';
import { nonEmpty, payload, request } from './request';

const SIM = '/ppb/api/sr';
const CHANGE = `${SIM}/changeSim`;

export const simReplacementApi = {
  /** The PUK of a card that was perhaps replaced a moment ago would block the new one: nobody is shown it. */
  async getSimInfo() {
    const response = await request('primeClient', { url: `${SIM}/simInfo` }, payload(simResponse));
    const { imsi } = response.value;
    return getPaymentStatus(store.getState().payments, simReplacementKey(imsi), SETTLEMENT_MS)
      ? { value: { imsi } }
      : response;
  },
  /** The back end knows a card by its nineteen digits and an F. */
  getSimSerialInfo: (serial: string) =>
    request('primeClient', { url: `${SIM}/blank/${encodeURIComponent(serial)}F` }, payload(simResponse)),
  async changeSimSerial() {
    const { simInfo, simSerialInfo } = store.getState().simReplacement;
    if (!simInfo?.imsi || !simSerialInfo?.imsi) throw new ApiError(CHANGE, { isSent: false });
    const data = { old_imsi: simInfo.imsi, new_imsi: simSerialInfo.imsi };
    return request('primeClient', { method: 'post', url: CHANGE, data }, payload(nonEmpty(anything)));
  },
};
