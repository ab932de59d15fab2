import { useState } from 'react';
import { isQuoFlexUserCheck } from '../../Customer/kinds';
import { useAppSelector } from '../../Store/hooks';
import type { ServicePlan } from '../../Store/productDetails';
import { parseAmount } from '../../Store/schema';

const idsOf = (plans: ServicePlan[]) => plans.map(({ defaultSku }) => defaultSku?.id).join();

/** Instalments are sold as a thing of their own. Without an advance or a rate they can't be shown, so nobody buys them. */
export function getInstallmentSku(plan?: ServicePlan) {
  const sku = plan?.additionalSkus?.find(({ name }) => name?.startsWith('Rata'));
  return sku?.salePrice && Number(sku.upfrontValue) ? sku : undefined;
}

/** What is paid at once with a plan, or with its instalments. */
export const formatAdvance = (sku: ServicePlan['defaultSku']) =>
  sku?.salePrice && parseAmount(sku.upfrontValue) !== undefined
    ? `${sku.upfrontValue} ${sku.salePrice.currency}`
    : undefined;

/**
 * With which plan the phone is bought, or with none. A new list of plans begins at its first one, unless it has the chosen
 * one too; the same plans at the prices of another colour or memory leave the choice as it is.
 */
export function usePlanChoice() {
  const plans = useAppSelector(({ productDetails }) => productDetails.services);
  const isAvailable = useAppSelector(({ productDetails }) => productDetails.product?.defaultSku?.active ?? false);
  const isFlex = useAppSelector(({ auth }) => isQuoFlexUserCheck(auth.user?.legacyRole));
  const [previousPlans, setPreviousPlans] = useState<ServicePlan[]>([]);
  const [selectedSkuId, setSelectedSkuId] = useState<string | number>();
  const [isOn, setOn] = useState(false);

  if (isAvailable && plans !== previousPlans) {
    setPreviousPlans(plans);
    if (plans.length > 0 && idsOf(plans) !== idsOf(previousPlans)) {
      if (!plans.some(({ defaultSku }) => defaultSku?.id === selectedSkuId)) setSelectedSkuId(plans[0].defaultSku?.id);
      setOn(true);
    }
  }

  return {
    plans,
    isAvailable,
    isFlex,
    withContract: isOn && !isFlex,
    plan: isOn
      ? plans.find(({ defaultSku }) => defaultSku?.id !== undefined && defaultSku.id === selectedSkuId)
      : undefined,
    choose: (plan: ServicePlan) => setSelectedSkuId(plan.defaultSku?.id),
    switchContract(isWanted: boolean) {
      setOn(isWanted);
      setSelectedSkuId(isWanted ? plans[0]?.defaultSku?.id : undefined);
    },
  };
}
export type PlanChoice = ReturnType<typeof usePlanChoice>;
