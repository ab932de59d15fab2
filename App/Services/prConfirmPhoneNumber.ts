import { PrepaidRegSelectors } from '../Store/prepaidReg';
import { store } from '../Store/store';
import { anything, record, text } from '../Store/tools/schema';
import { payload, request } from './http/request';

export const ConfirmNewPhoneNumberEndpoints = {
  sendValidationSms: '/oidc/api/user/sendValidationSms',
  registerNewPrepaidPhoneNo: '/oidc/api/registerAndLoginByMsisdn',
  resendOtc: '/oidc/api/user/retry',
};

export const confirmNewPhoneNumberService = {
  /** Sends the number as plain text, because JSON would add quotes. */
  sendSms: (msisdn: string) =>
    request(
      'primeClient',
      {
        method: 'post',
        url: ConfirmNewPhoneNumberEndpoints.sendValidationSms,
        data: msisdn,
        headers: { 'Content-Type': 'text/plain' },
      },
      payload(anything),
    ),
  registerNewPrepaidPhoneNo: (code: string) =>
    request(
      'primeClient',
      {
        method: 'post',
        url: ConfirmNewPhoneNumberEndpoints.registerNewPrepaidPhoneNo,
        data: { username: PrepaidRegSelectors.selectMsisdn(store.getState()), code },
      },
      payload(record({ access_token: text })),
    ),
  resendOtc: () =>
    request(
      'primeClient',
      { method: 'put', url: ConfirmNewPhoneNumberEndpoints.resendOtc, data: {} },
      payload(anything),
    ),
};
