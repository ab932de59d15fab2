import { Image } from 'expo-image';
import { useRef, useState } from 'react';
import { Animated, Platform, type ScrollView, StatusBar, StyleSheet, Text, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { useFontSizeFactor } from 'rn-qlx-foundation/Components/textSize';
import { useBottomInset } from 'rn-qlx-foundation/Components/useBottomInset';
import { useScreenWidth } from 'rn-qlx-foundation/Components/useScreenWidth';
import { useScrollSettled } from 'rn-qlx-foundation/Components/useScrollSettled';
import { flexLandingTagging } from '../../Analytics/flexEvents';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { Dots } from '../../Components/Controls/Dots';
import { Touchable } from '../../Components/Controls/Touchable';
import { useStatusBarHeight } from '../../Components/Frame/useStatusBarHeight';
import { appStrings } from '../../Localisation/appStrings';
import { flexTexts } from '../../Localisation/flexTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';

const texts = appStrings.FLEX;
const { navigate } = rootNavigationService;

const leaveLanding = () => navigate(store.getState().auth.isLoggedIn ? 'DashboardScreen' : 'LandingScreen');

/** Promotes the Flex plan the first few times the app is opened. */
export const QuoFlexLandingScreen = withPageTracker(function QuoFlexLandingScreen() {
  const slides = useAppSelector(({ flexLanding }) => flexLanding.data.scaLandingSlider) ?? [];
  const [index, setIndex] = useState(0);
  const width = useScreenWidth();
  const top = useStatusBarHeight();
  const bottomInset = useBottomInset();
  const scroll = useRef<ScrollView>(null);
  const [position] = useState(() => new Animated.Value(0));
  const snapInterval = width + GAP;
  const fontSize = 18 * useFontSizeFactor(1.15); // larger text would cover the text in the image

  const { onScroll, ...scrollProps } = useScrollSettled(({ x }) => {
    const next = Math.round(x / snapInterval);
    if (next === index) return;
    setIndex(next);
    flexLandingTagging.onNextScreenButtonClick();
  });
  return (
    <View style={styles.screen}>
      <StatusBar barStyle="light-content" />
      <Animated.ScrollView
        ref={scroll}
        horizontal
        importantForAccessibility="no-hide-descendants" // for TalkBack: the images have no names
        showsHorizontalScrollIndicator={false}
        snapToInterval={snapInterval}
        disableIntervalMomentum
        decelerationRate="fast"
        tabIndex={0}
        {...scrollProps}
        onScroll={(event) => {
          position.setValue(event.nativeEvent.contentOffset.x / snapInterval);
          onScroll(event);
        }}
        style={[StyleSheet.absoluteFill, Platform.OS === 'web' && webSnap.list]}
        contentContainerStyle={styles.slides}
      >
        {(slides.length > 0 ? slides : [{}]).map(({ image }: { image?: string }, slideIndex) => (
          <Animated.View
            // biome-ignore lint/suspicious/noArrayIndexKey: the slides never change their order
            key={slideIndex}
            style={[
              { width },
              Platform.OS === 'web' && webSnap.slide,
              {
                opacity: interpolateSlide(position, slideIndex, 0.3),
                transform: [{ scale: interpolateSlide(position, slideIndex, 0.9) }],
              },
            ]}
          >
            <Image source={image} contentFit="cover" transition={150} style={StyleSheet.absoluteFill} />
          </Animated.View>
        ))}
      </Animated.ScrollView>
      <Touchable
        onPress={() => {
          leaveLanding();
          flexLandingTagging.onCloseScreenButtonClick();
        }}
        style={[styles.close, { top }]}
      >
        <Text style={styles.closeText}>{texts.close}</Text>
      </Touchable>
      {index === 0 && (
        <>
          <View style={styles.dots}>
            <Dots count={slides.length} activeIndex={index} size={10} />
          </View>
          <Touchable
            accessibilityLabel={flexTexts.next}
            onPress={() => scroll.current?.scrollTo({ x: snapInterval, animated: true })}
            style={[styles.next, { right: width / 6 }]}
          >
            <LineGlyph name="arrow-right" size={32} color={Colors.qlRed} strokeWidth={2} />
          </Touchable>
        </>
      )}
      {index === 1 && (
        <View style={[styles.foot, { bottom: Math.max(40, bottomInset + 16) }]}>
          <ActionButton
            text={texts.loginAndActivate}
            customTextStyle={{ fontSize }}
            onPress={() => {
              leaveLanding();
              flexLandingTagging.onLoginScreenButtonClick();
            }}
          />
          <Touchable
            accessibilityRole="link"
            onPress={() => {
              navigate('QuoFlexLandingWebView');
              flexLandingTagging.onLearMoreLinkClick();
            }}
            style={styles.link}
          >
            <Text style={[styles.linkText, { fontSize }]}>{texts.whatsFlex}</Text>
          </Touchable>
        </View>
      )}
    </View>
  );
}, 'QuoFlexLandingScreen');

/** 1 for the current slide, `neighbourValue` for its neighbours. */
const interpolateSlide = (position: Animated.Value, slideIndex: number, neighbourValue: number) =>
  position.interpolate({
    inputRange: [slideIndex - 1, slideIndex, slideIndex + 1],
    outputRange: [neighbourValue, 1, neighbourValue],
    extrapolate: 'clamp',
  });

const GAP = 40;

// react-native-web doesn't support `snapToInterval`, so the browser does the snapping.
const webSnap = {
  list: { scrollSnapType: 'x mandatory' } as object,
  slide: { scrollSnapAlign: 'start', scrollSnapStop: 'always' } as object,
};

const shadowed = {
  textShadowColor: Colors.transparent55,
  textShadowRadius: 6,
  textShadowOffset: { width: 0, height: 1 },
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.qlOldMauve },
  slides: { gap: GAP },
  /** Has its own background, because the operator's image may be white behind it. */
  close: {
    position: 'absolute',
    right: Spacing.tiles,
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: Spacing.screen,
    borderRadius: 22,
    backgroundColor: Colors.transparent55,
  },
  closeText: { ...typography.subheading, color: Colors.qlWhite, ...shadowed },
  dots: { position: 'absolute', bottom: 80 + 27, left: Spacing.page },
  next: {
    position: 'absolute',
    bottom: 80,
    width: 64,
    height: 64,
    borderRadius: 32,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.qlWhite,
  },
  foot: { position: 'absolute', left: Spacing.page, right: Spacing.page },
  link: { alignSelf: 'center', minHeight: 44, justifyContent: 'center', marginTop: 4 },
  linkText: {
    ...typography.subheading,
    textAlign: 'center',
    textDecorationLine: 'underline',
    color: Colors.qlWhite,
    ...shadowed,
  },
});
