import { pdf } from '../pdf.ts';
import type { People } from '../people.ts';
import { DXL, inDays, MW, perPhone, type Server } from '../server.ts';
import { consumption } from './dashboard.ts';
import { payByCard } from './payment.ts';

interface FormerBill {
  id: string;
  amountDue: { value: number; unit: string };
  billingPeriod: { startDateTime: string; endDateTime: string };
  externalInvoiceNumber: string;
}
interface Bill extends Omit<FormerBill, 'externalInvoiceNumber'> {
  billDueDate: string;
  billDate: string;
}

const today = new Date();
/** A day, so many months ago; the 0th is the last of the month before. */
const day = (monthsAgo: number, date: number) =>
  new Date(Date.UTC(today.getFullYear(), today.getMonth() - monthsAgo, date)).toISOString().slice(0, 10);
const month = (monthsAgo: number) => ({
  startDateTime: `${day(monthsAgo, 1)}T00:00:00+02:00`,
  endDateTime: `${day(monthsAgo - 1, 0)}T23:59:59+02:00`,
});
const lei = (value: number) => ({ value, unit: 'LEI' });

/** For last month. */
const bill = (id: string, value: number): Bill => ({
  id,
  amountDue: lei(value),
  billingPeriod: month(1),
  billDate: month(0).startDateTime,
  billDueDate: inDays(12),
});

/** For the months before, the newest first. */
const former = (id: number, ...values: number[]) =>
  values.map(
    (value, i): FormerBill => ({
      id: String(id - i),
      amountDue: lei(value),
      billingPeriod: month(i + 2),
      externalInvoiceNumber: `FCT-${id - i}`,
    }),
  );

export const bills = perPhone<Bill>({ ana: bill('7001', 142.5), paul: bill('8001', -12.3) });

const formerBills = perPhone<FormerBill[]>(
  {
    ana: former(7000, 139.99, 142.5, 133.75, 0, 121.4, 142.5, 158.2, 142.5, 139.99, 139.99, 120, 119.5, 119.5, 98),
    paul: former(8000, 54.9, 54.9, 61.35),
  },
  [],
);

const API = '/dxl-billing-analysis-js/api/v1';
const NOTHING_ISSUED = DXL.refused(404, 'EC1001', 'No bill yet');

export const billing: Server = {
  [`GET ${API}/bill/`]: ({ phone }) => {
    const present = bills(phone);
    return present ? DXL.given(present) : NOTHING_ISSUED;
  },

  [`GET ${API}/history`]: ({ phone }) => {
    const all = formerBills(phone);
    return all.length > 0 ? DXL.given(all) : NOTHING_ISSUED;
  },

  [`GET ${API}/downloadBill/`]: ({ phone, person, query, headers }) => {
    const asked = [bills(phone), ...formerBills(phone)].find((each) => each?.id === query.billId);
    if (!asked || headers.qlcid !== person.legacyRole?.qlCid) return DXL.refused(404, 'EC1404', 'No such bill');
    const { startDateTime, endDateTime } = asked.billingPeriod;
    const period = `${startDateTime.slice(0, 10)} - ${endDateTime.slice(0, 10)}`;
    return { body: pdf([`Factura ${asked.id}`, person.name, period, `${asked.amountDue.value.toFixed(2)} lei`]) };
  },

  'POST /sso/api-gateway/payment/pbu/': (call) => {
    const { amount, accountNo, invoiceNo } = call.body;
    const { phone, person, people } = call;
    const rest = (due: number) => Number((due - amount).toFixed(2));
    const pay = (onPaid: () => void) => MW.given(payByCard(call, `${amount.toFixed(2)} lei`, onPaid));
    if (!(amount > 0)) return MW.refused('EC2400');
    const bill = bills(phone);
    if (bill && accountNo === person.legacyRole?.qlCid && invoiceNo === bill.id)
      return pay(() => {
        bill.amountDue = lei(rest(bill.amountDue.value));
      });
    const names = Object.keys(people) as (keyof People)[];
    const invoice = names.map((name) => consumption(phone, name).invoice).find((each) => each?.invoiceNo === invoiceNo);
    if (!invoice) return MW.refused('EC2404');
    return pay(() => {
      invoice.invoiceAmount = rest(invoice.invoiceAmount);
    });
  },

  [`GET ${API}/balance`]: ({ phone, person }) => {
    const { id, billDueDate, amountDue = lei(0) } = bills(phone) ?? {};
    return DXL.given({ accountNo: person.webUser?.contact_id, bill: { id, paymentDueDate: billDueDate, amountDue } });
  },
};
