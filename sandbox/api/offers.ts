import { type ApiRoutes, createRecords, inDays, MW } from '../apiHelpers.ts';
import { ROAMING_OPTIONS } from '../content/roaming.ts';
import type { SandboxPhone } from '../phones.ts';
import { consumption, cycleDay } from './dashboard.ts';
import { owesCredit } from './offerInAdvance.ts';
import { payByCard } from './payment.ts';
import { CACHE_SECONDS, changeStatus } from './roaming.ts';

const CATEGORIES = {
  PROM: 'Oferte',
  INET: 'Internet',
  OTHE: 'Minute și SMS-uri',
  INTL: 'Internaționale',
  ROAM: 'Roaming',
  AJUT: 'Servicii utile',
};

interface Option {
  offerId: string | number;
  offerName: string;
  /** In euro. */
  offerPrice: number;
  code: keyof typeof CATEGORIES;
  offerShortDescription?: string;
  isNational?: boolean;
  isRenewable?: boolean;
  isCardOnly?: boolean;
}

const OPTIONS: Option[] = [
  { offerId: '5101', offerName: 'Nelimitat 20 GB', offerPrice: 8, code: 'PROM', isRenewable: true },
  { offerId: '5102', offerName: 'Nationala 8 GB', offerPrice: 5, code: 'PROM', isNational: true },
  { offerId: '5201', offerName: 'Extra 1 GB', offerPrice: 2, code: 'INET', isRenewable: true },
  { offerId: '5202', offerName: 'Extra 5 GB', offerPrice: 4.5, code: 'INET', isCardOnly: true },
  { offerId: '5251', offerName: 'Extra 200 de minute naționale', offerPrice: 2, code: 'OTHE', isNational: true },
  { offerId: '5301', offerName: '60 de minute în UE', offerPrice: 3, code: 'INTL' },
  ...ROAMING_OPTIONS.prep.map(({ zones, ...option }): Option => ({ ...option, code: 'ROAM' })),
];
const SERVICES: Option[] = [
  { offerId: '5901', offerName: 'Apel cu taxă inversă', offerPrice: 0, code: 'AJUT' },
  { offerId: '5902', offerName: 'Alertă apel pierdut', offerPrice: 0.5, code: 'AJUT', isRenewable: true },
];

const DAYS = 30;

interface ActiveOffer {
  offerId: string | number;
  offerName: string;
  offerCategoryCode: string;
  offerPriority: number;
  offerPrice: number;
  isNational: boolean;
  isOpenOffer: boolean;
  isRenewable: boolean;
  allowOfferDelete: boolean;
  period: number;
  startDate: string;
  endDate: string;
  offerShortDescription: string;
}

function createActiveOffer({ code, ...option }: Option, daysAgo = 0, changes: Partial<ActiveOffer> = {}): ActiveOffer {
  return {
    isNational: false,
    isRenewable: false,
    offerShortDescription: option.offerName,
    ...option,
    offerCategoryCode: code,
    offerPriority: Object.keys(CATEGORIES).indexOf(code) + 1,
    isOpenOffer: false,
    allowOfferDelete: true,
    period: DAYS,
    startDate: inDays(-daysAgo),
    endDate: inDays(DAYS - daysAgo),
    ...changes,
  };
}
const option = (id: string) => [...OPTIONS, ...SERVICES].find(({ offerId }) => offerId === id);
const createActiveOffers = (daysAgo: number, ...ids: string[]) =>
  ids.flatMap((id) => createActiveOffer(option(id) as Option, daysAgo));

/** Flex plans have numeric ids here, but strings in the catalogue. */
const flexPlan = (offerId: number, offerName: string, offerPrice: number, daysAgo = 0) =>
  createActiveOffer({ offerId, offerName, offerPrice, code: 'PROM' }, daysAgo, { isOpenOffer: true });

