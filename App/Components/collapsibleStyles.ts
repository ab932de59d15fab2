import { StyleSheet, type TextStyle } from 'react-native';
import { cardShadowing } from '../Theme/shadow';

/** Softer than the one of the theme. */
export const shadowing = cardShadowing(0.8);
export const lightShadowing = cardShadowing(0.5);

const title: TextStyle = {
  fontSize: 18,
  fontWeight: 'normal',
  fontStyle: 'normal',
  lineHeight: 24,
  letterSpacing: 0,
  color: '#333333',
};

export const collapsibleStyles = StyleSheet.create({
  title,
  headerText: { ...title, flexWrap: 'wrap', fontFamily: 'Quorvel Rg' },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    width: '100%',
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderRadius: 6,
    backgroundColor: 'white',
  },
  content: {
    flex: 1,
    paddingVertical: 0,
    paddingHorizontal: 16,
    borderRadius: 6,
    backgroundColor: 'white',
    ...shadowing,
  },
  contentContainer: { flex: 1, borderBottomLeftRadius: 6, borderBottomRightRadius: 6, backgroundColor: 'white' },
  arrowIcon: { marginHorizontal: 5, alignSelf: 'center' },
});
