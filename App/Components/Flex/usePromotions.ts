import { useAppSelector } from '../../Store/hooks';

/** Promotions for users who order the plan for the first time. */
export function usePromotions() {
  const { flexOneMonthFreeIsVisible, flexVoucherIsVisible } = useAppSelector(({ flexLanding }) => flexLanding.data);
  const isFirstOrder = !useAppSelector(({ quoFlex }) => quoFlex.primeOrder);
  return {
    hasFreeMonth: flexOneMonthFreeIsVisible === true && isFirstOrder,
    hasVoucher: flexVoucherIsVisible === true && isFirstOrder,
  };
}
