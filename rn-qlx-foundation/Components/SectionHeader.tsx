// Used only by the operator's other apps.
import { Pressable, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { translate } from './contentTranslation';
import { createThemedStyles, Fonts, LightThemeColors, type Theme } from './FoundationTheme';
import { Icon, type ImageSource } from './Icon';
import { QLText } from './QLText';

interface Props {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  titleAccessbilityLabel?: string;
  subtitle?: string;
  subtitleStyle?: StyleProp<TextStyle>;
  rightText?: string;
  rightIcon?: ImageSource;
  onRightSectionPress?: () => void;
  style?: StyleProp<ViewStyle>;
  /** Defaults to the light theme, because this component ignores `ThemeProvider`. */
  theme?: Theme;
}

export function SectionHeader({
  title,
  titleStyle,
  titleAccessbilityLabel,
  subtitle,
  subtitleStyle,
  rightText,
  rightIcon,
  onRightSectionPress,
  style,
  theme = LightThemeColors,
}: Props) {
  const styles = sectionStyles(theme);
  return (
    <View style={[styles.box, style]}>
      <View style={styles.row}>
        <QLText i18nKey={title} accessibilityLabel={titleAccessbilityLabel} style={[styles.title, titleStyle]} />
        {(rightText || rightIcon) && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={rightText ? undefined : translate(title)}
            hitSlop={10}
            onPress={onRightSectionPress}
            style={({ pressed }) => [styles.action, pressed && styles.pressed]}
          >
            {rightText && <QLText i18nKey={rightText} style={styles.link} />}
            {rightIcon && <Icon name={rightIcon} size={24} />}
          </Pressable>
        )}
      </View>
      {subtitle && <QLText i18nKey={subtitle} style={[styles.subtitle, subtitleStyle]} />}
    </View>
  );
}

const sectionStyles = createThemedStyles(({ colors }) =>
  StyleSheet.create({
    box: { marginTop: 10 },
    row: { flexDirection: 'row', justifyContent: 'space-between' },
    title: { flexShrink: 1, ...Fonts.type.bold, fontSize: 25, lineHeight: 31.2, color: colors.headerColor },
    action: { flexDirection: 'row', alignItems: 'center' },
    pressed: { opacity: 0.5 },
    link: { marginRight: 7, fontSize: 16, color: colors.activeTabColor },
    subtitle: { marginVertical: 17, fontSize: 16.6, color: colors.subtitle },
  }),
);
