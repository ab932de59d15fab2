import { useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { flexFacebookAppEvents, flexFirebaseCommerceEvents } from '../../Analytics/flexCommerce';
import { flexListingTagging } from '../../Analytics/flexEvents';
import { withPageTracker } from '../../Analytics/pageTracker';
import { IconButton } from '../../Components/Controls/IconButton';
import { Touchable } from '../../Components/Controls/Touchable';
import { FlexOfferCard } from '../../Components/Flex/FlexOfferCard';
import { usePromotions } from '../../Components/Flex/usePromotions';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { ScreenHeader } from '../../Components/Frame/ScreenHeader';
import { ErrorCard } from '../../Components/Notices/ErrorCard';
import { FittedPicture } from '../../Components/Tiles/FittedPicture';
import { flexTexts } from '../../Localisation/flexTexts';
import { SPOKEN } from '../../Localisation/spoken';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useStoreState } from '../../Store/hooks';
import { type FlexOffer, QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';

const { navigate } = rootNavigationService;
const loadOffers = () => void store.dispatch(QuoFlexActions.getFlexOffersAttempt());

function openOffer(offer: FlexOffer) {
  flexListingTagging.onFlexOfferClick(offer);
  store.dispatch(QuoFlexActions.setFlexProps('selectedFlexOffer', offer));
  navigate('QuoFlexProductScreen');
}

/** The plans to choose from. */
export const QuoFlexListScreen = withPageTracker(function QuoFlexListScreen() {
  const { goBack } = useNavigation();
  const { width, height } = useWindowDimensions();
  const isLoading = useStoreState(({ quoFlex }) => quoFlex.loading);
  const offers = useStoreState(({ quoFlex }) => quoFlex.flexOffers);
  const hasFailed = useStoreState(({ quoFlex }) => quoFlex.serverError !== null);
  const content = useStoreState(({ flexLanding }) => flexLanding.data);
  const { hasFreeMonth, hasVoucher } = usePromotions();
  /** From the first scroll on. */
  const [areDetailsShown, setDetailsShown] = useState(false);

  useEffect(() => {
    flexFirebaseCommerceEvents.onFlexListingEventFirebase();
    flexFacebookAppEvents.onFlexListingEventFB();
    store.dispatch(QuoFlexActions.setFlexProps('isPrepaidToFlexEnabled', false));
    store.dispatch(QuoFlexActions.getFlexProfileAttempt());
    loadOffers();
  }, []);

  return (
    <View style={styles.screen}>
      <Image source={content.flexListingPageBkBanner} contentFit="cover" style={StyleSheet.absoluteFill} />
      <ScreenHeader isHidden headerBgColor="transparent" statusBarStyle="light-content" />
      <ScreenContainer isLoading={isLoading} background="transparent">
        <View style={styles.top}>
          <IconButton label={SPOKEN.back} onPress={goBack}>
            <LineGlyph name="arrow-left" size={30} color={Colors.qlWhite} />
          </IconButton>
          <Text accessibilityRole="header" style={styles.title}>
            {flexTexts.name}
          </Text>
          <IconButton label={SPOKEN.close} onPress={goBack}>
            <LineGlyph name="close" size={30} color={Colors.qlWhite} />
          </IconButton>
        </View>
        <ScrollView
          showsVerticalScrollIndicator={false}
          tabIndex={0}
          scrollEventThrottle={16}
          onScroll={areDetailsShown ? undefined : ({ nativeEvent }) => setDetailsShown(nativeEvent.contentOffset.y > 5)}
          contentContainerStyle={[styles.content, { minHeight: height + 80 }]}
        >
          <FittedPicture
            source={
              hasFreeMonth || hasVoucher ? content.flexListingPageIconsBanner : content.flexListingPageIconsBannerNormal
            }
            width={width - 2 * EDGE}
            usualRatio={2.1}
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
          {offers.length > 1 &&
            offers.map((offer) => (
              <FlexOfferCard
                key={offer.id ?? offer.name}
                name={offer.name}
                retailPrice={offer.retailPrice}
                productAttributes={offer.productAttributes}
                toggleDetails={areDetailsShown}
                onPress={() => openOffer(offer)}
              />
            ))}
          {offers.length === 0 && hasFailed && <ErrorCard message={flexTexts.noOffers} onRetry={loadOffers} />}
        </ScrollView>
      </ScreenContainer>
    </View>
  );
}, 'QuoFlexListScreen');

const EDGE = 20;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.qlOldMauve },
  top: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4 },
  title: { ...typography.heading, flex: 1, textAlign: 'center', color: Colors.qlWhite },
  content: { gap: Spacing.box, paddingHorizontal: EDGE, paddingTop: Spacing.tiles, paddingBottom: Spacing.page },
  link: { alignSelf: 'center', minHeight: 44, justifyContent: 'center' },
  linkText: {
    ...typography.body,
    fontFamily: typography.heading.fontFamily,
    textAlign: 'center',
    textDecorationLine: 'underline',
    color: Colors.qlWhite,
  },
});
