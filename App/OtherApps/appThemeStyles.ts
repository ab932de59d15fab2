import { PixelRatio, StatusBar, StyleSheet, type ViewStyle } from 'react-native';
import { Colors, DEVICE_HEIGHT, DEVICE_WIDTH, Fonts, Images, isIOS, isPhoneXFamily } from '../Theme/AppTheme';
import { createCardShadow, shadow } from '../Theme/shadow';
import { CustomAnimations } from './appAnimations';

const { qlIron, qlLilyWhite, qlMineshaft, qlOldMauve, qlSlightGrey, qlSteel, qlWhite } = Colors;

const androidStatusBar = StatusBar.currentHeight ?? 0;
const topInset = isIOS ? 20 : androidStatusBar;

export const Metrics = {
  screenWidth: Math.min(DEVICE_WIDTH, DEVICE_HEIGHT),
  screenHeight: Math.max(DEVICE_WIDTH, DEVICE_HEIGHT),
  paddingHorizontal: 15,
  breakpoints: { tablet: { width: 625 } },
  extraPaddingForIOS: isPhoneXFamily ? 30 : topInset,
  scrollPaddingForIOS: isPhoneXFamily ? 45 : topInset,
  navBarHeightConstant: 52,
  navBarHeight: isPhoneXFamily ? 82 : 52 + topInset,
  AndroidMetrics: { width: DEVICE_WIDTH * PixelRatio.get(), height: DEVICE_HEIGHT * PixelRatio.get() },
};

const isTablet = Metrics.screenWidth >= Metrics.breakpoints.tablet.width;

export const Text = StyleSheet.create({
  h1: { fontSize: 28, lineHeight: 28, color: qlMineshaft },
  h2: { fontSize: 24, lineHeight: 24 },
  h3: { fontSize: 20, lineHeight: 21, color: qlMineshaft },
  h4: { fontSize: 18, lineHeight: 20, color: qlMineshaft },
  standard: { fontSize: 16, lineHeight: 21, color: qlMineshaft },
  standardWhite: { fontSize: 16, lineHeight: 21, color: qlWhite },
  small: { fontSize: 14, lineHeight: 16, color: qlMineshaft },
  h2OldMauve: { fontSize: 24, lineHeight: 24, color: qlOldMauve },
});

export const Buttons = StyleSheet.create({
  buttonContainer: isTablet ? { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'flex-start' } : {},
  button: isTablet ? { paddingHorizontal: 60, marginVertical: 10, marginRight: 20 } : { marginVertical: 10 },
});

const cardShadow = shadow({ opacity: 0.35, radius: 4, offset: 2, elevation: 3 });
const rowCard: ViewStyle = {
  flexDirection: 'row',
  alignItems: 'center',
  height: 97,
  maxWidth: Metrics.breakpoints.tablet.width,
  marginTop: 15,
  paddingVertical: 25,
  paddingHorizontal: 21,
  backgroundColor: qlWhite,
};
const leftBorder: ViewStyle = { borderLeftWidth: 6, borderLeftColor: qlSteel };

export const Cards = StyleSheet.create({
  container: { flex: 1, width: '100%', paddingHorizontal: 15, backgroundColor: qlLilyWhite },
  cardWrapper: { paddingHorizontal: 15 },
  contentContainer: {
    alignSelf: 'center',
    alignItems: 'stretch',
    width: '100%',
    maxWidth: Metrics.breakpoints.tablet.width,
    marginTop: 15,
    paddingVertical: 20,
    paddingHorizontal: 15,
    backgroundColor: qlWhite,
    ...cardShadow,
  },
  contentContainerCollar: { ...rowCard, ...leftBorder },
  cardInner: { ...rowCard, width: '100%' },
  cardCollar: leftBorder,
  cardShadow,
  simpleText: { fontSize: 16, lineHeight: 21, color: qlMineshaft },
  underline: { borderBottomWidth: 1, borderBottomColor: qlIron },
  chevronContainer: { flexDirection: 'row', justifyContent: 'flex-end', alignItems: 'center' },
  chevronIcon: { width: 12, height: 24 },
});

export const shadowing = createCardShadow(1);

export const ApplicationStyles = {
  ...StyleSheet.create({
    buttonDefault: { width: '95%', height: 44, borderRadius: 6, backgroundColor: 'red' },
    buttonTransparent: {
      width: '95%',
      height: 44,
      borderRadius: 6,
      backgroundColor: 'transparent',
      borderWidth: 0.5,
      borderColor: 'black',
      marginTop: 24,
    },
    buttonPrimary: { width: '100%', height: 50, borderRadius: 6, backgroundColor: Colors.quorvelPrimary },
    buttonLightBackground: {
      width: '100%',
      height: 50,
      borderRadius: 6,
      borderStyle: 'solid',
      borderWidth: 1,
      borderColor: Colors.brownGrey,
    },
  }),
  screen: StyleSheet.create({
    mainContainer: { flex: 1, backgroundColor: Colors.transparent },
    container: { padding: 16 },
    textWrapper: { alignItems: 'flex-start' },
    cardShadow: { width: '100%', ...shadow({ opacity: 0.35, radius: 4, offset: 2, elevation: 10 }) },
    avatarContainer: {
      flex: 1,
      alignItems: 'center',
      width: '100%',
      marginTop: Metrics.navBarHeight,
      paddingHorizontal: 15,
    },
    overlayCloseButton: { padding: 15, paddingLeft: 25, paddingTop: 15 + Metrics.extraPaddingForIOS },
    loading: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', marginVertical: 50 },
  }),
};

export const Utilities = StyleSheet.create({
  underline: { width: '100%', height: 1, marginVertical: 20, backgroundColor: qlSlightGrey },
});

/** This app's theme, with styles that its own screens don't use. They use `Theme/AppTheme`. */
export const AppTheme = {
  Buttons,
  Cards,
  Colors,
  Fonts,
  Metrics,
  Images,
  Text,
  ApplicationStyles,
  CustomAnimations,
  Utilities,
};
