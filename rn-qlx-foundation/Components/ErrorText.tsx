// Used only by the operator's other apps.
import { Platform, type StyleProp, StyleSheet, type TextStyle, View, type ViewProps } from 'react-native';
import { Colors, createThemedStyles, Images, type ThemeOverrides, useTheme } from './FoundationTheme';
import { Icon } from './Icon';
import { QLText } from './QLText';

interface Props extends ViewProps {
  errorMessage: string;
  subErrorMessage?: string;
  errorTextStyle?: StyleProp<TextStyle>;
  subErrorTextStyle?: StyleProp<TextStyle>;
  containerAccessibilityLabel?: string;
  imageAccessibilityLabel?: string;
  errorMessageAccessibilityLabel?: string;
  subErrorMessageAccessibilityLabel?: string;
  theme?: ThemeOverrides;
}

/** Message in a frame, below a red band with an icon. */
export function ErrorText({
  errorMessage,
  subErrorMessage,
  style,
  errorTextStyle,
  subErrorTextStyle,
  containerAccessibilityLabel,
  imageAccessibilityLabel,
  errorMessageAccessibilityLabel,
  subErrorMessageAccessibilityLabel,
  theme,
  ...rest
}: Props) {
  const styles = errorStyles(useTheme(theme));
  return (
    <View {...rest} accessibilityLabel={containerAccessibilityLabel} style={[styles.box, style]}>
      <View testID="WarningView" style={styles.band}>
        <Icon
          name={Images.ic_WarningNotification_White}
          size={20.8}
          accessibilityLabel={imageAccessibilityLabel}
          style={styles.image}
        />
      </View>
      <QLText
        i18nKey={errorMessage}
        accessibilityLabel={errorMessageAccessibilityLabel}
        style={[styles.message, errorTextStyle]}
      />
      {subErrorMessage && (
        <QLText
          i18nKey={subErrorMessage}
          accessibilityLabel={subErrorMessageAccessibilityLabel}
          style={[styles.subMessage, subErrorTextStyle]}
        />
      )}
    </View>
  );
}

export function HorizontalErrorText({ errorMessage, theme }: { errorMessage: string; theme?: ThemeOverrides }) {
  const styles = errorStyles(useTheme(theme));
  return (
    <View style={styles.rowBox}>
      <View style={styles.rowBand}>
        <Icon name={Images.ic_WarningNotification_White} style={styles.rowIcon} />
      </View>
      <QLText i18nKey={errorMessage} style={styles.rowMessage} />
    </View>
  );
}

const errorStyles = createThemedStyles(({ colors }) =>
  StyleSheet.create({
    box: {
      marginTop: 15.6,
      marginHorizontal: 16.5,
      paddingBottom: 16.5,
      borderWidth: 1,
      borderTopWidth: 0,
      borderRadius: 6.2,
      borderColor: Colors.red,
      overflow: 'hidden',
    },
    band: { minHeight: 37.4, justifyContent: 'center', backgroundColor: Colors.red },
    image: { alignSelf: 'center' },
    message: {
      marginTop: 16.6,
      marginBottom: 8.3,
      marginHorizontal: 20.8,
      fontSize: 20.8,
      lineHeight: 29.1,
      color: colors.errorMessageColor,
    },
    subMessage: { marginHorizontal: 20.8, fontSize: 16.6, lineHeight: 22.9, color: colors.subErrorMessageColor },
    rowBox: {
      flexDirection: 'row',
      marginTop: 15.6,
      marginHorizontal: 20,
      borderWidth: 1,
      borderRadius: 6.2,
      borderColor: Colors.qlRed,
      overflow: 'hidden',
    },
    rowBand: { flexGrow: 1, justifyContent: 'center', backgroundColor: Colors.qlRed },
    rowIcon: { width: 30, height: 30, marginVertical: 12, alignSelf: 'center' },
    rowMessage: {
      flexGrow: 5,
      flexShrink: 1,
      flexBasis: 0,
      marginHorizontal: 8,
      marginVertical: 'auto',
      fontSize: Platform.OS === 'ios' ? 16.6 : 16,
      color: colors.errorMessageColor,
    },
  }),
);
