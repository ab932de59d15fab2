import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useScreenWidth } from 'rn-qlx-foundation/Components/useScreenWidth';
import { trackFlexEndClick } from '../../Analytics/flexCheckout';
import { flexFacebookAppEvents, flexFirebaseCommerceEvents } from '../../Analytics/flexCommerce';
import { withPageTracker } from '../../Analytics/pageTracker';
import { FittedImage } from '../../Components/Controls/FittedImage';
import { PartlyBold } from '../../Components/Controls/PartlyBold';
import { usePromotions } from '../../Components/Flex/usePromotions';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { ScreenHeader } from '../../Components/Frame/ScreenHeader';
import { Notice } from '../../Components/Notices/Notice';
import { FLEX_NEXT_STEPS, flexTexts } from '../../Localisation/flexTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { FlowActions } from '../../Store/flow';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';

/** The shop's promotion, which the operator may offer to users with a voucher. */
const PROMOTION = 'EshopFlexPromoList';

export const QuoFlexOrderSuccessScreen = withPageTracker(function QuoFlexOrderSuccessScreen() {
  const { hasVoucher } = usePromotions();
  const { flexSuccessPageBanner, flexSuccessButtonText, flexSuccessNavigateScreen } = useAppSelector(
    ({ flexLanding }) => flexLanding.data,
  );
  const width = useScreenWidth();
  useEffect(() => {
    const { selectedFlexOffer } = store.getState().quoFlex;
    flexFirebaseCommerceEvents.onFlexPurchaseEventFirebase(selectedFlexOffer);
    flexFacebookAppEvents.onFlexPurchaseEventFB(selectedFlexOffer);
  }, []);
  const leave = () => {
    trackFlexEndClick();
    if (hasVoucher && flexSuccessNavigateScreen === PROMOTION)
      store.dispatch(FlowActions.handlePrimeEntryPoints(PROMOTION));
    else rootNavigationService.navigate('DashboardScreen');
  };
  return (
    <ScreenContainer>
      <ScreenHeader isHidden headerBgColor={Colors.qlDarkerGrey} />
      <Notice
        kind="success"
        iconOverrides={{ color: Colors.qlRed, backgroundColor: Colors.qlLightRed }}
        title={flexTexts.paid}
        action={{
          text: (hasVoucher && flexSuccessButtonText) || flexTexts.backToAccount,
          onPress: leave,
        }}
      >
        <NextSteps />
        {hasVoucher && (
          <FittedImage source={flexSuccessPageBanner} width={width - 2 * Spacing.page} defaultAspectRatio={1.8} />
        )}
      </Notice>
    </ScreenContainer>
  );
}, 'QuoFlexOrderSuccessScreen');

function NextSteps() {
  const flowType = useAppSelector(({ quoFlex }) => quoFlex.flowType);
  const { welcome, heading, steps } = FLEX_NEXT_STEPS[flowType];
  const centred = !heading && styles.centred;
  return (
    <View style={styles.steps}>
      <Text style={[typography.body, centred]}>{welcome}</Text>
      {heading && (
        <Text accessibilityRole="header" style={styles.heading}>
          <PartlyBold parts={heading} />
        </Text>
      )}
      {steps.map((parts) => (
        <Text key={parts[0]} style={[typography.body, centred]}>
          <PartlyBold parts={parts} />
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  steps: { gap: Spacing.box },
  centred: { textAlign: 'center' },
  heading: { ...typography.title, fontWeight: 'normal', fontFamily: typography.body.fontFamily },
});