const activeOffers = createRecords<ActiveOffer[]>(
  {
    elena: createActiveOffers(24, '5102', '5201', '5251'),
    doina: createActiveOffers(22, '5102'),
    'SUB-40700100127': createActiveOffers(11, '5102'),
    irina: [flexPlan(30007, 'Flex 7', 7, 31), ...createActiveOffers(2, '5301')],
    mihai: createActiveOffers(21, '5101'),
    radu: createActiveOffers(13, '5102'),
    serban: createActiveOffers(26, '5101'),
  },
  [],
);

/** The gateway's list from before an offer or its renewal ended. It returns this list for some seconds. */
const oldLists = createRecords<{ offers?: ActiveOffer[]; endedAt?: number }>({}, {});
const keepOldList = (phone: SandboxPhone) =>
  Object.assign(oldLists(phone), { offers: structuredClone(activeOffers(phone)), endedAt: Date.now() });
function listOffers(phone: SandboxPhone) {
  const { offers, endedAt = 0 } = oldLists(phone);
  return offers && Date.now() - endedAt < CACHE_SECONDS * 1000 ? offers : activeOffers(phone);
}

const BALANCES: Record<string, string> = { data: 'Internet', voice: 'Minute naționale', sms: 'SMS-uri naționale' };

/** Remaining allowances of the subscription. They are returned with the first active offer. */
const balancesOf = (phone: SandboxPhone) =>
  (consumption(phone).allowances ?? [])
    .filter(({ totalAmount }) => totalAmount) // unlimited allowances have no balance
    .map(({ amountTypeId, remainingAmount, totalAmount }) => ({
      balanceType: amountTypeId,
      balanceDescription: BALANCES[amountTypeId] ?? amountTypeId,
      balanceRemaining: remainingAmount,
      balanceTotal: totalAmount,
    }));

const category = (options: Option[], phone: SandboxPhone) => (code: keyof typeof CATEGORIES) => ({
  category: CATEGORIES[code],
  categoryStrCode: code,
  isHidden: false,
  eligibleOffersList: options
    .filter((one) => one.code === code)
    .map(({ offerId, offerName, offerPrice, offerShortDescription, isCardOnly = false }) => ({
      offerId,
      offerName,
      offerPrice,
      offerCategory: CATEGORIES[code],
      offerCategoryStrCode: code,
      offerShortDescription: offerShortDescription ?? `${offerName}. Valabilitate: ${DAYS} de zile`,
      allowPayByCredit: !isCardOnly && !owesCredit(phone),
      allowPayByCard: offerPrice > 0 && !owesCredit(phone),
      operation: '1',
      applyCharge: true,
      promoId: `P${offerId}`,
      msgId: `M${offerId}`,
    })),
});

/** A roaming offer replaces the national ones, and switches roaming on. */
function activateOffer(phone: SandboxPhone, offerId: string) {
  const bought = option(offerId);
  if (!bought) return;
  delete oldLists(phone).offers;
  const isKept = (offer: ActiveOffer) => offer.offerId !== offerId && !(bought.code === 'ROAM' && offer.isNational);
  activeOffers(phone).splice(
    0,
    Number.POSITIVE_INFINITY,
    createActiveOffer(bought),
    ...activeOffers(phone).filter(isKept),
  );
  if (bought.code === 'ROAM') changeStatus(phone, true);
}

export function renewPlan(phone: SandboxPhone, id: number) {
  const plan = activeOffers(phone).find(({ offerId }) => offerId === id);
  if (!plan) return;
  Object.assign(plan, { startDate: inDays(0), endDate: inDays(DAYS) });
  const line = consumption(phone);
  line.billCycleDate = cycleDay(DAYS);
  for (const allowance of line.allowances ?? []) allowance.remainingAmount = allowance.totalAmount;
}

export function changePlan(phone: SandboxPhone, id: number, name: string, price: number) {
  const otherOffers = activeOffers(phone).filter(({ isOpenOffer }) => !isOpenOffer);
  activeOffers(phone).splice(0, Number.POSITIVE_INFINITY, flexPlan(id, name, price), ...otherOffers);
}

/** Returns whether the credit was sufficient. Customers with a contract have none, and pay with their bill. */
export function spendCredit(phone: SandboxPhone, price: number) {
  const { credit } = consumption(phone);
  if (credit && credit.balance < price) return false;
  if (credit) credit.balance = Math.round((credit.balance - price) * 100) / 100;
  return true;
}

