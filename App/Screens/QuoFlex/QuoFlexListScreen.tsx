import { useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions } from 'react-native';
import { PageScrollView } from 'rn-qlx-foundation/Components/PageScrollView';
import { useScreenWidth } from 'rn-qlx-foundation/Components/useScreenWidth';
import { flexFacebookAppEvents, flexFirebaseCommerceEvents } from '../../Analytics/flexCommerce';
import { flexListingTagging } from '../../Analytics/flexEvents';
import { withPageTracker } from '../../Analytics/pageTracker';
import { FittedImage } from '../../Components/Controls/FittedImage';
import { Touchable } from '../../Components/Controls/Touchable';
import { FlexOfferCard } from '../../Components/Flex/FlexOfferCard';
import { usePromotions } from '../../Components/Flex/usePromotions';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { ScreenHeader } from '../../Components/Frame/ScreenHeader';
import { ErrorCard } from '../../Components/Notices/ErrorCard';
import { Placeholder } from '../../Components/Notices/Placeholder';
import { Shimmer } from '../../Components/Notices/Shimmer';
import { flexTexts } from '../../Localisation/flexTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useAppSelector } from '../../Store/hooks';
import { type FlexOffer, INITIAL_STATE, QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { FlexHeader } from './FlexHeader';

const { navigate } = rootNavigationService;
const loadOffers = () => void store.dispatch(QuoFlexActions.getFlexOffersAttempt());

function openOffer(offer: FlexOffer) {
  flexListingTagging.onFlexOfferClick(offer);
  store.dispatch(QuoFlexActions.setFlexProps('selectedFlexOffer', offer));
  navigate('QuoFlexProductScreen');
}

export const QuoFlexListScreen = withPageTracker(function QuoFlexListScreen() {
  const width = useScreenWidth();
  const { height } = useWindowDimensions();
  const isLoading = useAppSelector(({ quoFlex }) => quoFlex.loading);
  const content = useAppSelector(({ flexLanding }) => flexLanding.data);
  const { hasFreeMonth, hasVoucher } = usePromotions();
  const [areDetailsShown, setDetailsShown] = useState(false);

  useEffect(() => {
    flexFirebaseCommerceEvents.onFlexListingEventFirebase();
    flexFacebookAppEvents.onFlexListingEventFB();
    store.dispatch(QuoFlexActions.setFlexProps('isPrepaidToFlexEnabled', false));
    store.dispatch(QuoFlexActions.getFlexProfileAttempt());
    loadOffers();
  }, []);

  return (
    <ScreenContainer background={Colors.qlOldMauve}>
      <Image source={content.flexListingPageBkBanner} contentFit="cover" style={StyleSheet.absoluteFill} />
      <ScreenHeader navigation={useNavigation()} isHidden headerBgColor="transparent" statusBarStyle="light-content" />
      <ScreenContainer isLoading={isLoading} background="transparent">
        <FlexHeader title={flexTexts.name} />
        <PageScrollView
          showsVerticalScrollIndicator={false}
          tabIndex={0}
          scrollEventThrottle={16}
          onScroll={areDetailsShown ? undefined : ({ nativeEvent }) => setDetailsShown(nativeEvent.contentOffset.y > 5)}
          contentContainerStyle={[styles.content, { minHeight: height + 80 }]}
        >
          <FittedImage
            source={
              hasFreeMonth || hasVoucher ? content.flexListingPageIconsBanner : content.flexListingPageIconsBannerNormal
            }
            width={width - 2 * Spacing.screen}
            defaultAspectRatio={2.1}
          />
          <Touchable
            accessibilityRole="link"
            onPress={() => {
              flexListingTagging.onLearnMoreLinkClick();
              navigate('QuoFlexLandingWebView');
            }}
            style={styles.link}
          >
            <Text style={styles.linkText}>{flexTexts.learnMore}</Text>
          </Touchable>
          <Offers areDetailsShown={areDetailsShown} />
        </PageScrollView>
      </ScreenContainer>
    </ScreenContainer>
  );
}, 'QuoFlexListScreen');

/** Shows nothing if there is only one plan, because then there is nothing to choose. */
function Offers({ areDetailsShown }: { areDetailsShown: boolean }) {
  const offers = useAppSelector(({ quoFlex }) => quoFlex.flexOffers);
  const error = useAppSelector(({ quoFlex }) => quoFlex.serverError);
  /**
   * Last error from before the plans were requested. It may belong to another request, such as the one for the user's
   * own plan.
   */
  const [previousError, setPreviousError] = useState(error);
  if (offers.length > 1)
    return offers.map((offer) => (
      <FlexOfferCard
        key={offer.id ?? offer.name}
        name={offer.name}
        retailPrice={offer.retailPrice}
        salePrice={offer.salePrice}
        productAttributes={offer.productAttributes}
        toggleDetails={areDetailsShown}
        onPress={() => openOffer(offer)}
      />
    ));
  if (offers !== INITIAL_STATE.flexOffers) return null;
  if (error !== null && error !== previousError)
    return (
      <ErrorCard
        message={flexTexts.noOffers}
        onRetry={() => {
          setPreviousError(error);
          loadOffers();
        }}
      />
    );
  return (
    <Placeholder style={styles.places}>
      {[0, 1, 2].map((index) => (
        <Shimmer key={index} height={82} />
      ))}
    </Placeholder>
  );
}

const styles = StyleSheet.create({
  content: {
    gap: Spacing.box,
    paddingHorizontal: Spacing.screen,
    paddingTop: Spacing.tiles,
    paddingBottom: Spacing.page,
  },
  places: { gap: Spacing.box },
  link: { alignSelf: 'center', minHeight: 44, justifyContent: 'center' },
  linkText: {
    ...typography.body,
    fontFamily: typography.heading.fontFamily,
    textAlign: 'center',
    textDecorationLine: 'underline',
    color: Colors.qlWhite,
  },
});
