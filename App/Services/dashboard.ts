import { appConfig } from '../Config/appConfig';
import { type AppUser, contactNumber, isSameLine, type LegacyRole } from '../Customer/appUser';
import { isCable, isPaidForByOthers } from '../Customer/kinds';
import { convertMsisdn } from '../Customer/msisdn';
import { configurations } from '../Store/app';
import { billOf } from '../Store/billing';
import { anything, type Check, orNone } from '../Store/check';
import { dashboardFile, trayFile } from '../Store/contentFiles';
import { dashboardAnswers, type Invoice, type Payment } from '../Store/dashboard';
import { countedBill } from './counted';
import { countedCredit } from './credit';
import { early } from './early';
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

function getInvoice(customer: Customer) {
  const { invoice, othersInvoice } = dashboardAnswers;
  const check = isPaidForByOthers(customer.userData) ? othersInvoice : (invoice as Check<Invoice>);
  return ask('billing/invoice', check, { params: invoiceOf(customer) });
}

/** What a cable customer owes. */
async function getORBBilling() {
  const { bill, ...balance } = await request('DXL', { url: 'balance' }, dashboardAnswers.cableBalance);
  const value = countedBill(billOf(bill.id), Number(bill.amountDue.value));
  return { ...balance, bill: { ...bill, amountDue: { ...bill.amountDue, value } } };
}

/** Given up when the customer logs out. */
const getContentFile = <T>(name: string, file: Check<T>) =>
  request('contentServer', { url: name, signal: SessionManager.signal() }, file);

const isForSameLine = (one: Customer, other: Customer) => isSameLine(one.user, other.user);

export const dashboardApi = {
  getProfile: ({ user }: Customer) =>
    ask('profile/', orNone(dashboardAnswers.profile), {
      headers: { qlPhoneNumber: convertMsisdn(contactNumber(user) ?? '') },
    }),
  getCostControl: early(
    ({ user, userData }: Customer) =>
      ask('subscriber/cost-control/', orNone(dashboardAnswers.costControl), {
        params: { msisdn: convertMsisdn(userData.qlPhoneNumber) },
        headers: user.isSeamless ? {} : { qlSsoUserRole: userData.qlSsoUserRole ?? '' },
      }),
    isForSameLine,
  ),
  getLabels: () => ask('system/labels/', anything, { params: { last_update: 1 } }),
  getConfig: () => ask('system/configurations/', orNone(configurations), { params: { last_update: 1 } }),
  getORBBilling,
  /** What a cable customer owes, the credit of a prepaid line, or the invoice. */
  getPayment: early(async (customer: Customer): Promise<Payment> => {
    if (isCable(customer.user)) return getORBBilling();
    if (customer.userData.customerType !== 'prepaid') return getInvoice(customer);
    return countedCredit(await ask('subscriber/prepaid/balance/credit/', dashboardAnswers.credit));
  }, isForSameLine),
  getDashboardConfig: early(() => getContentFile(appConfig.dashboard, dashboardFile)),
  getTrayConfig: early(() => getContentFile(appConfig.tray_config, trayFile)),
};
