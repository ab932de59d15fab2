import type { Tier } from '../../App/Store/changeYourNumber.ts';
import { type ApiRoutes, createRecords, dateInDays, prime, requireSession } from '../apiHelpers.ts';
import { consumption } from './dashboard.ts';

const tiers = (isGoldLate: boolean): Tier[] => [
  { name: 'Bronze', eligible: true, cost: 0 },
  { name: 'Silver', eligible: true, cost: '5.00' },
  { name: 'Gold', eligible: !isGoldLate, cost: 12, date_next_change_allowed: isGoldLate ? dateInDays(12) : undefined },
];
const tiersOf = createRecords<Tier[]>({ serban: tiers(true) }, tiers(false));

const NUMBERS: Record<string, string[]> = {
  bronze: ['731862945'],
  silver: ['722334455', '733123123', '745600700'],
  gold: ['722222229', '733777333', '744000444'],
};
/** Value in euro, or the error code. */
const VOUCHERS: Record<string, number | string> = {
  NUMAR2: 2,
  NUMAR9: 9,
  VECHI1: 'broadleaf_promo_code_expired',
  FOLOS1: 'broadleaf_promo_code_max_usages',
};
const getVoucherValue = (code: string) => VOUCHERS[code] ?? 'broadleaf_promo_code_invalid';

/** Doesn't change the customer's number, because the new one would have to be added to the account first. */
export const changeYourNumber: ApiRoutes = requireSession({
  'GET /ppb/api/cyn/eligibility': ({ phone }) => prime.success({ value: tiersOf(phone) }),
  'GET /srm/api/cyn/next/:tier': ({ params }) =>
    prime.success((NUMBERS[params.tier] ?? []).map((msisdnLocked) => ({ msisdnLocked }))),
  'GET /srm/api/cyn/voucher/:code': ({ params }) => {
    const value = getVoucherValue(params.code);
    return typeof value === 'number' ? prime.success(value) : prime.error(value);
  },
  'POST /ppb/api/cyn/change': ({ phone, body }) => {
    const tier = tiersOf(phone).find(({ name }) => NUMBERS[name.toLowerCase()]?.includes(body.msisdn));
    if (!tier?.eligible) return prime.error('not_eligible');
    const price = Math.max(0, Number(tier.cost) - (Number(getVoucherValue(body.voucher)) || 0));
    const { credit } = consumption(phone);
    if (!credit || credit.balance < price) return prime.error('insufficient_funds');
    credit.balance = Math.round((credit.balance - price) * 100) / 100;
    for (const one of tiersOf(phone)) Object.assign(one, { eligible: false, date_next_change_allowed: dateInDays(28) });
    return prime.success({ msisdn: body.msisdn });
  },
});
