import { type ApiRoutes, createRecords, DXL, inDays, MW } from '../apiHelpers.ts';
import { pdf } from '../pdf.ts';
import type { People } from '../people.ts';
import { consumption, getConsumption } from './dashboard.ts';
import { payByCard } from './payment.ts';

interface PreviousBill {
  id: string;
  amountDue: { value: number; unit: string };
  billingPeriod: { startDateTime: string; endDateTime: string };
  externalInvoiceNumber: string;
}
interface Bill extends Omit<PreviousBill, 'externalInvoiceNumber'> {
  billDueDate: string;
  billDate: string;
}

const today = new Date();
/** Date 0 is the last day of the month before. */
const day = (monthsAgo: number, date: number) =>
  new Date(Date.UTC(today.getFullYear(), today.getMonth() - monthsAgo, date)).toISOString().slice(0, 10);
const month = (monthsAgo: number) => ({
  startDateTime: `${day(monthsAgo, 1)}T00:00:00+02:00`,
  endDateTime: `${day(monthsAgo - 1, 0)}T23:59:59+02:00`,
});
const lei = (value: number) => ({ value, unit: 'LEI' });

/** Last month's bill. */
const bill = (id: string, value: number): Bill => ({
  id,
  amountDue: lei(value),
  billingPeriod: month(1),
  billDate: month(0).startDateTime,
  billDueDate: inDays(12),
});

/** Bills of the months before the last, newest first. */
const createPreviousBills = (id: number, ...values: number[]) =>
  values.map(
    (value, i): PreviousBill => ({
      id: String(id - i),
      amountDue: lei(value),
      billingPeriod: month(i + 2),
      externalInvoiceNumber: `FCT-${id - i}`,
    }),
  );

const bills = createRecords<Bill>({ ana: bill('7001', 142.5), paul: bill('8001', -12.3) });

const previousBills = createRecords<PreviousBill[]>(
  {
    ana: createPreviousBills(
      7000,
      139.99,
      142.5,
      133.75,
      0,
      121.4,
      142.5,
      158.2,
      142.5,
      139.99,
      139.99,
      120,
      119.5,
      119.5,
      98,
    ),
    paul: createPreviousBills(8000, 54.9, 54.9, 61.35),
  },
  [],
);

const API = '/dxl-billing-analysis-js/api/v1';
const NOTHING_ISSUED = DXL.error(404, 'EC1001', 'No bill yet');

export const billing: ApiRoutes = {
  [`GET ${API}/bill/`]: ({ phone }) => {
    const currentBill = bills(phone);
    return currentBill ? DXL.success(currentBill) : NOTHING_ISSUED;
  },

  [`GET ${API}/history`]: ({ phone }) => {
    const issuedBills = previousBills(phone);
    return issuedBills.length > 0 ? DXL.success(issuedBills) : NOTHING_ISSUED;
  },

  [`GET ${API}/downloadBill/`]: ({ phone, person, query, headers }) => {
    const requestedBill = [bills(phone), ...previousBills(phone)].find((candidate) => candidate?.id === query.billId);
    if (!requestedBill || headers.qlcid !== person.legacyRole?.qlCid) return DXL.error(404, 'EC1404', 'No such bill');
    const { startDateTime, endDateTime } = requestedBill.billingPeriod;
    const period = `${startDateTime.slice(0, 10)} - ${endDateTime.slice(0, 10)}`;
    return {
      body: pdf([
        `Factura ${requestedBill.id}`,
        person.name,
        period,
        `${requestedBill.amountDue.value.toFixed(2)} lei`,
      ]),
    };
  },

  'POST /sso/api-gateway/payment/pbu/': (request) => {
    const { amount, accountNo, invoiceNo } = request.body;
    const { phone, person, people } = request;
    const subtractPayment = (due: number) => Number((due - amount).toFixed(2));
    const pay = (onPaid: () => void) => MW.success(payByCard(request, `${amount.toFixed(2)} lei`, onPaid));
    if (!(amount > 0)) return MW.error('EC2400');
    const bill = bills(phone);
    if (bill && accountNo === person.legacyRole?.qlCid && invoiceNo === bill.id)
      return pay(() => {
        bill.amountDue = lei(subtractPayment(bill.amountDue.value));
      });
    const names = Object.keys(people) as (keyof People)[];
    const invoice = [getConsumption(request), ...names.map((name) => consumption(phone, name))]
      .map((candidate) => candidate.invoice)
      .find((candidate) => candidate?.invoiceNo === invoiceNo);
    if (!invoice) return MW.error('EC2404');
    return pay(() => {
      invoice.invoiceAmount = subtractPayment(invoice.invoiceAmount);
    });
  },

  [`GET ${API}/balance`]: ({ phone, person }) => {
    const { id, billDueDate, amountDue = lei(0) } = bills(phone) ?? {};
    return DXL.success({ accountNo: person.webUser?.contact_id, bill: { id, paymentDueDate: billDueDate, amountDue } });
  },
};
