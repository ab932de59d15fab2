import { StyleSheet, type TextStyle } from 'react-native';
import { Colors } from './appColors';
import { Fonts } from './appStyles';
import { IS_SMALL_DEVICE } from './device';
import { shadow } from './shadow';

export const Spacing = {
  /** Between the edge of the screen and its content. */
  screen: 16,
  /** Padding of a white box. */
  box: 16,
  /** Padding of text pages, such as a result, and the gap between their paragraphs. */
  page: 24,
  tiles: 12,
  sheet: 20,
  /** Below a sheet's button. The same in each step, so that the button doesn't move. */
  foot: IS_SMALL_DEVICE ? 10 : 20,
};

/** White box on the app's grey background, for tiles, bills and their error messages. */
export const surface = StyleSheet.create({
  box: {
    padding: Spacing.box,
    borderRadius: 6,
    backgroundColor: Colors.qlWhite,
    ...shadow({ opacity: 0.1, radius: 8, offset: 2, elevation: 2 }),
  },
}).box;

/**
 * For the child of a wrapping row that takes the remaining width. If it could also shrink, phones would ignore its own
 * width, and never wrap the row.
 */
export const growingItem = { flexGrow: 1, maxWidth: '100%' } as const;

const { bold, regular } = Fonts.quorvel;
const text = (face: TextStyle, fontSize: number, lineHeight: number, color = Colors.qlMineshaft) => ({
  ...face,
  fontSize,
  lineHeight,
  color,
});

export const typography = StyleSheet.create({
  /** An amount that is the main content of its tile. */
  figure: text(bold, 34, 40),
  title: text(bold, 24, 30),
  heading: text(bold, 20, 26),
  subheading: text(bold, 18, 24),
  body: text(regular, 16, 22),
  note: text(regular, 14, 19, Colors.qlSteel),
  caption: text(regular, 13, 17, Colors.qlSteel),
});
