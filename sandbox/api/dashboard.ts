import { type ApiRoutes, createRecords, getSelectedLineId, inDays, MW, type SandboxRequest } from '../apiHelpers.ts';
import { findOwner } from '../people.ts';
import { roamingStatus } from './roaming.ts';

interface Allowance {
  amountTypeId: 'data' | 'voice' | 'sms' | 'cvt';
  amountUnit: string;
  remainingAmount?: number;
  totalAmount?: number;
}

const GB = 1024 * 1024;
const data = (remaining: number, total: number): Allowance => ({
  amountTypeId: 'data',
  amountUnit: 'kb',
  remainingAmount: Math.round(remaining * GB),
  totalAmount: Math.round(total * GB),
});
const minutes = (remaining: number, total: number): Allowance => ({
  amountTypeId: 'voice',
  amountUnit: 'sec',
  remainingAmount: remaining * 60,
  totalAmount: total * 60,
});
const messages = (remaining: number, total: number): Allowance => ({
  amountTypeId: 'sms',
  amountUnit: 'sms',
  remainingAmount: remaining,
  totalAmount: total,
});
const unlimited = (amountTypeId: 'data' | 'voice' | 'sms'): Allowance => ({ amountTypeId, amountUnit: 'unl' });
/** Day of the month, `days` from today. */
export const cycleDay = (days: number) => Number(inDays(days).slice(8, 10));

interface Consumption {
  allowances?: Allowance[];
  /** Day of the month on which the allowances renew. */
  billCycleDate?: number;
  credit?: { balance: number; balanceValidity: string };
  invoice?: { invoiceNo: string; invoiceAmount: number; issueDate: string };
  /** In euro, on top of the subscription. */
  extraCost?: number;
  /** Uses the phone more abroad than at home. */
  isAbusive?: boolean;
  /** Overrides for lines other than the first, keyed by line id. They don't share `extraCost`. */
  others?: Record<string, Consumption>;
}

/** Shared by the lines of a billing account. */
const TRANSPORT_INVOICE = { invoiceNo: '981120047', invoiceAmount: 3140.2, issueDate: inDays(7) };

/** For customers who link their first mobile line. */
const NEW_LINE: Consumption = {
  allowances: [data(10, 10), unlimited('voice')],
  billCycleDate: cycleDay(28),
  invoice: { invoiceNo: '204422', invoiceAmount: 0, issueDate: inDays(28) },
};

