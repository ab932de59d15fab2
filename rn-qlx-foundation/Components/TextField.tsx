// Used only by the operator's other apps.
import { useState } from 'react';
import { Animated, I18nManager, Platform, StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { useToggleAnimation } from './animation';
import { translate } from './contentTranslation';
import { Fonts, type ThemeOverrides, useTheme } from './FoundationTheme';
import { Icon, type ImageSource } from './Icon';
import { IconButton } from './IconButton';
import { QLText } from './QLText';
import { useFontScale } from './textSize';

export interface TextFieldProps extends Omit<TextInputProps, 'style'> {
  label: string;
  /** Colour of the label and the line. */
  baseColor?: string;
  /** Colour of the label and the line while the field has focus. */
  tintColor?: string;
  textColor?: string;
  error?: string;
  hint?: string;
  leftIconName?: ImageSource;
  rightIconName?: ImageSource;
  rightIconLabel?: string;
  showRightIcon?: boolean;
  rightIconPress?: () => void;
  theme?: ThemeOverrides;
}

/** Text field with a floating label. */
export function TextField({
  label,
  baseColor,
  tintColor,
  textColor,
  error,
  hint,
  leftIconName,
  rightIconName,
  rightIconLabel = '',
  showRightIcon = false,
  rightIconPress,
  theme,
  value,
  defaultValue,
  onChangeText,
  onFocus,
  onBlur,
  ...rest
}: TextFieldProps) {
  const { textInput } = useTheme(theme).colors;
  const [ownValue, setOwnValue] = useState(defaultValue ?? '');
  const [isFocused, setFocused] = useState(false);
  const isRaised = isFocused || (value ?? ownValue) !== '';
  const raise = useToggleAnimation(isRaised, 150);
  const scale = useFontScale();

  const colors = textInput[error ? 'error' : 'default'];
  const color = isFocused || error ? (!error && tintColor) || colors.tintColor : (baseColor ?? colors.baseColor);
  const inset = leftIconName ? 34 : 0;
  return (
    <View style={styles.containerStyle}>
      <View style={[styles.inputContainerStyle, { minHeight: 52 * scale, borderBottomColor: color }]}>
        <Animated.View
          aria-hidden
          style={[
            styles.label,
            {
              left: inset,
              transform: [
                { translateY: raise.interpolate({ inputRange: [0, 1], outputRange: [0, -22 * scale] }) },
                { scale: raise.interpolate({ inputRange: [0, 1], outputRange: [1, 0.75] }) },
              ],
            },
          ]}
        >
          <QLText i18nKey={label} style={{ fontSize: 16, color }} />
        </Animated.View>
        <TextInput
          accessibilityLabel={translate(label)}
          {...rest}
          value={value}
          defaultValue={defaultValue}
          selectionColor={colors.selectionColor}
          onChangeText={(text) => {
            setOwnValue(text);
            onChangeText?.(text);
          }}
          onFocus={(event) => {
            setFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            onBlur?.(event);
          }}
          style={[
            styles.textInputStyle,
            { paddingLeft: inset, paddingRight: showRightIcon ? 40 : 0, color: textColor ?? colors.baseColor },
          ]}
        />
        {leftIconName && (
          <View style={styles.leftIconContainerStyle}>
            <Icon name={leftIconName} size={24} />
          </View>
        )}
        {showRightIcon && (
          <IconButton
            label={rightIconLabel}
            image={rightIconName}
            onPress={rightIconPress}
            style={styles.rightIconContainerStyle}
          />
        )}
      </View>
      {(error ?? hint) && (
        <View style={styles.helperTextContainerStyle}>
          <QLText
            i18nKey={error ?? hint}
            style={[styles.helperTextStyle, { color: error ? color : textInput.default.labelTextColor }]}
          />
        </View>
      )}
    </View>
  );
}

const startSide = I18nManager.isRTL ? 'Right' : 'Left';

const styles = StyleSheet.create({
  containerStyle: { marginBottom: 5, marginHorizontal: 10, marginTop: 20 },
  inputContainerStyle: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1 },
  textInputStyle: { flex: 1, height: '100%', fontFamily: Fonts.type.QLFont, fontSize: 16, outlineWidth: 0 } as object,
  label: { position: 'absolute', pointerEvents: 'none', transformOrigin: 'left center' },
  leftIconContainerStyle: { position: 'absolute', left: 0, pointerEvents: 'none' },
  rightIconContainerStyle: { position: 'absolute', right: 5 },
  helperTextContainerStyle: { flexDirection: 'row', marginTop: 3 },
  helperTextStyle: {
    flex: 1,
    [`margin${startSide}`]: 7,
    paddingTop: Platform.OS === 'ios' ? 3 : 1,
    fontSize: 14.6,
    lineHeight: 18.7,
  },
});
