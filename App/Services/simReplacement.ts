import { getPaymentStatus, SETTLEMENT_MS } from '../Store/paymentLog';
import { simReplacementKey, simResponse } from '../Store/simReplacement';
import { store } from '../Store/store';
import { anything } from '../Store/tools/schema';
import { ApiError } from './http/apiResponse';
import { nonEmpty, payload, request } from './http/request';

const SIM = '/ppb/api/sr';
const CHANGE = `${SIM}/changeSim`;

export const simReplacementApi = {
  /** Removes the PUK if the card may have just been replaced, because the old PUK would block the new card. */
  async getSimInfo(isSilent = false) {
    const response = await request('primeClient', { url: `${SIM}/simInfo`, isSilent }, payload(simResponse));
    const { imsi } = response.value;
    return getPaymentStatus(store.getState().paymentLog, simReplacementKey(imsi), SETTLEMENT_MS)
      ? { value: { imsi } }
      : response;
  },
  /** The back end expects the 19 digits of the serial number, followed by an F. */
  getSimSerialInfo: (serial: string) =>
    request('primeClient', { url: `${SIM}/blank/${encodeURIComponent(serial)}F` }, payload(simResponse)),
  async changeSimSerial(data: { old_imsi?: number | string; new_imsi?: number | string }) {
    if (!data.old_imsi || !data.new_imsi) throw new ApiError(CHANGE, { isSent: false });
    return request('primeClient', { method: 'post', url: CHANGE, data }, payload(nonEmpty(anything)));
  },
};
