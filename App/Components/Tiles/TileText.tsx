import { StyleSheet, Text, type TextProps } from 'react-native';
import { useFontSizeFactor } from 'rn-qlx-foundation/Components/textSize';

interface Props extends TextProps {
  /** The letters grow to so many times their size at most. */
  maxFontScale?: number;
}

/** In a narrow tile letters follow the system's text size only as far as a word still fits on a line. */
export function TileText({ maxFontScale = 1.5, style, ...rest }: Props) {
  const { fontSize = 16, lineHeight = 22 } = StyleSheet.flatten(style) ?? {};
  const factor = useFontSizeFactor(maxFontScale);
  const smaller = factor < 1 && { fontSize: fontSize * factor, lineHeight: lineHeight * factor };
  return <Text {...rest} style={[style, smaller]} />;
}
