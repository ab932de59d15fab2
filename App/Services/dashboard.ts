import { appConfig } from '../Config/appConfig';
import { type AppUser, isPaidForByOthers, type LegacyRole } from '../Customer/appUser';
import { convertMsisdn } from '../Customer/msisdn';
import { billOf } from '../Store/billing';
import { anything, type Check, optional, record } from '../Store/check';
import { dashboardAnswers, type Invoice } from '../Store/dashboard';
import { countedAmount } from './counted';
import { countedCredit } from './credit';
import { request, transaction } from './request';
import { SessionManager } from './sessionManager';

/** What the dashboard's calls are made for. */
export interface Customer {
  user: Pick<AppUser, 'isSeamless' | 'legacyRole' | 'webUser'>;
  /** The profile of the selected subscription. */
  userData: LegacyRole;
}

interface Question {
  params?: object;
  headers?: Record<string, string>;
}
const ask = <T>(url: string, success: Check<T>, more?: Question) =>
  request('MW', { url, ...more }, transaction(success));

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

/** Files asked for ahead, each for one load that follows soon. */
const ahead = new Map<string, { since: number; file: Promise<object> }>();
const SOON = 30_000;

function takeContentFile(name: string) {
  const { since = 0, file } = ahead.get(name) ?? {};
  ahead.delete(name);
  const isFresh = file && Date.now() - since < SOON;
  return isFresh ? file.catch(() => getContentFile(name)) : getContentFile(name);
}

export const dashboardApi = {
  getProfile: ({ user: { legacyRole, webUser } }: Customer) =>
    ask('profile/', optional(dashboardAnswers.profile), {
      headers: { qlPhoneNumber: convertMsisdn(legacyRole?.qlPhoneNumber ?? webUser.phone_number ?? '') },
    }),
  getCostControl: ({ user, userData }: Customer) =>
    ask('subscriber/cost-control/', optional(dashboardAnswers.costControl), {
      params: { msisdn: convertMsisdn(userData.qlPhoneNumber) },
      headers: user.isSeamless ? {} : { qlSsoUserRole: userData.qlSsoUserRole ?? '' },
    }),
  getLabels: () => ask('system/labels/', anything, { params: { last_update: 1 } }),
  getConfig: () => ask('system/configurations/', anything, { params: { last_update: 1 } }),
  getCreditPrepaid: () => ask('subscriber/prepaid/balance/credit/', dashboardAnswers.credit).then(countedCredit),
  getBilling(customer: Customer) {
    const { invoice, othersInvoice } = dashboardAnswers;
    const check = isPaidForByOthers(customer.userData) ? othersInvoice : (invoice as Check<Invoice>);
    return ask('billing/invoice', check, { params: invoiceOf(customer) });
  },
  /** Of a cable customer. */
  async getORBBilling() {
    const { bill, ...balance } = await request('DXL', { url: 'balance' }, dashboardAnswers.cableBalance);
    const value = countedAmount(billOf(bill.id), Number(bill.amountDue.value));
    return { ...balance, bill: { ...bill, amountDue: { ...bill.amountDue, value } } };
  },
  getDashboardConfig: () => takeContentFile(appConfig.dashboard),
  getTrayConfig: () => takeContentFile(appConfig.tray_config),
  /** The content is the same for everybody: it needn't wait until it is known who signs in. */
  prepareContent() {
    for (const name of [appConfig.dashboard, appConfig.tray_config]) {
      const file = getContentFile(name);
      file.catch(() => undefined); // the load asks again
      ahead.set(name, { since: Date.now(), file });
    }
  },
};
