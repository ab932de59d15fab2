import { appConfig } from '../Config/appConfig';
import { type AppUser, getContactNumber, isSameLine, type LegacyRole } from '../Customer/appUser';
import { isCable, isPaidForByOthers } from '../Customer/kinds';
import { convertMsisdn } from '../Customer/msisdn';
import { configurations } from '../Store/app';
import { billKey } from '../Store/billing';
import { dashboardResponses, type Invoice, type PaymentTileData } from '../Store/dashboard';
import { dashboardFile, trayFile } from '../Store/tools/contentFiles';
import { anything, type Schema, strictOptional } from '../Store/tools/schema';
import { applyRecentPaymentsToCredit } from './credit';
import { prefetchable } from './http/prefetch';
import { request, transaction } from './http/request';
import { SessionManager } from './http/sessionManager';
import { applyRecentPaymentsToBill } from './recentPayments';

export interface Customer {
  user: Pick<AppUser, 'isSeamless' | 'legacyRole' | 'webUser'>;
  /** Profile of the selected line. */
  userData: LegacyRole;
}

interface GetOptions {
  params?: object;
  headers?: Record<string, string>;
}
const get = <T>(url: string, schema: Schema<T>, options?: GetOptions) =>
  request('MW', { url, ...options }, transaction(schema));

function getInvoiceParams({ user, userData }: Customer) {
  const { customerType, qlCRMRole, qlOdsBan, qlPhoneNumber } = userData;
  const isByAccount = user.isSeamless
    ? customerType === 'postpaid' || customerType === 'nonquorvel'
    : customerType === 'postpaid' || qlCRMRole?.toLowerCase() === 'chooser';
  return isByAccount && qlOdsBan ? { ban: qlOdsBan } : { phone: convertMsisdn(qlPhoneNumber) };
}

function getInvoice(customer: Customer) {
  const { invoice, othersInvoice } = dashboardResponses;
  const schema = isPaidForByOthers(customer.userData) ? othersInvoice : (invoice as Schema<Invoice>);
  return get('billing/invoice', schema, { params: getInvoiceParams(customer) });
}

/** Returns the amount due of a cable customer. */
async function getORBBilling() {
  const { bill, ...balance } = await request('DXL', { url: 'balance' }, dashboardResponses.cableBalance);
  const value = applyRecentPaymentsToBill(billKey(bill.id), Number(bill.amountDue.value));
  return { ...balance, bill: { ...bill, amountDue: { ...bill.amountDue, value } } };
}

const getContentFile = <T>(name: string, schema: Schema<T>) =>
  request('contentServer', { url: name, signal: SessionManager.getSignal() }, schema);

const isForSameLine = (one: Customer, other: Customer) => isSameLine(one.user, other.user);

export const dashboardApi = {
  getProfile: prefetchable(
    ({ user }: Customer) =>
      get('profile/', strictOptional(dashboardResponses.profile), {
        headers: { qlPhoneNumber: convertMsisdn(getContactNumber(user) ?? '') },
      }),
    isForSameLine,
  ),
  getCostControl: prefetchable(
    ({ user, userData }: Customer) =>
      get('subscriber/cost-control/', strictOptional(dashboardResponses.costControl), {
        params: { msisdn: convertMsisdn(userData.qlPhoneNumber) },
        headers: user.isSeamless ? {} : { qlSsoUserRole: userData.qlSsoUserRole ?? '' },
      }),
    isForSameLine,
  ),
  getLabels: () => get('system/labels/', anything, { params: { last_update: 1 } }),
  getConfig: () => get('system/configurations/', strictOptional(configurations), { params: { last_update: 1 } }),
  getORBBilling,
  getPayment: prefetchable(async (customer: Customer): Promise<PaymentTileData> => {
    if (isCable(customer.user)) return getORBBilling();
    if (customer.userData.customerType !== 'prepaid') return getInvoice(customer);
    return applyRecentPaymentsToCredit(await get('subscriber/prepaid/balance/credit/', dashboardResponses.credit));
  }, isForSameLine),
  getDashboardConfig: prefetchable(() => getContentFile(appConfig.dashboard, dashboardFile)),
  getTrayConfig: prefetchable(() => getContentFile(appConfig.tray_config, trayFile)),
};
