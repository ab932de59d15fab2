import { randomInt, randomUUID } from 'node:crypto';
import { isMobileNumber } from '../../App/Customer/msisdn.ts';
import { type ApiRoutes, prime } from '../apiHelpers.ts';
import type { SandboxPhone } from '../phones.ts';

const sent = new WeakMap<SandboxPhone, { number: string; code: string }>();

export const prConfirmPhoneNumber: ApiRoutes = {
  'POST /oidc/api/user/sendValidationSms': ({ phone, body }) => {
    if (!isMobileNumber(body)) return prime.error('cannot_send_sms');
    const code = String(randomInt(1000, 10_000));
    sent.set(phone, { number: body, code });
    phone.messages.push(`Codul de validare pentru ${body} este ${code}.`);
    return prime.success({});
  },
  'POST /oidc/api/registerAndLoginByMsisdn': ({ phone, body: { username, code } }) => {
    const last = sent.get(phone);
    return last?.number === username && last?.code === code
      ? prime.success({ access_token: randomUUID() })
      : prime.error('invalid_code_or_msisdn_supplied');
  },
};
