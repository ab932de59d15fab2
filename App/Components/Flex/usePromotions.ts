import { useAppSelector } from '../../Store/hooks';

/** What the operator gives to whoever orders the plan for the first time. */
export function usePromotions() {
  const { flexOneMonthFreeIsVisible, flexVoucherIsVisible } = useAppSelector(({ flexLanding }) => flexLanding.data);
  const isFirstOrder = !useAppSelector(({ quoFlex }) => quoFlex.primeOrder);
  return {
    hasFreeMonth: flexOneMonthFreeIsVisible === true && isFirstOrder,
    hasVoucher: flexVoucherIsVisible === true && isFirstOrder,
  };
}
