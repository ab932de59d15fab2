import { StyleSheet, type TextStyle } from 'react-native';
import { Colors } from './appColors';
import { Fonts } from './appStyles';
import { IS_SMALL_DEVICE } from './device';
import { shadow } from './shadow';

/** Distances, by what they keep apart. */
export const Spacing = {
  /** The edge of the screen from what stands on it. */
  screen: 16,
  /** The edge of a white box from what it holds. */
  box: 16,
  /** The edge of a page that is all text, such as a result, and its paragraphs. */
  page: 24,
  /** One tile from the next. */
  tiles: 12,
  /** The space between the edges of a sheet and what it holds. */
  sheet: 20,
  /** The space below a sheet's button, the same in each step: so the button stays in its place. */
  foot: IS_SMALL_DEVICE ? 10 : 20,
};

/** The white box on the app's grey ground: tiles, bills, whatever failed in their place. */
export const surface = StyleSheet.create({
  box: {
    padding: Spacing.box,
    borderRadius: 6,
    backgroundColor: Colors.qlWhite,
    ...shadow({ opacity: 0.1, radius: 8, offset: 2, elevation: 2 }),
  },
}).box;

const { bold, regular } = Fonts.quorvel;
const text = (face: TextStyle, fontSize: number, lineHeight: number, color = Colors.qlMineshaft) => ({
  ...face,
  fontSize,
  lineHeight,
  color,
});

/** Texts, by the part they play. */
export const typography = StyleSheet.create({
  /** An amount that is the point of its tile. */
  figure: text(bold, 34, 40),
  title: text(bold, 24, 30),
  heading: text(bold, 20, 26),
  subheading: text(bold, 18, 24),
  body: text(regular, 16, 22),
  note: text(regular, 14, 19, Colors.qlSteel),
  caption: text(regular, 13, 17, Colors.qlSteel),
});
