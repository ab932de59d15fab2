import type { ServicePlan } from '../../App/Store/productDetails.ts';

interface Plan {
  name: string;
  /** Monthly. */
  price: number;
  /** Discount on a phone, as a fraction of its price. */
  saving: number;
  benefits: string[];
}

const PLANS: Record<string, Plan> = {
  ESENTIAL: {
    name: 'Esențial 9',
    price: 9,
    saving: 0.15,
    benefits: ['NELIMITAT minute și SMS naționale', '30 GB internet'],
  },
  ACTIV: {
    name: 'Activ 15',
    price: 15,
    saving: 0.35,
    benefits: ['NELIMITAT minute și SMS naționale', '100 GB internet 5G', '10 GB roaming în Uniunea Europeană'],
  },
  TOTAL: {
    name: 'Total 24',
    price: 24,
    saving: 0.6,
    benefits: [
      'NELIMITAT minute și SMS naționale',
      'NELIMITAT internet 5G',
      '25 GB roaming în Uniunea Europeană și Elveția',
      '300 minute internaționale',
    ],
  },
};
const MONTHS = 24;
const NEW_NUMBER = 'NOU';

const euro = (amount: number) => ({ amount: Math.round(amount * 100) / 100, currency: '€' });

const getDiscount = (plan: string, isNewNumber: boolean) => PLANS[plan].saving * (isNewNumber ? 0.5 : 1);

/** Phones are paid in full, or with a fifth up front and the rest monthly. */
function phoneCost(price: number, plan: string, isNewNumber: boolean) {
  const fullPrice = Math.round(price * (1 - getDiscount(plan, isNewNumber)));
  const advance = Math.round(fullPrice / 5);
  return { fullPrice, advance, rate: (fullPrice - advance) / MONTHS };
}
const MIN_INSTALMENTS_PRICE = 100;

/** Returns all plans, with instalments for a phone of this price if there is one. */
export const plansFor = (phonePrice?: number, isNewNumber = false): ServicePlan[] =>
  Object.entries(PLANS).map(([key, { name, price, benefits }]) => {
    const id = isNewNumber ? `${key}-${NEW_NUMBER}` : key;
    const cost = phonePrice === undefined ? undefined : phoneCost(phonePrice, key, isNewNumber);
    const instalments = cost &&
      cost.fullPrice >= MIN_INSTALMENTS_PRICE && {
        id: `RATA-${id}`,
        name: `Rata ${name}`,
        upfrontValue: cost.advance,
        salePrice: euro(cost.rate),
      };
    return {
      name,
      salePrice: euro(price),
      defaultSku: { id, name, upfrontValue: cost?.fullPrice, salePrice: euro(price) },
      additionalSkus: instalments ? [instalments] : [],
      productAttributes: benefits.map((attributeValue, index) => ({
        attributeName: `Benefit${index + 1}`,
        attributeValue,
      })),
      longDescription: [
        'Ce primești',
        `<ul>${benefits.map((benefit) => `<li>${benefit}</li>`).join('')}</ul>`,
        'Contractul',
        `<p>Pe ${MONTHS} de luni. Prețul nu se schimbă în acest timp.</p>`,
      ].join(',_,_,'),
    };
  });

/** Returns a plan with a personal price. The id contains the price, so that `planSku` finds it. */
export function recommendedPlan(key: string, price: number): ServicePlan {
  const { name, salePrice: retailPrice, ...plan } = plansFor().find(({ defaultSku }) => defaultSku?.id === key) ?? {};
  const salePrice = euro(price);
  return { ...plan, name, retailPrice, salePrice, defaultSku: { id: `${key}/${price}`, name, salePrice } };
}

/** Finds an ordered plan, or the instalments for a phone of this price. */
export function planSku(skuId: string, phonePrice?: number) {
  const [key, price] = skuId.split('/');
  if (price) return recommendedPlan(key, Number(price)).defaultSku;
  return [false, true]
    .flatMap((isNewNumber) => plansFor(phonePrice, isNewNumber))
    .flatMap(({ defaultSku, additionalSkus = [] }) => [defaultSku, ...additionalSkus])
    .find((sku) => sku?.id === skuId);
}
