import { type AppUser, getContactNumber } from '../../Customer/appUser';
import type { ContactRole } from '../../Customer/contactRoles';
import { ServiceToImageMapper } from '../../Customer/orbServices';
import { withoutOffset } from '../../Localisation/dates';
import type { CurrentBill, Payer, PreviousBill } from '../../Store/billing';
import type { CableBalance } from '../../Store/dashboard';
import type { RootState } from '../../Store/reducers';
import { parseAmount } from '../../Store/tools/schema';
import { BillStatus } from './billStatus';

export const getServiceIcons = (subscribers: readonly ContactRole[]) => [
  ...new Set(subscribers.map(({ orbSubscriber }) => ServiceToImageMapper(orbSubscriber?.productCatalog?.family))),
];
export const getServiceNames = (subscribers: readonly ContactRole[]) =>
  [...new Set(subscribers.flatMap(({ orbSubscriber }) => orbSubscriber?.productCatalog?.family ?? []))].join(', ');

const toOptionalString = (id?: number | string) => (id === undefined ? undefined : String(id));
const currencyOf = (unit = 'lei') => unit.toLowerCase();

/**
 * The API returns no issue date for previous bills, so they are named after the month in which their billing period
 * begins. The dates stay texts, because a `Date` would be on the previous day after a flight to the west.
 */
export function toPreviousBillInfo({ id, amountDue, billingPeriod, externalInvoiceNumber }: PreviousBill) {
  const startDate = withoutOffset(billingPeriod.startDateTime);
  return {
    id: toOptionalString(id),
    value: parseAmount(amountDue?.value) ?? null,
    currency: currencyOf(amountDue?.unit),
    startDate,
    endDate: withoutOffset(billingPeriod.endDateTime),
    issueDate: startDate,
    status: BillStatus.PAID,
    billNumber: externalInvoiceNumber,
  };
}

export const toCurrentBillInfo = ({ id, amountDue, billingPeriod, billDueDate, billDate }: CurrentBill) => ({
  id: toOptionalString(id),
  value: amountDue.value,
  currency: currencyOf(amountDue.unit),
  startDate: billingPeriod?.startDateTime,
  endDate: billingPeriod?.endDateTime,
  dueDate: billDueDate,
  // Previous bills are named after this date, so the current bill keeps its name when it becomes one of them.
  issueDate: billingPeriod?.startDateTime ?? billDate,
});

/** Null also if the customer has had no bill yet. */
export const selectCurrentBill = ({ billing: { currentBillSuccess: bill } }: RootState) =>
  bill && !('zeroBill' in bill) ? bill : null;

/** Invoice number of the current bill. Empty while it loads, because the stored one may belong to a previous bill. */
export const selectInvoiceNumber = ({ dashboard: { payment, paymentLoading, paymentError } }: RootState) =>
  paymentLoading || paymentError ? '' : String((payment as CableBalance | null)?.bill?.id ?? '');

export const getBillPayer = ({ legacyUser, legacyRole, webUser, webUserSeamless }: Partial<AppUser>): Payer => ({
  email: legacyUser?.qlSsoEmail || webUserSeamless?.email || '',
  firstName: legacyUser?.qlSsoFirstName || webUserSeamless?.given_name || '',
  lastName: legacyUser?.qlSsoLastName || webUserSeamless?.family_name || '',
  phoneNumber: getContactNumber({ legacyRole, webUser }) || '',
  qlSid: legacyRole?.qlSid || '',
  customerId: legacyRole?.qlCid || '',
});
