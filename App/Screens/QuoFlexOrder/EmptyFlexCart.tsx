import type { PropsWithChildren } from 'react';
import { CartFallback } from '../../Components/Shop/CartFallback';
import { flexTexts } from '../../Localisation/flexTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { CartActions } from '../../Store/cart';
import { QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';

export function loadCart() {
  store.dispatch(CartActions.setCartProps('orderWarning', null));
  store.dispatch(QuoFlexActions.getCartAttempt());
}
const CHOOSE_PLAN_ACTION = {
  text: flexTexts.chooseVariant,
  onPress: () => rootNavigationService.navigate('QuoFlexListScreen'),
};

/** Shown if the cart contains no Flex plan, for example because a purchase from the shop has replaced it. */
export const EmptyFlexCart = ({ hasFailed = false, children }: PropsWithChildren<{ hasFailed?: boolean }>) => (
  <CartFallback hasFailed={hasFailed} onRetry={loadCart} text="" action={CHOOSE_PLAN_ACTION}>
    {children}
  </CartFallback>
);
