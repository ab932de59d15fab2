import { appConfig } from '../Config/appConfig';
import type { AppUser, LegacyRole } from '../Customer/appUser';
import { convertMsisdn } from '../Customer/msisdn';
import { anything, type Check, optional, record } from '../Store/check';
import { dashboardAnswers } from '../Store/dashboard';
import { request, transaction } from './request';
import { SessionManager } from './sessionManager';

/** What the dashboard's calls are made for. */
export interface Customer {
  user: Pick<AppUser, 'isSeamless' | 'legacyRole' | 'webUser'>;
  /** The profile of the selected subscription. */
  userData: LegacyRole;
}

const ask = <T>(url: string, success: Check<T>, more: { params?: object; headers?: Record<string, string> } = {}) =>
  request('MW', { url, ...more }, transaction(optional(success)));

function invoiceOf({ user, userData }: Customer) {
  const { customerType, qlCRMRole, qlOdsBan, qlPhoneNumber } = userData;
  const isByAccount = user.isSeamless
    ? customerType === 'postpaid' || customerType === 'nonquorvel'
    : customerType === 'postpaid' || qlCRMRole?.toLowerCase() === 'chooser';
  return isByAccount && qlOdsBan ? { ban: qlOdsBan } : { phone: convertMsisdn(qlPhoneNumber) };
}

/** Asked for a customer, with whose session the wait for it ends. */
const getContentFile = (name: string) =>
  request('contentServer', { url: name, signal: SessionManager.signal() }, record({}));

export const dashboardApi = {
  getProfile: ({ user: { legacyRole, webUser } }: Customer) =>
    ask('profile/', dashboardAnswers.profile, {
      headers: { qlPhoneNumber: convertMsisdn(legacyRole?.qlPhoneNumber ?? webUser.phone_number ?? '') },
    }),
  getCostControl: ({ user, userData }: Customer) =>
    ask('subscriber/cost-control/', dashboardAnswers.costControl, {
      params: { msisdn: convertMsisdn(userData.qlPhoneNumber) },
      headers: user.isSeamless ? {} : { qlSsoUserRole: userData.qlSsoUserRole ?? '' },
    }),
  getLabels: () => ask('system/labels/', anything, { params: { last_update: 1 } }),
  getConfig: () => ask('system/configurations/', anything, { params: { last_update: 1 } }),
  getCreditPrepaid: () => ask('subscriber/prepaid/balance/credit/', dashboardAnswers.credit),
  getBilling: (customer: Customer) => ask('billing/invoice', dashboardAnswers.invoice, { params: invoiceOf(customer) }),
  getInvoiceForMsisdn: (msisdn: string) =>
    ask('billing/invoice', dashboardAnswers.invoice, { params: { phone: msisdn } }),
  /** Of a cable customer. */
  getORBBilling: () => request('DXL', { url: 'balance' }, dashboardAnswers.cableBalance),
  getDashboardConfig: () => getContentFile(appConfig.dashboard),
  getTrayConfig: () => getContentFile(appConfig.tray_config),
};
