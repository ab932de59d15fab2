import { StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { IS_IOS_DEVICE } from '../Theme/device';
import { shadow } from '../Theme/shadow';
import { TemplateTheme } from './TemplateTheme';

const { Colors, Fonts, Metrics, ApplicationStyles } = TemplateTheme;

const REGULAR = 'Quorvel Rg';
const stretchedRow: ViewStyle = { flexDirection: 'row', width: '100%', alignSelf: 'center', alignItems: 'stretch' };
const selectField: TextStyle = {
  paddingVertical: 19,
  paddingHorizontal: 10,
  paddingRight: 30,
  fontSize: 16,
  color: '#666666',
};
const selectText: TextStyle = {
  fontFamily: REGULAR,
  fontWeight: 'bold',
  fontSize: 18,
  paddingLeft: 30,
  color: '#333333',
};
const fullButton: ViewStyle = { height: 45, borderRadius: 6, alignItems: 'center', justifyContent: 'center' };
const timelineSegment: ViewStyle = { flex: 1, borderTopWidth: 1, paddingBottom: 10 };

/** Styles for forms, buttons, pickers, checkout steps and tabs. */
export const commonStyles = StyleSheet.create({
  mainContainer: ApplicationStyles.screen.mainContainer,
  applicationView: { flex: 1 },
  container: { flex: 1, flexDirection: 'column', justifyContent: 'space-between', alignItems: 'stretch' },
  centered: { alignItems: 'center', justifyContent: 'center' },
  row: stretchedRow,
  rowPresentation: { ...stretchedRow, alignItems: 'flex-end' },
  rowHeader: { flexDirection: 'row', marginHorizontal: 12, alignSelf: 'center' },
  col: { flexDirection: 'column', alignItems: 'center', marginHorizontal: 12 },
  colPassword: {
    flex: 1,
    flexDirection: 'column',
    justifyContent: 'space-between',
    alignItems: 'stretch',
    padding: 2,
  },
  rowCheckbox: { flexDirection: 'row', alignItems: 'flex-start', width: '100%', paddingTop: 20, paddingRight: 5 },

  welcome: { fontSize: 20, textAlign: 'center', fontFamily: Fonts.type.base, margin: Metrics.baseMargin },
  myImage: { width: 200, height: 200, alignSelf: 'center' },
  logo: {
    marginTop: Metrics.doubleSection,
    width: Metrics.images.logo,
    height: Metrics.images.logo,
    resizeMode: 'contain',
  },
  quorvelLogo: { width: 40, height: 40, marginRight: 20 },
  kiru: { height: 90, alignSelf: 'center', marginTop: -55 },
  kiruPresentationLogo: { width: 100, height: 124, justifyContent: 'flex-end' },
  qrlIcon: { width: 20, height: 30, resizeMode: 'contain', alignSelf: 'baseline' },

  signupContainer: {
    backgroundColor: 'white',
    padding: 10,
    borderRadius: 5,
    marginHorizontal: 15,
    marginTop: 45,
    ...(IS_IOS_DEVICE
      ? { shadowColor: '#CCC', shadowOffset: { width: 0, height: 6 }, shadowOpacity: 0.2 }
      : shadow({ opacity: 0.2, radius: 6, offset: 2, elevation: 3 })),
  },
  prepMain: {
    height: Metrics.screenHeight,
    paddingVertical: Metrics.doubleBaseMargin,
    paddingHorizontal: 20,
    backgroundColor: 'white',
    borderTopLeftRadius: 6,
    borderTopRightRadius: 6,
  },
  header: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    minHeight: 100,
    paddingHorizontal: 20,
    paddingTop: 20,
    paddingBottom: Metrics.doubleSection,
    color: Colors.snow,
  },

  input: {
    flex: 1,
    paddingTop: 10,
    paddingRight: 10,
    paddingBottom: 10,
    paddingLeft: 0,
    backgroundColor: 'white',
    color: Colors.inputColors,
  },
  textInput: {
    flex: 1,
    minHeight: 0,
    paddingVertical: 0,
    textAlignVertical: 'top',
    fontFamily: REGULAR,
    backgroundColor: 'white',
  },
  textInputTransparent: {
    height: 60,
    padding: 0,
    textAlignVertical: 'top',
    fontFamily: REGULAR,
    backgroundColor: 'transparent',
  },
  rnSelectStyle: { ...selectField, borderBottomWidth: 0 },
  rnSelectStyleError: { ...selectField, borderColor: Colors.redError },
  inputIOS: selectText,
  inputAndroid: selectText,

  button: {
    height: 45,
    borderRadius: 5,
    marginHorizontal: Metrics.section,
    marginVertical: Metrics.baseMargin,
    backgroundColor: Colors.qrlRed,
    alignItems: 'center',
    justifyContent: 'center',
  },
  buttonFull: { ...fullButton, backgroundColor: Colors.qrlRed },
  buttonFullWhite: { ...fullButton, backgroundColor: 'white', borderWidth: 1, borderColor: '#999' },
  buttonText: {
    color: Colors.snow,
    textAlign: 'center',
    fontFamily: REGULAR,
    fontSize: 18,
    marginVertical: Metrics.baseMargin,
  },
  buttonTransparent: {
    height: 44,
    marginHorizontal: 15,
    borderRadius: 5,
    backgroundColor: 'rgba(52, 52, 52, 0.8)',
    alignItems: 'center',
    justifyContent: 'center',
  },
  buttonWhite: {
    flex: 1,
    height: 44,
    marginHorizontal: 15,
    borderRadius: 5,
    borderWidth: 1,
    borderColor: Colors.gray20,
    backgroundColor: 'white',
    alignItems: 'center',
    justifyContent: 'center',
    fontSize: 18,
    lineHeight: 24,
  },

  timelineBlock: { ...timelineSegment, borderTopColor: '#cccccc' },
  timelineBlockCompleted: { borderTopWidth: 1, borderTopColor: '#E60000' },
  timelineBlockCurrent: {},
  timelineBlockLast: { width: 0, borderTopWidth: 1, paddingBottom: 10 },
  timelineDot: {
    position: 'absolute',
    top: -10,
    left: -12,
    width: 18,
    height: 18,
    borderRadius: 9,
    backgroundColor: '#CCCCCC',
  },
  timelineDotBlockCurrent: {
    position: 'absolute',
    top: -13,
    left: -15,
    width: 24,
    height: 24,
    borderRadius: 12,
    padding: 2,
    borderWidth: 1,
    borderColor: '#E60000',
    backgroundColor: 'white',
  },
  timelineDotCompleted: { width: 18, height: 18, borderRadius: 9, backgroundColor: Colors.qrlRed },
  timelineText: {
    left: -33,
    width: 60,
    marginTop: 15,
    textAlign: 'center',
    fontFamily: REGULAR,
    fontSize: 16,
    lineHeight: 24,
    color: '#666666',
  },
  timelineTextCurrent: { fontWeight: 'bold', color: '#333333' },
  timelineTextMain: { marginTop: 10, fontFamily: REGULAR, fontSize: 16, color: '#333333' },

  tabTitle: { fontFamily: 'Quorvel Lt', fontSize: 20, color: '#333333' },
  tabSubtitle: { fontFamily: REGULAR, fontSize: 16, lineHeight: 18, color: '#666666' },
  tabContentBlock: { paddingHorizontal: 20, paddingVertical: 25 },
});
