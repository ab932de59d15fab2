import { ServiceToImageMapper } from '../../Components/Tiles/orbServices';
import { type AppUser, contactNumber } from '../../Customer/appUser';
import type { ContactRole } from '../../Customer/contactRoles';
import { DateFormatters, type DateLike } from '../../Localisation/dates';
import type { CurrentBill, Payer, PreviousBill } from '../../Store/billing';
import type { CableBalance } from '../../Store/dashboard';
import type { RootState } from '../../Store/reducers';
import { parseAmount } from '../../Store/schema';
import { BillStatus } from './billStatus';

/** What is shown of a bill by itself. */
export interface BillInfo {
  id?: string;
  /** Of the invoice, as it is printed. */
  billNumber?: string;
  /** The day that the bill is named after. */
  issueDate?: DateLike;
  dueDate?: string;
  /** Negative: a credit. */
  value?: number | null;
  currency?: string;
  /** One of `BillStatus`; without it nothing is paid yet. */
  status?: string;
  /** Opens the payment of this bill. */
  togglePayBill?: () => void;
}

/** A picture for each kind of service. */
export const serviceIcons = (subscribers: readonly ContactRole[]) => [
  ...new Set(subscribers.map(({ orbSubscriber }) => ServiceToImageMapper(orbSubscriber?.productCatalog?.family))),
];

const toOptionalString = (id?: number | string) => (id === undefined ? undefined : String(id));
const currencyOf = (unit = 'lei') => unit.toLowerCase();

/** The back end sends former bills without a day of issue: each is named after the month in which its period begins. */
export function toPreviousBillInfo({ id, amountDue, billingPeriod, externalInvoiceNumber }: PreviousBill) {
  const startDate = DateFormatters.getParsedDate(billingPeriod.startDateTime);
  return {
    id: toOptionalString(id),
    value: parseAmount(amountDue?.value) ?? null,
    currency: currencyOf(amountDue?.unit),
    startDate,
    endDate: DateFormatters.getParsedDate(billingPeriod.endDateTime),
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
  // Former bills are named after this day: the present one keeps its name when it joins them.
  issueDate: billingPeriod?.startDateTime ?? billDate,
});

/** Null also for somebody who has had no bill yet. */
export const selectCurrentBill = ({ billing: { currentBillSuccess: bill } }: RootState) =>
  bill && !('zeroBill' in bill) ? bill : null;

/** Of the present bill, which is asked for at the same time: a number that was loaded earlier may be a former bill's. */
export const selectInvoiceNumber = ({ dashboard: { payment, paymentLoading, paymentError } }: RootState) =>
  paymentLoading || paymentError ? '' : String((payment as CableBalance | null)?.bill?.id ?? '');

export const getBillPayer = ({ legacyUser, legacyRole, webUser, webUserSeamless }: Partial<AppUser>): Payer => ({
  email: legacyUser?.qlSsoEmail || webUserSeamless?.email || '',
  firstName: legacyUser?.qlSsoFirstName || webUserSeamless?.given_name || '',
  lastName: legacyUser?.qlSsoLastName || webUserSeamless?.family_name || '',
  phoneNumber: contactNumber({ legacyRole, webUser }) || '',
  qlSid: legacyRole?.qlSid || '',
  customerId: legacyRole?.qlCid || '',
});
