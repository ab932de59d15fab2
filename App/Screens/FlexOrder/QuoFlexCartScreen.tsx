import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { trackFlexClick } from '../../Analytics/flexCheckout';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { Heading } from '../../Components/Controls/Heading';
import { ExpandableFlexOfferCard } from '../../Components/Flex/ExpandableFlexOfferCard';
import { flexTexts } from '../../Localisation/flexTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useAppSelector } from '../../Store/hooks';
import { NEW_FLEX, PORT_IN, PREPAID_TO_FLEX } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { Spacing } from '../../Theme/AppTheme';
import { NoPlan, readCart } from './NoPlan';
import { OrderStep } from './OrderStep';
import { orderStyles } from './orderStyles';
import { STEPPER_CONFIG } from './steps';
import { TotalCost } from './TotalCost';

/** A customer with a contract has no way of their own: the delivery follows, as for a new number. */
const WAYS = {
  [NEW_FLEX]: { steps: STEPPER_CONFIG.CART_SCREEN_SIMPLE, next: 'QuoFlexDeliveryScreen' },
  [PORT_IN]: { steps: STEPPER_CONFIG.CART_SCREEN, next: 'QuoFlexPortInInfoScreen' },
  [PREPAID_TO_FLEX]: { steps: STEPPER_CONFIG.CART_SCREEN_PREPAID, next: 'QuoFlexSummaryScreen' },
} as const;

export const QuoFlexCartScreen = withPageTracker(function QuoFlexCartScreen() {
  const [{ steps, next }] = useState(() => WAYS[store.getState().quoFlex.flowType ?? NEW_FLEX]);
  const item = useAppSelector(({ quoFlex }) => quoFlex.cartItems[0]);
  const isLoading = useAppSelector(({ quoFlex }) => quoFlex.loading);
  const [wasFilled, setFilled] = useState(false);
  if (item && !wasFilled) setFilled(true);
  useEffect(readCart, []);
  const handleContinue = () => {
    rootNavigationService.navigate(next);
    trackFlexClick('continueCart');
  };
  if (wasFilled && !item && !isLoading)
    return (
      <OrderStep steps={steps}>
        <NoPlan />
      </OrderStep>
    );
  return (
    <OrderStep steps={steps}>
      <View style={styles.plan}>
        <Heading size="title">{flexTexts.cart}</Heading>
        <ExpandableFlexOfferCard screen="cartScreen" title={item?.name} amount={item?.salePrice?.amount} />
      </View>
      <View style={orderStyles.foot}>
        <TotalCost deliveryTime={flexTexts.cartDeliveryTime} />
        <ActionButton
          localized
          screen="FLEX"
          textKey="continue"
          disabled={item && !item.salePrice}
          onPress={handleContinue}
        />
      </View>
    </OrderStep>
  );
}, 'QuoFlexCartScreen');

const styles = StyleSheet.create({
  plan: { gap: Spacing.box, padding: Spacing.screen, paddingBottom: Spacing.page },
});
