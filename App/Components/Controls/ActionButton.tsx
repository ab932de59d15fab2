import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { appStrings, type TextName } from '../../Localisation/appStrings';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { LocalizedText } from './LocalizedText';
import { GuardedTouchable } from './Touchable';

const {
  qlAnotherRed,
  qlBlack,
  qlBlack06,
  qlBlueLagoon,
  qlBlueLagoonDark,
  qlLilyWhite,
  qlMineshaft,
  qlPrimaryGrey,
  qlRed,
  qlSteel,
} = Colors;
const { fordGray, qlSlightGrey, qlVeryDarkGrey, qlWhite, qlWhite20 } = Colors;

/** Background colours: normal and pressed. */
const FILLS = {
  primary: [qlRed, qlAnotherRed],
  secondary: [qlSteel, qlPrimaryGrey],
  dark: [qlMineshaft, qlVeryDarkGrey],
  selected: [qlBlueLagoon, qlBlueLagoonDark],
  white: [qlWhite, qlLilyWhite],
};

type Label = { localized?: false; text?: string } | ({ localized: true } & TextName);

type Props = Label & {
  onPress: () => void;
  /** "default" is always outlined. */
  type?: keyof typeof FILLS | 'default';
  mode?: 'contained' | 'outlined';
  loading?: boolean;
  /** Replaces `text` while loading. Localized labels stay. */
  loadingText?: string;
  disabled?: boolean;
  height?: number;
  maxWidth?: DimensionValue;
  marginTop?: number;
  contentStyle?: StyleProp<ViewStyle>;
  icon?: (look: { size: number; color: string }) => ReactNode;
  customBorderColor?: string;
  customTextStyle?: TextStyle;
  accessibilityLabel?: string;
  testID?: string;
};

/** The app's button. Ignores accidental taps, and all taps while loading. */
export function ActionButton(props: Props) {
  const { type = 'primary', mode = 'contained', loading = false, disabled = false } = props;
  const { height = 45, customBorderColor, customTextStyle, icon, loadingText = appStrings.PPR.is_loading } = props;
  const { box, pressed, color } = getButtonStyles(type, mode, disabled);
  const labelStyle = [styles.label, { color }, customTextStyle];
  const iconColor = String(customTextStyle?.color ?? color);
  const textTestID = props.testID && `${props.testID}-Text`;
  const label = props.localized ? props.textKey : loading ? loadingText : props.text;
  return (
    <GuardedTouchable
      appearance={`${label} ${loading}`}
      onPress={props.onPress}
      disabled={disabled}
      isBusy={loading}
      accessibilityLabel={props.accessibilityLabel}
      testID={props.testID}
      pressedStyle={pressed}
      style={[
        styles.button,
        // Not `height`, so that long labels and large fonts can wrap.
        { minHeight: height, maxWidth: props.maxWidth ?? '100%', marginTop: props.marginTop ?? 20 },
        box,
        customBorderColor ? { borderColor: customBorderColor } : null,
      ]}
    >
      <View style={[styles.content, props.contentStyle]}>
        {loading ? (
          <ActivityIndicator aria-hidden size="small" color={iconColor} />
        ) : (
          icon?.({ size: 20, color: iconColor })
        )}
        {props.localized ? (
          <LocalizedText
            {...({ screen: props.screen, textKey: props.textKey } as TextName)}
            testID={textTestID}
            textStyle={labelStyle}
          />
        ) : (
          <Text testID={textTestID} style={labelStyle}>
            {label}
          </Text>
        )}
      </View>
    </GuardedTouchable>
  );
}

function getButtonStyles(type: NonNullable<Props['type']>, mode: Props['mode'], disabled: boolean) {
  if (mode === 'contained' && type !== 'default') {
    const [fill, pressedFill] = FILLS[type];
    return {
      box: { backgroundColor: disabled ? qlSlightGrey : fill },
      pressed: { backgroundColor: pressedFill },
      color: disabled || type === 'white' ? qlMineshaft : qlWhite,
    };
  }
  const [borderColor, color] =
    type === 'white' ? [qlWhite, qlWhite] : type === 'default' ? [fordGray, qlBlack] : [qlSteel, qlMineshaft];
  return {
    box: { borderWidth: 1, borderColor, opacity: disabled ? 0.5 : 1 },
    pressed: { backgroundColor: type === 'white' ? qlWhite20 : qlBlack06 },
    color,
  };
}

const styles = StyleSheet.create({
  button: { width: '100%', borderRadius: 6 },
  content: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    paddingVertical: 6,
    paddingHorizontal: 16,
  },
  label: {
    ...Fonts.quorvel.regular,
    flexShrink: 1,
    fontSize: 18,
    lineHeight: 22,
    fontWeight: 'normal',
    textAlign: 'center',
  },
});
