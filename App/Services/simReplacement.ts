import type { Check } from '../Store/check';
import { simAnswer } from '../Store/simReplacement';
import { store } from '../Store/store';
import { CallFailure } from './answer';
import { payload, request } from './request';

const SIM = '/ppb/api/sr';
const CHANGE = `${SIM}/changeSim`;

/** An order that was taken says something of itself; what it says doesn't matter. */
const something: Check<unknown> = (value, at) => {
  if (!value) throw new TypeError(`${at} is empty`);
  return value;
};

export const simReplacementApi = {
  getSimInfo: () => request('primeClient', { url: `${SIM}/simInfo` }, payload(simAnswer)),
  /** The back end knows a card by its nineteen digits and an F. */
  getSimSerialInfo: (serial: string) =>
    request('primeClient', { url: `${SIM}/blank/${encodeURIComponent(serial)}F` }, payload(simAnswer)),
  async changeSimSerial() {
    const { simInfo, simSerialInfo } = store.getState().simReplacement;
    if (!simInfo?.imsi || !simSerialInfo?.imsi) throw new CallFailure(CHANGE, { isSent: false });
    const data = { old_imsi: simInfo.imsi, new_imsi: simSerialInfo.imsi };
    return request('primeClient', { method: 'post', url: CHANGE, data }, payload(something));
  },
};
