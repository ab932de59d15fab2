import { appConfig } from '../Config/appConfig';
import { type Checked, record, text } from './check';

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
