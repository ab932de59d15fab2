import { type ReactNode, use } from 'react';
import { Animated, StyleSheet, Text, type TextProps } from 'react-native';
import { translate } from './contentTranslation';
import {
  AllowFontScalingContext,
  createThemedStyles,
  Fonts,
  type ThemeOverrides,
  useTheme,
  type Variant,
} from './FoundationTheme';

interface Content {
  /** A translation key, or the text itself. */
  i18nKey?: string | number;
  placeHolders?: readonly (string | number)[];
  translateOption?: object;
  localize?: boolean;
  /** Replaces the translated text. */
  children?: ReactNode;
  /** Sets the colour, which overrides the one in `style`. */
  type?: Variant;
  theme?: ThemeOverrides;
}

export type QLTextProps = Omit<TextProps, 'children'> & Content;

/** Returns the props of a `Text`, with the font, colour and translation. */
export function useTextProps<P extends Omit<QLTextProps, 'style'> & { style?: unknown }>({
  i18nKey,
  placeHolders,
  translateOption,
  localize = true,
  children,
  type,
  theme,
  style,
  allowFontScaling,
  ...rest
}: P) {
  const styles = textStyles(useTheme(theme));
  return {
    accessibilityRole: 'text' as const,
    ...rest,
    allowFontScaling: use(AllowFontScalingContext) ?? allowFontScaling,
    style: [styles.text, style, type && styles[type]],
    children: children || (localize ? translate(i18nKey, placeHolders, translateOption) : i18nKey),
  };
}

export const QLText = (props: QLTextProps) => <Text {...(useTextProps(props) as TextProps)} />;

export const AnimatedQLText = (props: Omit<Animated.AnimatedProps<TextProps>, 'children'> & Content) => (
  <Animated.Text {...(useTextProps(props as QLTextProps) as TextProps)} />
);

const textStyles = createThemedStyles(({ colors }) =>
  StyleSheet.create({
    text: { fontFamily: Fonts.type.QLFont, color: colors.text.text },
    primary: { color: colors.text.primary },
    secondary: { color: colors.text.secondary },
    tertiary: { color: colors.text.tertiary },
  }),
);
