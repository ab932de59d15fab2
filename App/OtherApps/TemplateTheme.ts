import { StyleSheet } from 'react-native';
import { Colors as SharedColors } from 'rn-qlx-foundation/Components/Themes/colors';
import { Fonts as SharedFonts } from 'rn-qlx-foundation/Components/Themes/fonts';
import { Metrics as SharedMetrics } from 'rn-qlx-foundation/Components/Themes/metrics';
import { Colors as AppColors } from '../Theme/appColors';

const { qrlDashboardGray, qrlDashboardRed, qrlTopWaveRed, redError } = AppColors;

const Colors = {
  ...SharedColors,
  background: '#1F0808',
  border: '#483F53',
  facebook: '#3b5998',
  qrlRed: '#E60000',
  gray20: '#333333',
  gray40: '#AFAFAF',
  inputColors: '#424242',
  qrlDashboardGray,
  qrlDashboardRed,
  qrlTopWaveRed,
  redError,
};

const { base, emphasis } = SharedFonts.type;
const Fonts = { ...SharedFonts, type: { base, bold: 'Avenir-Black', emphasis } };
const Metrics = { ...SharedMetrics, doubleBaseMargin: 20 };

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
    darkLabel: { fontFamily: Fonts.type.bold, color: Colors.snow },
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

/** The foundation package's theme with some values of its own. */
export const TemplateTheme = { Colors, Fonts, Metrics, ApplicationStyles };
