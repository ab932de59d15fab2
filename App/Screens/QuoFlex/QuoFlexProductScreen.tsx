import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { flexFacebookAppEvents, flexFirebaseCommerceEvents } from '../../Analytics/flexCommerce';
import { flexPlanPageTagging } from '../../Analytics/flexEvents';
import { withPageTracker } from '../../Analytics/pageTracker';
import { Heading } from '../../Components/Controls/Heading';
import { Touchable } from '../../Components/Controls/Touchable';
import { ExpandableFlexOfferCard } from '../../Components/Flex/ExpandableFlexOfferCard';
import { flexImages } from '../../Components/Flex/flexImages';
import { PageFoot } from '../../Components/Flex/PageFoot';
import { IdentitySelector } from '../../Components/Identity/IdentitySelector';
import { TopUpModal } from '../../Components/TopUp/TopUpModal';
import { openLink } from '../../Components/Web/openLink';
import { appConfig } from '../../Config/appConfig';
import { appStrings } from '../../Localisation/appStrings';
import { flexTexts } from '../../Localisation/flexTexts';
import { useAppSelector } from '../../Store/hooks';
import { NEW_FLEX, QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { Spacing, typography } from '../../Theme/AppTheme';
import { KeepNumberOption } from './KeepNumberOption';
import { addPlanToCart, NumberOption } from './NumberOption';
import { PlanPage } from './PlanPage';

const texts = appStrings.FLEX;

function orderWithNewNumber() {
  const { selectedFlexOffer } = store.getState().quoFlex;
  addPlanToCart(NEW_FLEX);
  flexPlanPageTagging.onNewNumberButtonClick(selectedFlexOffer, NEW_FLEX);
  flexFirebaseCommerceEvents.onFlexContinueToCartEventFirebase(selectedFlexOffer);
  flexFacebookAppEvents.onFlexContinueToCartEventFB(selectedFlexOffer);
}

export const QuoFlexProductScreen = withPageTracker(function QuoFlexProductScreen() {
  const offer = useAppSelector(({ quoFlex }) => quoFlex.selectedFlexOffer);
  const isCustomer = useAppSelector(({ auth }) => Boolean(auth.user?.webUser.contact_id));
  const isLoading = useAppSelector(({ quoFlex }) => quoFlex.loading);

  useEffect(() => {
    const { selectedFlexOffer } = store.getState().quoFlex;
    flexFirebaseCommerceEvents.onFlexPlanPageEventFirebase(selectedFlexOffer);
    flexFacebookAppEvents.onFlexPlanPageEventFB(selectedFlexOffer);
    store.dispatch(QuoFlexActions.setFlexProps('selectedSubscriber', null));
    // Uncovers the list, so that the user can choose another plan while this one is being added.
    return () => void store.dispatch(QuoFlexActions.setFlexProps('loading', false));
  }, []);

  return (
    <>
      <PlanPage
        isLoading={isLoading}
        footer={
          <PageFoot>
            <View style={styles.ways}>
              <Heading>{flexTexts.chooseVariant}</Heading>
              <KeepNumberOption />
              <NumberOption
                image={flexImages.newNumber}
                title={texts.newNumber}
                text={texts.newNumberDesc}
                onPress={orderWithNewNumber}
              />
            </View>
          </PageFoot>
        }
      >
        <ExpandableFlexOfferCard screen="productScreen" title={offer?.name} amount={offer?.salePrice?.amount} />
        <Touchable
          accessibilityRole="link"
          onPress={() => {
            openLink(appConfig.flexDocuments.terms);
            flexPlanPageTagging.onTermsLinkClick(offer);
          }}
          style={styles.link}
        >
          <Text style={styles.linkText}>{texts.termsAndConditions}</Text>
        </Touchable>
      </PlanPage>
      {isCustomer && <IdentitySelector isQuoFlex />}
      <TopUpModal />
    </>
  );
}, 'QuoFlexProductScreen');

const styles = StyleSheet.create({
  link: { alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center' },
  linkText: { ...typography.body, textDecorationLine: 'underline' },
  ways: { gap: Spacing.box },
});
