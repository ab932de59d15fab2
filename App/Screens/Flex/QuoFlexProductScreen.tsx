import { useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import { useEffect } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { flexFacebookAppEvents, flexFirebaseCommerceEvents } from '../../Analytics/flexCommerce';
import { flexPlanPageTagging } from '../../Analytics/flexEvents';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { IconButton } from '../../Components/Controls/IconButton';
import { Touchable } from '../../Components/Controls/Touchable';
import { ExpandableFlexOfferCard } from '../../Components/Flex/ExpandableFlexOfferCard';
import { flexImages } from '../../Components/Flex/flexImages';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { ScreenHeader } from '../../Components/Frame/ScreenHeader';
import { useStatusBarHeight } from '../../Components/Frame/useStatusBarHeight';
import { openLink } from '../../Components/Web/openLink';
import { appConfig } from '../../Config/appConfig';
import { appStrings } from '../../Localisation/appStrings';
import { flexTexts, ProductsDescMapper } from '../../Localisation/flexTexts';
import { SPOKEN } from '../../Localisation/spoken';
import { useStoreState } from '../../Store/hooks';
import { NEW_FLEX, QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { Colors, Spacing, surface, typography } from '../../Theme/AppTheme';

const texts = appStrings.FLEX;

function takeNewNumber() {
  const { selectedFlexOffer } = store.getState().quoFlex;
  store.dispatch(QuoFlexActions.setFlexProps('flowType', NEW_FLEX));
  store.dispatch(QuoFlexActions.addToCartFlexAttempt({ skuId: selectedFlexOffer?.defaultSku?.id, flowType: NEW_FLEX }));
  flexPlanPageTagging.onNewNumberButtonClick(selectedFlexOffer, NEW_FLEX);
  flexFirebaseCommerceEvents.onFlexContinueToCartEventFirebase(selectedFlexOffer);
  flexFacebookAppEvents.onFlexContinueToCartEventFB(selectedFlexOffer);
}

/** One plan, and the ways to get it. */
export const QuoFlexProductScreen = withPageTracker(function QuoFlexProductScreen() {
  const offer = useStoreState(({ quoFlex }) => quoFlex.selectedFlexOffer);
  const isLoading = useStoreState(({ quoFlex }) => quoFlex.loading);
  const amount = offer?.salePrice?.amount;

  useEffect(() => {
    const { selectedFlexOffer } = store.getState().quoFlex;
    flexFirebaseCommerceEvents.onFlexPlanPageEventFirebase(selectedFlexOffer);
    flexFacebookAppEvents.onFlexPlanPageEventFB(selectedFlexOffer);
    store.dispatch(QuoFlexActions.setFlexProps('selectedSubscriber', null));
  }, []);

  return (
    <View style={styles.screen}>
      <View style={styles.alerts}>
        <ScreenHeader
          navigation={useNavigation()}
          isHidden
          headerBgColor="transparent"
          statusBarStyle="light-content"
        />
      </View>
      <ScreenContainer isLoading={isLoading} background="transparent">
        <ScrollView showsVerticalScrollIndicator={false} tabIndex={0} contentContainerStyle={styles.content}>
          <Banner title={offer?.name} />
          <View style={styles.plan}>
            <View>
              <Text style={typography.title}>{offer?.name}</Text>
              {amount !== undefined && (
                <Text style={typography.subheading}>
                  {`${amount}€`}
                  <Text style={typography.note}>{flexTexts.forMonth}</Text>
                </Text>
              )}
            </View>
            <Text style={typography.body}>{ProductsDescMapper[offer?.name ?? '']}</Text>
            <ExpandableFlexOfferCard screen="productScreen" title={offer?.name} amount={amount} />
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
          </View>
          <View style={styles.ways}>
            <Text accessibilityRole="header" style={typography.heading}>
              {flexTexts.chooseVariant}
            </Text>
            <View style={styles.way}>
              <Image source={flexImages.newNumber} style={styles.icon} />
              <Text accessibilityRole="header" style={[typography.subheading, styles.centred]}>
                {texts.newNumber}
              </Text>
              <Text style={[typography.body, styles.centred]}>{texts.newNumberDesc}</Text>
              <ActionButton localized screen="FLEX" textKey="continue" marginTop={8} onPress={takeNewNumber} />
            </View>
          </View>
        </ScrollView>
      </ScreenContainer>
    </View>
  );
}, 'QuoFlexProductScreen');

/** The operator's picture with the page's header on it. */
function Banner({ title }: { title?: string }) {
  const { goBack } = useNavigation();
  const { height } = useWindowDimensions();
  const picture = useStoreState(({ flexLanding }) => flexLanding.data.flexProductPageBanner);
  return (
    <View style={[styles.banner, { minHeight: height / 3.5 }]}>
      <Image source={picture} contentFit="cover" transition={150} style={StyleSheet.absoluteFill} />
      <View style={[styles.top, { paddingTop: useStatusBarHeight() }]}>
        <IconButton label={SPOKEN.back} onPress={goBack}>
          <LineGlyph name="arrow-left" size={30} color={Colors.qlWhite} />
        </IconButton>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        <IconButton label={SPOKEN.close} onPress={goBack}>
          <LineGlyph name="close" size={30} color={Colors.qlWhite} />
        </IconButton>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.qlGray98 },
  /** The picture reaches up under the status bar. */
  alerts: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1 },
  content: { flexGrow: 1 },
  banner: { backgroundColor: Colors.qlOldMauve },
  top: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4 },
  title: { ...typography.heading, flex: 1, textAlign: 'center', color: Colors.qlWhite },
  plan: { gap: Spacing.box, padding: Spacing.screen, paddingBottom: Spacing.tiles },
  link: { alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center' },
  linkText: { ...typography.body, textDecorationLine: 'underline' },
  ways: {
    flexGrow: 1,
    gap: Spacing.box,
    padding: Spacing.screen,
    paddingVertical: Spacing.page,
    backgroundColor: Colors.qlWhite,
  },
  way: { ...surface, alignItems: 'center', gap: 8 },
  icon: { width: 64, height: 64 },
  centred: { textAlign: 'center' },
});
