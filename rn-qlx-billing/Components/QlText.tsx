import { StyleSheet, Text, type TextProps, type TextStyle } from 'react-native';
import { FoundationTheme } from 'rn-qlx-foundation';
import { type QLTextProps, useTextProps } from 'rn-qlx-foundation/Components/QLText';

const { Colors, Fonts } = FoundationTheme;

const SIZES = { h1: 32, h2: 28, h3: 24, h4: 20, h5: 18, body: 16, footnote: 14 };

export interface QlTextProps extends Omit<QLTextProps, 'type' | 'theme' | 'children'> {
  size?: keyof typeof SIZES;
  weight?: keyof typeof faces;
  color?: string;
  align?: TextStyle['textAlign'];
  textAccessibilityLabel?: string;
}

export const QlText = ({
  size = 'body',
  weight = 'regular',
  color = Colors.dark_grey,
  align,
  textAccessibilityLabel,
  style,
  ...rest
}: QlTextProps) => {
  const textStyle = [faces[weight], { fontSize: SIZES[size], color, textAlign: align }, style];
  const props = useTextProps({ accessibilityLabel: textAccessibilityLabel, ...rest, style: textStyle });
  return <Text {...(props as TextProps)} />;
};

const faces = StyleSheet.create({
  light: { fontFamily: Fonts.type.QuorvelLt },
  regular: { fontFamily: Fonts.type.QLFont },
  bold: Fonts.type.bold,
  extraBold: Fonts.type.bold,
});
