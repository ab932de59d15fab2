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
  /** The whole body is the number, as a JSON string. */
  sendSms: (msisdn: string) =>
    request(
      'primeClient',
      { method: 'post', url: ConfirmNewPhoneNumberEndpoints.sendValidationSms, data: JSON.stringify(msisdn) },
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
