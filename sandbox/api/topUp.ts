import { isMobileNumber } from '../../App/Customer/msisdn.ts';
import type { Recharge, RechargeHistory } from '../../App/Store/prepaidOffers.ts';
import {
  type ApiRoutes,
  createRecords,
  getOperatorTime,
  getSelectedLineId,
  inDays,
  MW,
  prime,
  type SandboxRequest,
} from '../apiHelpers.ts';
import { findOwner, lineId } from '../people.ts';
import type { SandboxPhone } from '../phones.ts';
import { consumption } from './dashboard.ts';
import { repayCredit } from './offerInAdvance.ts';
import { payByCard } from './payment.ts';

const GATEWAY = '/sso/api-gateway';

const BY_CARD = 'Reîncărcare cu cardul';
const BY_CODE = 'Reîncărcare cu cod';
const recharge = (daysAgo: number, time: string, amount: number, summary = BY_CARD): Recharge => ({
  summary,
  date: `${inDays(-daysAgo).slice(0, 10)}T${time}:00`,
  amount,
});

/** Newest first. */
const recharges = createRecords<Recharge[]>(
  {
    elena: [
      recharge(16, '14:05', 10),
      recharge(44, '08:30', 5, BY_CODE),
      recharge(47, '19:12', 10),
      recharge(52, '21:40', 2.5),
      recharge(108, '12:00', 20),
      recharge(140, '09:15', 7),
    ],
    doina: [recharge(12, '17:30', 10)],
    'SUB-40700100127': [recharge(20, '09:05', 5, BY_CODE)],
    irina: [recharge(31, '07:50', 6), recharge(61, '07:50', 6)],
    serban: [recharge(26, '18:20', 8)],
  },
  [],
);

const MONTHS = 6;

/** Groups top-ups by month, newest first, including months without any. */
function groupByMonth(topUps: Recharge[]): RechargeHistory {
  const [year, month] = getOperatorTime().split('-').map(Number);
  return Array.from({ length: MONTHS }, (_, monthsAgo) => {
    const first = new Date(Date.UTC(year, month - 1 - monthsAgo));
    const prefix = first.toISOString().slice(0, 7);
    return {
      month: first.getUTCMonth() + 1,
      rechargeHistoryRow: topUps.filter(({ date }) => date?.startsWith(prefix)),
    };
  });
}

/** Does nothing for numbers that don't exist in the sandbox. */
function addCredit({ phone, people }: SandboxRequest, number: string, amount: number, summary = BY_CARD) {
  const owner = findOwner(number, people);
  const line = lineId(number);
  const credit = owner && consumption(phone, owner, line).credit;
  if (!credit) return;
  credit.balance = Math.round((credit.balance + amount) * 100) / 100;
  repayCredit(phone, owner, amount);
  recharges(phone, owner, line).unshift({ summary, date: getOperatorTime(), amount });
}

/** Top-up codes and their value in euro. */
const VOUCHERS: Record<string, number> = { 12345678901234: 10, 12345678905678: 5 };
const usedVouchers = new WeakMap<SandboxPhone, Set<string>>();

const LEI = 5.09;
const VAT = 1.21;

export const topUp: ApiRoutes = {
  [`GET ${GATEWAY}/subscriber/prepaid/balance/credit`]: ({ phone }) => {
    const { credit } = consumption(phone);
    return credit ? MW.success(credit) : MW.error('EC2404', 'Not found');
  },
  [`GET ${GATEWAY}/recharges/history`]: ({ phone }) =>
    MW.success({ monthlyRechargeHistoryList: groupByMonth(recharges(phone)) }),
  [`GET ${GATEWAY}/recharges/recommended-values`]: ({ phone }) =>
    MW.success({ recommendedRecharges: phone.person === 'elena' ? [10, 15, 20].map((amount) => ({ amount })) : [] }),
  [`GET ${GATEWAY}/subscriber/:number/validation`]: ({ people, params }) => {
    const owner = findOwner(params.number, people);
    if (!isMobileNumber(params.number) || (owner && people[owner].legacyRole?.qlCustomerType !== 'prepaid'))
      return MW.error('EC1302', 'Not a prepaid number');
    return { body: { transactionStatus: 0, transactionSuccess: {}, transactionFault: null } };
  },

  [`POST ${GATEWAY}/payment/recharge`]: (request) => {
    const { amount, phoneNumber } = request.body;
    const { qlssofirstname: payer } = request.headers;
    request.phone.topUps.push({
      number: phoneNumber,
      line: getSelectedLineId(request),
      payer: payer && Buffer.from(payer, 'latin1').toString(),
    });
    return MW.success(payByCard(request, `${amount} €`, () => addCredit(request, phoneNumber, Number(amount))));
  },
  [`POST ${GATEWAY}/payment/recharge/voucher`]: (request) => {
    const { prepaidMsisdn, voucherCode } = request.body;
    const codes = usedVouchers.get(request.phone) ?? new Set();
    if (codes.has(voucherCode)) return MW.error('EC03401', 'Voucher used');
    const rechargedCredit = VOUCHERS[voucherCode];
    if (!rechargedCredit) return MW.error('EC03403', 'Voucher not valid');
    usedVouchers.set(request.phone, codes.add(voucherCode));
    addCredit(request, prepaidMsisdn, rechargedCredit, BY_CODE);
    return MW.success({ rechargedCredit });
  },

  'GET /dxl-sca-payment/api/v1/convert-eur-ron/:amount': ({ params }) => {
    const amountRon = Number(params.amount) * LEI;
    return prime.success({ amountRon: amountRon.toFixed(2), amountRonWithVAT: (amountRon * VAT).toFixed(2) });
  },
};
