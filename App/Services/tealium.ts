import { appConfig } from '../Config/appConfig';
import { type Checked, record, text } from '../Store/check';
import { request } from './providers';

const token = record({ access_token: text });
const hashedMsisdn = record({ acr: text });
export type ApixToken = Checked<typeof token>;
export type HashedMsisdn = Checked<typeof hashedMsisdn>;

/** What turns a phone number into the hash under which the tag service knows its customer. */
export const handleApixData = (msisdn = '', isFixedContractOwner = false) => ({
  // The client's secret is added by the call: actions carry this record.
  accessData: {
    grant_type: 'client_credentials',
    client_id: appConfig.apixClientid,
    scope: 'ACR_MSISDN_STATICSHORT',
  },
  msisdnData: {
    type: 'staticShort',
    msisdn: isFixedContractOwner || msisdn.startsWith('40') ? msisdn : `40${msisdn}`,
  },
});
export type ApixInput = ReturnType<typeof handleApixData>;

export const apixApi = {
  getApixToken: ({ accessData }: ApixInput) =>
    request(
      'APIX',
      {
        method: 'post',
        url: 'oauth2/token',
        headers: { 'Content-Type': 'application/x-www-form-urlencoded' }, // by which the client encodes the data
        data: { ...accessData, client_secret: appConfig.apixClientSecret },
      },
      token,
    ),
  /** Needs the token in the store. */
  encryptMsisdn: ({ msisdnData }: ApixInput) =>
    request('APIX', { method: 'post', url: 'v1/acr', data: msisdnData }, hashedMsisdn),
};