function buyWithCredit(phone: SandboxPhone, offerId: string) {
  const price = option(offerId)?.offerPrice;
  if (price === undefined) return MW.error('EC04102', 'AOffer is incompatible with current price plan.');
  if (!spendCredit(phone, price)) return MW.error('EC04105', 'Insufficient credit');
  activateOffer(phone, offerId);
  return MW.success({});
}

/** Stops the renewal. Offers that don't renew end immediately. */
function stopRenewal(phone: SandboxPhone, id: string) {
  const offer = activeOffers(phone).find(({ offerId }) => offerId === id);
  if (!offer?.isRenewable) return endOffer(phone, id);
  keepOldList(phone);
  offer.isRenewable = false;
  return MW.success({});
}

function endOffer(phone: SandboxPhone, id: string) {
  const index = activeOffers(phone).findIndex(({ offerId }) => offerId === id);
  if (index < 0) return MW.error('EC04101', 'No price plan found for subscriber');
  keepOldList(phone);
  activeOffers(phone).splice(index, 1);
  return MW.success({});
}

const BENEFITS: Record<string, string> = {
  data: 'Internet național',
  voice: 'Minute naționale',
  sms: 'SMS-uri naționale',
  cvt: 'Minute și SMS-uri',
};
/** These two contain "unlimited" in their names, so the app shows no amount. */
const OWN_NETWORK = [
  { id: 1000099, nameRO: 'Minute nelimitate în rețea', amountTypeId: 'voice', amountUnit: 'unl', remainingAmount: 0 },
  { id: 10000100, nameRO: 'SMS-uri nelimitate în rețea', amountTypeId: 'sms', amountUnit: 'unl', remainingAmount: 0 },
];
const benefitsOf = (phone: SandboxPhone) => [
  ...(consumption(phone).allowances ?? []).map(({ amountTypeId, amountUnit, remainingAmount = 0 }, i) => ({
    id: i + 1,
    nameRO: BENEFITS[amountTypeId],
    amountTypeId,
    amountUnit: amountUnit === 'sms' ? 'num' : amountUnit,
    remainingAmount,
  })),
  ...(phone.person === 'elena' ? OWN_NETWORK : []),
];

const OPERATIONS: Record<string, typeof endOffer> = { 0: endOffer, 1: buyWithCredit, 4: stopRenewal };
const GATEWAY = '/sso/api-gateway/offers/prepaid';

/** Offers for prepaid numbers, also used by cost control and roaming. */
export const offers: ApiRoutes = {
  'GET /sso/api-gateway/subscriber/cost-control': ({ phone }) =>
    MW.success({ currentExtraoptions: { extendedBalanceList: benefitsOf(phone) } }),
  'POST /sso/api-gateway/payment/reo': (request) => {
    const bought = option(request.body.offerId);
    if (!bought) return MW.error('EC04102', 'AOffer is incompatible with current price plan.');
    return MW.success(
      payByCard(request, `${bought.offerPrice} €`, () => activateOffer(request.phone, request.body.offerId)),
    );
  },
  [`GET ${GATEWAY}/current`]: ({ phone }) =>
    MW.success({
      activeOffersList: listOffers(phone).map((offer, i) => ({ ...offer, balances: i ? [] : balancesOf(phone) })),
      pricePlan: { offerId: 5000, offerName: 'Prepaid' },
    }),
  [`GET ${GATEWAY}/available`]: ({ phone }) =>
    MW.success({
      eligibleOptionsCategories: (['PROM', 'INET', 'OTHE', 'INTL', 'ROAM'] as const).map(category(OPTIONS, phone)),
      eligibleServicesCategories: [category(SERVICES, phone)('AJUT')],
    }),
  [`PUT ${GATEWAY}/available/:offerId/`]: ({ phone, params, body }) =>
    OPERATIONS[body.operation]?.(phone, params.offerId) ?? MW.error('EC00040', 'Missing param: operation'),
};
