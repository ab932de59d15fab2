import type { PropsWithChildren } from 'react';
import { CartFallback } from '../../Components/Shop/CartFallback';
import { flexTexts } from '../../Localisation/flexTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';

export const readCart = () => void store.dispatch(QuoFlexActions.getCartAttempt());
const TO_PLANS = { text: flexTexts.chooseVariant, onPress: () => rootNavigationService.navigate('QuoFlexListScreen') };

/** Where the cart holds no Flex plan: something of the shop may have taken its place. */
export const NoPlan = ({ hasFailed = false, children }: PropsWithChildren<{ hasFailed?: boolean }>) => (
  <CartFallback hasFailed={hasFailed} onRetry={readCart} text="" action={TO_PLANS}>
    {children}
  </CartFallback>
);
