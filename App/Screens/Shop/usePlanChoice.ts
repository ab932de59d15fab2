import { useState } from 'react';
import { useAppSelector, useIsFlexUser } from '../../Store/hooks';
import type { ServicePlan } from '../../Store/productDetails';
import { parseAmount } from '../../Store/tools/schema';

const idsOf = (plans: ServicePlan[]) => plans.map(({ defaultSku }) => defaultSku?.id).join();

/**
 * Returns the SKU for paying by instalments, which are sold separately. Ignores it without an advance or a rate,
 * because the page couldn't show what they cost.
 */
export function getInstallmentSku(plan?: ServicePlan) {
  const sku = plan?.additionalSkus?.find(({ name }) => name?.startsWith('Rata'));
  return sku?.salePrice && Number(sku.upfrontValue) ? sku : undefined;
}

/** Amount that is paid immediately, with a plan or with its instalments. */
export const formatAdvance = (sku: ServicePlan['defaultSku']) =>
  sku?.salePrice && parseAmount(sku.upfrontValue) !== undefined
    ? `${sku.upfrontValue} ${sku.salePrice.currency}`
    : undefined;

/**
 * The choice between a plan and the phone alone. When other plans load, selects the first one, unless the selected one is
 * among them. The same plans with other prices, such as those of another colour, leave the choice unchanged.
 */
export function usePlanChoice() {
  const plans = useAppSelector(({ productDetails }) => productDetails.services);
  const isAvailable = useAppSelector(({ productDetails }) => productDetails.product?.defaultSku?.active ?? false);
  const isFlex = useIsFlexUser();
  const [previousPlans, setPreviousPlans] = useState<ServicePlan[]>([]);
  const [selectedSkuId, setSelectedSkuId] = useState<string | number>();
  const [isContractSelected, setContractSelected] = useState(false);

  if (isAvailable && plans !== previousPlans) {
    setPreviousPlans(plans);
    if (plans.length > 0 && idsOf(plans) !== idsOf(previousPlans)) {
      if (!plans.some(({ defaultSku }) => defaultSku?.id === selectedSkuId)) setSelectedSkuId(plans[0].defaultSku?.id);
      setContractSelected(true);
    }
  }

  return {
    plans,
    isAvailable,
    isFlex,
    withContract: isContractSelected && !isFlex,
    plan: isContractSelected
      ? plans.find(({ defaultSku }) => defaultSku?.id !== undefined && defaultSku.id === selectedSkuId)
      : undefined,
    choose: (plan: ServicePlan) => setSelectedSkuId(plan.defaultSku?.id),
    switchContract(isSelected: boolean) {
      setContractSelected(isSelected);
      setSelectedSkuId(isSelected ? plans[0]?.defaultSku?.id : undefined);
    },
  };
}
export type PlanChoice = ReturnType<typeof usePlanChoice>;
