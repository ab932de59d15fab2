import { StyleSheet, type ViewStyle } from 'react-native';
import { Colors } from './appColors';
import { isIOS, Metrics } from './device';
import { createCardShadow, shadow } from './shadow';

const isTablet = Metrics.screenWidth >= Metrics.breakpoints.tablet.width;
const { qlIron, qlLilyWhite, qlMineshaft, qlOldMauve, qlSlightGrey, qlSteel, qlWhite } = Colors;

const face = (ios: string, android: string) => ({ fontFamily: isIOS ? ios : android });

export const Fonts = {
  quorvel: {
    light: face('QuorvelLt-Regular', 'Quorvel Lt Regular'),
    extraBold: face('QuorvelExB-Regular', 'Quorvel ExB'),
    regular: face('QuorvelRg-Regular', 'Quorvel Rg'),
    bold: face('QuorvelRg-Bold', 'Quorvel Rg Bold'),
  },
};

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
export const lightShadowing = createCardShadow(0.5);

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

export const rootContainerStyles = StyleSheet.create({
  applicationView: { flex: 1 },
  container: { flex: 1, justifyContent: 'center', backgroundColor: Colors.background },
  welcome: { fontSize: 20, textAlign: 'center' },
  myImage: { width: 200, height: 200, alignSelf: 'center' },
});
