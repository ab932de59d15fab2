import { StyleSheet } from 'react-native';
import { IS_IOS_DEVICE, LONG_SIDE, SHORT_SIDE } from './device';

const Colors = {
  background: '#1F0808',
  clear: 'rgba(0,0,0,0)',
  facebook: '#3b5998',
  transparent: 'rgba(0,0,0,0)',
  silver: '#F7F7F7',
  steel: '#CCCCCC',
  error: 'rgba(200, 0, 0, 0.8)',
  ricePaper: 'rgba(255,255,255, 0.75)',
  frost: '#D8D8D8',
  cloud: 'rgba(200,200,200, 0.35)',
  windowTint: 'rgba(0, 0, 0, 0.4)',
  panther: '#161616',
  charcoal: '#595959',
  coal: '#2d2d2d',
  bloodOrange: '#fb5f26',
  snow: 'white',
  ember: 'rgba(164, 0, 48, 0.5)',
  fire: '#e73536',
  qrlRed: '#E60000',
  drawer: 'rgba(30, 30, 29, 0.95)',
  eggplant: '#251a34',
  border: '#483F53',
  banner: '#5F3E63',
  text: '#E0D7E5',
  gray20: '#333333',
  gray40: '#AFAFAF',
  inputColors: '#424242',
  qrlDashboardGray: '#F4F2F3',
  qrlDashboardRed: '#D32C1F',
  qrlTopWaveRed: '#FD0200',
  redError: '#B00020',
};

const type = { base: 'Avenir-Book', bold: 'Avenir-Black', emphasis: 'HelveticaNeue-Italic' };
const size = {
  h1: 38,
  h2: 34,
  h3: 30,
  h4: 26,
  h5: 20,
  h6: 19,
  input: 18,
  regular: 17,
  medium: 14,
  small: 12,
  tiny: 8.5,
};
const Fonts = {
  type,
  size,
  style: StyleSheet.create({
    h1: { fontFamily: type.base, fontSize: size.h1 },
    h2: { fontWeight: 'bold', fontSize: size.h2 },
    h3: { fontFamily: type.emphasis, fontSize: size.h3 },
    h4: { fontFamily: type.base, fontSize: size.h4 },
    h5: { fontFamily: type.base, fontSize: size.h5 },
    h6: { fontFamily: type.emphasis, fontSize: size.h6 },
    normal: { fontFamily: type.base, fontSize: size.regular },
    description: { fontFamily: type.base, fontSize: size.medium },
  }),
};

const Metrics = {
  marginHorizontal: 10,
  marginVertical: 10,
  section: 25,
  baseMargin: 10,
  doubleBaseMargin: 20,
  smallMargin: 5,
  doubleSection: 50,
  horizontalLineHeight: 1,
  screenWidth: SHORT_SIDE,
  screenHeight: LONG_SIDE,
  navBarHeight: IS_IOS_DEVICE ? 64 : 54,
  buttonRadius: 4,
  icons: { tiny: 15, small: 20, medium: 30, large: 45, xl: 50 },
  images: { small: 20, medium: 40, large: 60, logo: 200 },
};

const { baseMargin, doubleBaseMargin, section, smallMargin } = Metrics;
const { h2, h4, normal } = Fonts.style;

const ApplicationStyles = {
  screen: StyleSheet.create({
    mainContainer: { flex: 1, backgroundColor: Colors.transparent },
    backgroundImage: StyleSheet.absoluteFill,
    container: { flex: 1, paddingTop: baseMargin, backgroundColor: Colors.transparent },
    section: { margin: section, padding: baseMargin },
    sectionText: {
      ...normal,
      paddingVertical: doubleBaseMargin,
      color: Colors.snow,
      marginVertical: smallMargin,
      textAlign: 'center',
    },
    subtitle: {
      color: Colors.snow,
      padding: smallMargin,
      marginBottom: smallMargin,
      marginHorizontal: smallMargin,
    },
    titleText: { ...h2, fontSize: 14, color: Colors.text },
    title: { ...h2, fontSize: 28, color: Colors.gray20 },
    subtitleAlt: { ...h2, fontSize: 20, fontWeight: '100', color: Colors.gray20 },
  }),
  ...StyleSheet.create({
    darkLabelContainer: {
      padding: smallMargin,
      paddingBottom: doubleBaseMargin,
      borderBottomWidth: 1,
      borderBottomColor: Colors.border,
      marginBottom: baseMargin,
    },
    darkLabel: { fontFamily: type.bold, color: Colors.snow },
    groupContainer: { margin: smallMargin, flexDirection: 'row', justifyContent: 'space-around', alignItems: 'center' },
    sectionTitle: {
      ...h4,
      color: Colors.coal,
      backgroundColor: Colors.ricePaper,
      padding: smallMargin,
      marginTop: smallMargin,
      marginHorizontal: baseMargin,
      borderWidth: 1,
      borderColor: Colors.ember,
      textAlign: 'center',
    },
  }),
};

/** The look of the forms of shop, Flex and registration. */
export const TemplateTheme = { Colors, Fonts, Metrics, ApplicationStyles };
