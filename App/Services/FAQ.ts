import { appConfig } from '../Config/appConfig';
import { question } from '../Store/FAQ';
import { boolean, list, optional, record } from '../Store/tools/schema';
import { request } from './http/request';

const { kivo_faq, roaming_hints } = appConfig;
const faqFile = record({ faqsList: optional(list(question)) });
const flag = record({ payload: optional(boolean) });

export const faqApi = {
  getFAQs: (currentRoute: string | null) =>
    request('contentServer', { url: currentRoute === 'RoamingScreen' ? roaming_hints : kivo_faq }, faqFile),
  /** `payload` tells whether the assistant is on. The error code doesn't matter here. */
  checkIfKiruIsOn: () => request('primeClient', { url: '/api/prime-config/kiru', isSilent: true }, flag),
};
