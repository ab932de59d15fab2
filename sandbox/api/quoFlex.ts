import type { OrderItem } from '../../App/Store/orderItems.ts';
import type { FlexOffer } from '../../App/Store/quoFlex.ts';
import { type ApiRoutes, createRecords, inDays, prime, requireSession, type SandboxRequest } from '../apiHelpers.ts';
import { schedules } from './flexSchedule.ts';
import { changePlan } from './offers.ts';
import { cardOnFile, payByCard } from './payment.ts';
import { profiles } from './profile.ts';

const offer = (amount: number, ...benefits: [kind: string, label: string, value: string][]): FlexOffer => ({
  id: 8000 + amount,
  externalId: `300${String(amount).padStart(2, '0')}`,
  name: `Flex ${amount}`,
  retailPrice: { amount, currency: 'EUR' },
  salePrice: { amount, currency: 'EUR' },
  defaultSku: { id: `FLEX-${amount}` },
  productAttributes: benefits.map(([kind, label, attributeValue], index) => ({
    id: 100 * amount + index,
    attributeName: `${kind};${label}`,
    attributeValue,
  })),
});

const OFFERS = [
  offer(
    7,
    ['Internet', 'Trafic', '30 GB internet'],
    ['National', 'Minute și SMS', 'NELIMITAT'],
    ['International', 'Străinătate', '100 minute'],
  ),
  offer(
    9,
    ['Internet', 'Trafic', '60 GB 5G'],
    ['National', 'Minute și SMS', 'NELIMITAT'],
    ['International', 'Străinătate', '200 minute'],
  ),
  offer(
    12,
    ['Internet', 'Trafic', '100 GB 5G'],
    ['National', 'Minute și SMS', 'NELIMITAT'],
    ['International', 'Străinătate', '300 minute'],
    ['Roaming', 'În vacanță', '15 GB Roaming în UE'],
  ),
];

const FLEX = 'serviciiFlex';
/** Only the checkout of Flex plans sends this field. */
const isFlex = ({ body }: SandboxRequest) => 'primeFlag' in body;
const orderStatus = createRecords<{ isOnItsWay?: true }>({}, {});

export const flexCatalog = {
  itemOf(skuId: string): OrderItem | undefined {
    const plan = OFFERS.find(({ defaultSku }) => defaultSku?.id === skuId);
    return plan && { category: FLEX, name: plan.name, salePrice: plan.salePrice };
  },
  refusal(request: SandboxRequest) {
    if (!isFlex(request)) return undefined;
    if (request.body.flowType === 'PRE2_PRIME' && schedules(request.phone).length > 0) return 'prime_already_set';
    return orderStatus(request.phone).isOnItsWay && 'client_has_another_order';
  },
  /** If the first month is free, the bank only verifies the card. */
  amountOf: (request: SandboxRequest, total: string) =>
    isFlex(request) ? (request.body.primeFreeTrial ? '1 RON' : total) : undefined,
  onOrdered(request: SandboxRequest) {
    if (!isFlex(request)) return;
    orderStatus(request.phone).isOnItsWay = true;
    Object.assign(profiles(request.phone), { primeOrder: true });
  },
};

export const quoFlex: ApiRoutes = {
  ...requireSession({
    'GET /bl/api/catalog/searchQuorvelOpen': () => prime.success({ services: OFFERS }),
    'POST /bl/api/cart/primeSwitch': (request) => {
      const { phone, body } = request;
      const schedule = schedules(phone).find(({ id }) => id === body.scheduleId);
      const plan = OFFERS.find(({ defaultSku }) => defaultSku?.id === body.skuId);
      if (!schedule || !plan) return prime.error('not_found');
      const amountEur = Number(plan.salePrice?.amount);
      const applySwitch = () => {
        const offerId = Number(plan.externalId);
        Object.assign(schedule, {
          offerId,
          offerName: plan.name,
          amountEur,
          nextRunDate: inDays(30),
          gracePeriod: undefined,
        });
        changePlan(phone, offerId, plan.name, amountEur);
      };
      const requestWithCard = { ...request, body: { ...body, cardToken: cardOnFile(phone) } };
      return prime.success(payByCard(requestWithCard, `${amountEur} €`, applySwitch));
    },
  }),
};
