import { type ApiRoutes, createRecords, DAY_MS, MW } from '../apiHelpers.ts';
import { consumption } from './dashboard.ts';

interface Agreement {
  maxAgreementDays: number;
  /** Each bill can be postponed once. */
  isAgreed?: boolean;
}

const agreements = createRecords<Agreement>({}, { maxAgreementDays: 5 });

export const paymentAgreement: ApiRoutes = {
  'GET /sso/api-gateway/billing/payment/agreement/': ({ phone, person }) => {
    const { maxAgreementDays, isAgreed } = agreements(phone);
    if (person.legacyRole?.qlCustomerType === 'prepaid') return MW.error('EC5702');
    if (!consumption(phone).invoice?.invoiceAmount) return MW.error('EC5701');
    return isAgreed ? MW.error('EC5704') : MW.success({ maxAgreementDays });
  },

  'PUT /sso/api-gateway/billing/payment/agreement/': ({ phone, body }) => {
    const { invoice } = consumption(phone);
    const agreement = agreements(phone);
    const days = (body.agreementDate - Date.now()) / DAY_MS;
    if (!invoice || agreement.isAgreed || !(days > -1.5 && days < agreement.maxAgreementDays))
      return MW.error('EC5705');
    agreement.isAgreed = true;
    invoice.issueDate = new Date(body.agreementDate).toISOString().slice(0, 19);
    return MW.success({});
  },

  'POST /sso/api-gateway/billing/payment/agreement/email/:ban': () => MW.success({}),
};
