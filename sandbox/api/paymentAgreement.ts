import { type ApiRoutes, DAY_MS, MW } from '../apiHelpers.ts';
import { getConsumption } from './dashboard.ts';

const MAX_DAYS = 5;
/** Invoices that were postponed. This is only possible once. */
const postponed = new WeakSet<object>();

export const paymentAgreement: ApiRoutes = {
  'GET /sso/api-gateway/billing/payment/agreement/': (request) => {
    const { invoice } = getConsumption(request);
    if (request.person.legacyRole?.qlCustomerType === 'prepaid') return MW.error('EC5702');
    if (!invoice?.invoiceAmount) return MW.error('EC5701');
    return postponed.has(invoice) ? MW.error('EC5704') : MW.success({ maxAgreementDays: MAX_DAYS });
  },

  'PUT /sso/api-gateway/billing/payment/agreement/': (request) => {
    const { invoice } = getConsumption(request);
    const { agreementDate } = request.body;
    const days = (agreementDate - Date.now()) / DAY_MS;
    if (!invoice || postponed.has(invoice) || !(days > -1.5 && days < MAX_DAYS)) return MW.error('EC5705');
    postponed.add(invoice);
    invoice.issueDate = new Date(agreementDate).toISOString().slice(0, 19);
    return MW.success({});
  },

  'POST /sso/api-gateway/billing/payment/agreement/email/:ban': () => MW.success({}),
};
