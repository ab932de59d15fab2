import type { People } from '../people.ts';
import type { SandboxPhone } from '../phones.ts';
import { type Call, MW, prime, type Server } from '../server.ts';
import { consumption } from './dashboard.ts';
import { payByCard } from './payment.ts';

const GATEWAY = '/sso/api-gateway';

/** Whose line it is; the app sends a number with the country's 40 or without. */
function ownerOf(number: string, people: People) {
  const names = Object.keys(people) as (keyof People)[];
  return names.find((name) => {
    const { lines = [], contactRoles = [] } = people[name];
    return [...lines, ...contactRoles].some(({ subscriber }) => subscriber?.serialNumber?.endsWith(number.slice(-9)));
  });
}

/** Somebody outside the sandbox gets theirs unseen. */
function addCredit({ phone, people }: Call, number: string, amount: number) {
  const owner = ownerOf(number, people);
  const credit = owner && consumption(phone, owner).credit;
  if (credit) credit.balance = Math.round((credit.balance + amount) * 100) / 100;
}

/** Codes from a shop, with what they are worth in euro. */
const VOUCHERS: Record<string, number> = { 12345678901234: 10, 12345678905678: 5 };
const used = new WeakMap<SandboxPhone, Set<string>>();

const LEI = 5.09;
const VAT = 1.21;

export const topUp: Server = {
  [`GET ${GATEWAY}/subscriber/prepaid/balance/credit`]: ({ phone }) => {
    const { credit } = consumption(phone);
    return credit ? MW.given(credit) : MW.refused('EC2404', 'Not found');
  },
  [`GET ${GATEWAY}/recharges/recommended-values`]: ({ phone }) =>
    MW.given({ recommendedRecharges: phone.person === 'elena' ? [10, 15, 20].map((amount) => ({ amount })) : [] }),
  [`GET ${GATEWAY}/subscriber/:number/validation`]: ({ people, params }) => {
    const owner = ownerOf(params.number, people);
    if (owner && people[owner].legacyRole?.qlCustomerType !== 'prepaid')
      return MW.refused('EC1302', 'Not a prepaid number');
    return { body: { transactionStatus: 0, transactionSuccess: {}, transactionFault: null } };
  },

  [`POST ${GATEWAY}/payment/recharge`]: (call) => {
    const { amount, phoneNumber } = call.body;
    return MW.given(payByCard(call, `${amount} €`, () => addCredit(call, phoneNumber, Number(amount))));
  },
  [`POST ${GATEWAY}/payment/recharge/voucher`]: (call) => {
    const { prepaidMsisdn, voucherCode } = call.body;
    const codes = used.get(call.phone) ?? new Set();
    if (codes.has(voucherCode)) return MW.refused('EC03401', 'Voucher used');
    const rechargedCredit = VOUCHERS[voucherCode];
    if (!rechargedCredit) return MW.refused('EC03403', 'Voucher not valid');
    used.set(call.phone, codes.add(voucherCode));
    addCredit(call, prepaidMsisdn, rechargedCredit);
    return MW.given({ rechargedCredit });
  },

  'GET /dxl-sca-payment/api/v1/convert-eur-ron/:amount': ({ params }) => {
    const amountRon = Number(params.amount) * LEI;
    return prime.given({ amountRon: amountRon.toFixed(2), amountRonWithVAT: (amountRon * VAT).toFixed(2) });
  },
};
