import { appConfig } from '../Config/appConfig';
import { type ApixInput, apixToken, hashedMsisdn } from '../Store/tealium';
import { request } from './http/request';

export const apixApi = {
  getApixToken: ({ accessData }: ApixInput) =>
    request(
      'APIX',
      {
        method: 'post',
        url: 'oauth2/token',
        headers: { 'Content-Type': 'application/x-www-form-urlencoded' }, // makes the client encode `data` as a form
        data: { ...accessData, client_secret: appConfig.apixClientSecret },
      },
      apixToken,
    ),
  /** Requires the token in the store. */
  encryptMsisdn: ({ msisdnData }: ApixInput) =>
    request('APIX', { method: 'post', url: 'v1/acr', data: msisdnData }, hashedMsisdn),
};