export const consumption = createRecords<Consumption>(
  {
    mihai: {
      allowances: [
        data(3.4, 20),
        { amountTypeId: 'cvt', amountUnit: 'sec', remainingAmount: 7260, totalAmount: 18000 },
      ],
      billCycleDate: cycleDay(9),
    },
    elena: {
      allowances: [data(3.2, 8), minutes(187, 500), messages(80, 100)],
      billCycleDate: cycleDay(6),
      credit: { balance: 7.35, balanceValidity: inDays(23) },
    },
    doina: {
      allowances: [data(4.6, 8), minutes(63, 100)],
      billCycleDate: cycleDay(8),
      credit: { balance: 14.2, balanceValidity: inDays(41) },
    },
    'SUB-40700100127': {
      allowances: [data(0.9, 8), minutes(18, 100)],
      billCycleDate: cycleDay(19),
      credit: { balance: 5.6, balanceValidity: inDays(12) },
    },
    andrei: {
      allowances: [data(42.7, 60), unlimited('voice'), unlimited('sms')],
      billCycleDate: cycleDay(14),
      invoice: { invoiceNo: '204417', invoiceAmount: 142.5, issueDate: inDays(1) },
      extraCost: 4.2,
      others: {
        'SUB-40700100114': { allowances: [data(3.1, 10), minutes(212, 300)] },
        'SUB-40700100124': { allowances: [data(0.6, 5), unlimited('voice')], extraCost: 1.5 },
      },
    },
    gabriela: {
      allowances: [data(1180, 2048), unlimited('voice'), messages(940, 1000)],
      billCycleDate: cycleDay(3),
      invoice: { invoiceNo: '981120045', invoiceAmount: 12480.75, issueDate: inDays(7) },
      extraCost: 186.4,
      others: {
        'SUB-40700100115': { allowances: [data(21.4, 60), unlimited('voice')] },
        'SUB-40700100125': { allowances: [data(3.8, 60), unlimited('voice')], extraCost: 12.5 },
        'SUB-40700100135': { allowances: [data(55.2, 60), unlimited('voice')] },
        'SUB-40700100145': {
          allowances: [data(8.1, 20), unlimited('voice')],
          invoice: { invoiceNo: '981120048', invoiceAmount: 118.5, issueDate: inDays(7) },
        },
        'SUB-40700100155': { allowances: [data(310, 512), unlimited('voice')], invoice: TRANSPORT_INVOICE },
        'SUB-40700100165': { allowances: [data(12.6, 60), unlimited('voice')], invoice: TRANSPORT_INVOICE },
        'SUB-40700100175': { allowances: [data(44, 60), unlimited('voice')], invoice: TRANSPORT_INVOICE },
        'SUB-40700100185': {
          allowances: [data(17.3, 20), unlimited('voice')],
          invoice: { invoiceNo: '981120049', invoiceAmount: 96, issueDate: inDays(7) },
        },
      },
    },
    cristina: {
      allowances: [unlimited('data'), unlimited('voice')],
      billCycleDate: cycleDay(20),
      invoice: { invoiceNo: '204419', invoiceAmount: 0, issueDate: inDays(20) },
      isAbusive: true,
    },
    stefan: {
      allowances: [data(0.45, 20), unlimited('voice')],
      billCycleDate: cycleDay(1),
      invoice: { invoiceNo: '204420', invoiceAmount: 1250.4, issueDate: inDays(2) },
    },
    irina: {
      allowances: [data(12, 30), unlimited('voice')],
      billCycleDate: cycleDay(0), // she can renew the expired plan today
      credit: { balance: 12, balanceValidity: inDays(60) },
    },
    radu: {
      allowances: [data(0.8, 8), minutes(12, 100)],
      billCycleDate: cycleDay(17),
      credit: { balance: 1.2, balanceValidity: inDays(8) },
    },
    serban: {
      allowances: [data(2.1, 20), messages(44, 50)],
      billCycleDate: cycleDay(4),
      credit: { balance: 3.5, balanceValidity: inDays(15) },
    },
    dan: {
      allowances: [data(8.25, 12), unlimited('voice')],
      billCycleDate: cycleDay(11),
      invoice: { invoiceNo: '981120046', invoiceAmount: 310, issueDate: inDays(5) },
      extraCost: 12,
    },
    lidia: NEW_LINE,
    vlad: NEW_LINE,
    toma: {
      allowances: [data(6.5, 15), unlimited('voice')],
      billCycleDate: cycleDay(17),
      invoice: { invoiceNo: '204421', invoiceAmount: 64.9, issueDate: inDays(9) },
      others: { 'SUB-40700100141': { allowances: [data(1.9, 10), unlimited('voice')] } },
    },
  },
  {},
);

/** Consumption of the selected line. */
export function getConsumption(request: SandboxRequest): Consumption {
  const { others = {}, ...first } = consumption(request.phone);
  const other = others[getSelectedLineId(request) ?? ''];
  return other ? { ...first, extraCost: undefined, ...other } : first;
}

export const dashboard: ApiRoutes = {
  'GET /sso/api-gateway/profile/': (request) =>
    MW.success({
      ...roamingStatus(request.phone),
      billCycleDate: getConsumption(request).billCycleDate,
      isVMB: false,
      isTobe: false,
      activationDate: '2019-03-11',
      subscriberEffectiveDate: '2021-09-01',
    }),

  'GET /sso/api-gateway/subscriber/cost-control/': (request) => {
    const { allowances: shortBalanceList, extraCost: totalCost = null, isAbusive = false } = getConsumption(request);
    return MW.success({
      currentExtraoptions: { shortBalanceList },
      additionalCost: { totalCost, currency: 'EUR', dataCostIsAbusive: isAbusive },
    });
  },

  'GET /sso/api-gateway/subscriber/prepaid/balance/credit/': (request) => {
    const { credit } = getConsumption(request);
    return credit ? MW.success(credit) : MW.error('EC2404', 'Not found');
  },

  'GET /sso/api-gateway/billing/invoice': (request) => {
    const { query, people, phone } = request;
    const owner = (query.phone && findOwner(query.phone, people)) || phone.person;
    const isOwn = owner === phone.person;
    const { invoice } = isOwn ? getConsumption(request) : consumption(phone, owner);
    const isVisible = invoice && (isOwn || invoice.invoiceAmount > 0); // others only see unpaid bills
    return isVisible
      ? MW.success({ ...invoice, accountNo: people[owner].legacyRole?.qlOdsBan ?? owner })
      : MW.error('EC1404', 'Not found');
  },
};
