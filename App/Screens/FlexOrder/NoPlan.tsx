import type { PropsWithChildren } from 'react';
import { NoPurchase } from '../../Components/Shop/NoPurchase';
import { flexTexts } from '../../Localisation/flexTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';

export const readCart = () => void store.dispatch(QuoFlexActions.getCartAttempt());
const TO_PLANS = { text: flexTexts.chooseVariant, onPress: () => rootNavigationService.navigate('QuoFlexListScreen') };

/** Where the cart holds no Flex plan: something of the shop may have taken its place. */
export const NoPlan = ({ hasFailed = false, children }: PropsWithChildren<{ hasFailed?: boolean }>) => (
  <NoPurchase hasFailed={hasFailed} onRetry={readCart} text="" wayOn={TO_PLANS}>
    {children}
  </NoPurchase>
);
