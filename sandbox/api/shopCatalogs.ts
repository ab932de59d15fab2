import type { OrderItem } from '../../App/Store/orderItems.ts';
import { FIRST_ID, PHONES, productOf } from '../content/catalog.ts';
import { ROUTER, ROUTER_PLANS, SIMS } from '../content/offers.ts';
import { planSku } from '../content/plans.ts';

function findPhone(skuId: string) {
  const [id, color, storage] = skuId.split('-');
  const phone = PHONES[Number(id) - FIRST_ID];
  if (!phone?.phoneColor.includes(color) || !phone.phoneStorage.includes(storage)) return undefined;
  return { ...phone, color, storage, product: productOf(phone, color, storage) };
}

/** In a package, the plan or the instalments determine the phone's price. */
export const phoneCatalog = {
  itemOf(skuId: string, packageSkuIds: string[]): OrderItem | undefined {
    const phone = findPhone(skuId);
    if (!phone) return undefined;
    const { name, mfg: manufacturer, color, storage, ramType: ram, product } = phone;
    const { salePrice, imageUrls } = product.defaultSku ?? {};
    const terms = packageSkuIds
      .map((otherSkuId) => planSku(otherSkuId, Number(salePrice?.amount)))
      .filter((sku) => sku !== undefined);
    return {
      ...{ category: 'telefoane', name, manufacturer, color, storage, ram },
      title: `${manufacturer} ${name}`,
      primaryMedia: { url: `/cmsstatic${imageUrls?.[1]['208x208']}` },
      salePrice,
      totalPrice: { ...salePrice, amount: terms.at(-1)?.upfrontValue ?? salePrice?.amount ?? 0 },
    };
  },
};

/** Plans and instalments. In a package with a phone, nothing of them is due at checkout. */
export const planCatalog = {
  itemOf(skuId: string, packageSkuIds: string[]): OrderItem | undefined {
    const phone = packageSkuIds.map(findPhone).find(Boolean);
    const sku = planSku(skuId, phone && Number(phone.product.defaultSku?.salePrice?.amount));
    if (!sku) return undefined;
    const { name, salePrice } = sku;
    const category = skuId.startsWith('RATA') ? 'rata' : 'serviciiDigital';
    return { category, name, salePrice, totalPrice: phone ? { ...salePrice, amount: 0 } : salePrice };
  },
};

export const simCatalog = {
  itemOf(skuId: string): OrderItem | undefined {
    const sim = SIMS.find(({ defaultSku }) => defaultSku?.id === skuId);
    return sim && { category: 'sim', name: sim.name, salePrice: sim.salePrice, totalPrice: sim.salePrice };
  },
};

/** At checkout, the router costs the advance payment of its plan. */
export const routerCatalog = {
  itemOf(skuId: string, packageSkuIds: string[]): OrderItem | undefined {
    const plan = Object.values(ROUTER_PLANS).find(({ defaultSku }) => packageSkuIds.includes(String(defaultSku?.id)));
    const { name, salePrice, defaultSku } = plan ?? {};
    if (skuId === defaultSku?.id)
      return { category: 'serviciiMifi', name, salePrice, totalPrice: { ...salePrice, amount: 0 } };
    if (!plan || skuId !== ROUTER.defaultSku?.id) return undefined;
    const advance = { amount: defaultSku?.upfrontValue ?? 0, currency: '€' };
    return { category: 'produseMifi', name: ROUTER.name, salePrice: ROUTER.defaultSku.salePrice, totalPrice: advance };
  },
};
