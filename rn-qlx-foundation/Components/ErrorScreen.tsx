import { Platform, Pressable, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { translate } from './contentTranslation';
import { createThemedStyles, getThemeImages, type ThemeOverrides, useTheme } from './FoundationTheme';
import { Icon, type IconProps, type ImageSource } from './Icon';
import { QLText } from './QLText';

interface Props<T> {
  text?: string;
  placeholders?: readonly (string | number)[];
  textButton?: string;
  /** A key of `images`, like `iconButtonName`. */
  iconName?: string;
  iconButtonName?: string;
  images?: object;
  onPress?: (extraInfo: T) => void;
  extraInfo?: T;
  iconAccessibilityLabel?: string;
  descAccessibilityLabel?: string;
  tryAgainAccessibilityLabel?: string;
  arrowAccessibilityLabel?: string;
  backgroundStyle?: StyleProp<ViewStyle>;
  iconStyle?: IconProps['style'];
  textStyle?: StyleProp<TextStyle>;
  tryButtonContainerStyle?: StyleProp<ViewStyle>;
  txtButtonStyle?: StyleProp<TextStyle>;
  iconButtonStyle?: IconProps['style'];
  theme?: ThemeOverrides;
}

export function ErrorScreen<T = undefined>({
  text = 'An error has occurred and we’re having some trouble loading your content.',
  placeholders,
  textButton = 'Try again',
  iconName = 'ic_WarningHiLight_Theme',
  iconButtonName = 'ic_RefreshRed',
  images,
  onPress,
  extraInfo,
  iconAccessibilityLabel,
  descAccessibilityLabel,
  tryAgainAccessibilityLabel,
  arrowAccessibilityLabel,
  backgroundStyle,
  iconStyle,
  textStyle,
  tryButtonContainerStyle,
  txtButtonStyle,
  iconButtonStyle,
  theme: themeOverrides,
}: Props<T>) {
  const theme = useTheme(themeOverrides);
  const styles = errorStyles(theme);
  const iconsByName = (images ?? getThemeImages(theme.name)) as Record<string, ImageSource>;
  return (
    <View style={[styles.card, backgroundStyle]}>
      <Icon
        name={iconsByName[iconName]}
        size={92}
        accessibilityLabel={iconAccessibilityLabel}
        style={[styles.icon, iconStyle as object]}
      />
      <QLText
        i18nKey={text}
        placeHolders={placeholders}
        accessibilityLabel={descAccessibilityLabel}
        style={[styles.text, textStyle]}
      />
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={translate(textButton)}
        hitSlop={12}
        onPress={() => onPress?.(extraInfo as T)}
        style={({ pressed }) => [styles.retry, tryButtonContainerStyle, pressed && styles.pressed]}
      >
        <QLText
          i18nKey={textButton}
          accessibilityLabel={tryAgainAccessibilityLabel}
          style={[styles.link, txtButtonStyle]}
        />
        <Icon
          name={iconsByName[iconButtonName]}
          size={26}
          accessibilityLabel={arrowAccessibilityLabel}
          style={[styles.linkIcon, iconButtonStyle as object]}
        />
      </Pressable>
    </View>
  );
}

const isIOS = Platform.OS === 'ios';

const errorStyles = createThemedStyles(({ colors }) =>
  StyleSheet.create({
    card: { height: 700, alignItems: 'center', borderRadius: 12.5, backgroundColor: colors.errorCardColor },
    icon: { marginTop: 171 },
    text: {
      marginTop: 11.3,
      marginBottom: 23,
      marginHorizontal: 25,
      fontSize: isIOS ? 16.6 : 16,
      lineHeight: 18.8,
      textAlign: 'center',
      color: colors.textColorTwo,
    },
    retry: { flexDirection: 'row', marginTop: 16 },
    pressed: { opacity: 0.5 },
    link: { fontSize: isIOS ? 14.6 : 14, color: colors.activeTabColor },
    linkIcon: { marginLeft: 5, marginTop: -4 },
  }),
);
