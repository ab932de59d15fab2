import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { trackFlexClick } from '../../Analytics/flexCheckout';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { Heading } from '../../Components/Controls/Heading';
import { ExpandableFlexOfferCard } from '../../Components/Flex/ExpandableFlexOfferCard';
import { PageFoot } from '../../Components/Flex/PageFoot';
import { flexTexts } from '../../Localisation/flexTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useAppSelector } from '../../Store/hooks';
import { NEW_FLEX, PORT_IN, PREPAID_TO_FLEX } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { Spacing } from '../../Theme/AppTheme';
import { EmptyFlexCart, loadCart } from './EmptyFlexCart';
import { OrderStepLayout } from './OrderStepLayout';
import { STEPPER_CONFIG } from './steps';
import { TotalCost } from './TotalCost';

/** Customers with a contract have no flow type. They use the steps for a new number. */
const FLOWS = {
  [NEW_FLEX]: { steps: STEPPER_CONFIG.CART_SCREEN_SIMPLE, nextScreen: 'QuoFlexDeliveryScreen' },
  [PORT_IN]: { steps: STEPPER_CONFIG.CART_SCREEN, nextScreen: 'QuoFlexPortInInfoScreen' },
  [PREPAID_TO_FLEX]: { steps: STEPPER_CONFIG.CART_SCREEN_PREPAID, nextScreen: 'QuoFlexSummaryScreen' },
} as const;

export const QuoFlexCartScreen = withPageTracker(function QuoFlexCartScreen() {
  const [{ steps, nextScreen }] = useState(() => FLOWS[store.getState().quoFlex.flowType]);
  const item = useAppSelector(({ quoFlex }) => quoFlex.cartItems[0]);
  const isLoading = useAppSelector(({ quoFlex }) => quoFlex.loading);
  const [hadItem, setHadItem] = useState(false);
  if (item && !hadItem) setHadItem(true);
  useEffect(loadCart, []);
  const handleContinue = () => {
    rootNavigationService.navigate(nextScreen);
    trackFlexClick('continueCart');
  };
  if (hadItem && !item && !isLoading)
    return (
      <OrderStepLayout steps={steps}>
        <EmptyFlexCart />
      </OrderStepLayout>
    );
  return (
    <OrderStepLayout steps={steps}>
      <View style={styles.plan}>
        <Heading size="title">{flexTexts.cart}</Heading>
        <ExpandableFlexOfferCard screen="cartScreen" title={item?.name} amount={item?.salePrice?.amount} />
      </View>
      <PageFoot>
        <TotalCost deliveryTime={flexTexts.cartDeliveryTime} />
        <ActionButton
          localized
          screen="FLEX"
          textKey="continue"
          disabled={item && !item.salePrice}
          onPress={handleContinue}
        />
      </PageFoot>
    </OrderStepLayout>
  );
}, 'QuoFlexCartScreen');

const styles = StyleSheet.create({
  plan: { gap: Spacing.box, padding: Spacing.screen, paddingBottom: Spacing.page },
});
