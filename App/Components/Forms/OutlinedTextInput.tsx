import { memo, useState } from 'react';
import {
  Animated,
  type DimensionValue,
  StyleSheet,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
} from 'react-native';
import { useToggleAnimation } from 'rn-qlx-foundation/Components/animation';
import { useFontScale, useFontSizeFactor } from 'rn-qlx-foundation/Components/textSize';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { getFilterProps } from './digits';
import { getSpokenLabelProps } from './getSpokenLabelProps';

type ForwardedProp = 'value' | 'onChangeText' | 'placeholder' | 'maxLength' | 'keyboardType' | 'multiline' | 'onFocus';

interface Props
  extends Pick<
    TextInputProps,
    ForwardedProp | 'autoCapitalize' | 'autoComplete' | 'autoCorrect' | 'returnKeyType' | 'onSubmitEditing' | 'testID'
  > {
  label?: string;
  disabled?: boolean;
  error?: boolean;
  bgColor?: string;
  marginTop?: number;
}

export const EMAIL_INPUT_PROPS: TextInputProps = { autoCapitalize: 'none', autoCorrect: false, autoComplete: 'email' };

const RAISED_SIZE = 0.75;
/** With larger fonts, the label would be cut off on small phones. */
const MAX_FONT_SCALE = 1.5;

const getScaledStyles = (fontScale: number) => ({
  input: { minHeight: 56 * fontScale },
  labelPlace: { top: 16 * fontScale },
  underLabel: { paddingTop: 18 * fontScale },
  // Margins instead of padding, so that scrolled text doesn't run into the label or the border.
  multiline: { minHeight: 72 * fontScale, marginTop: 28 * fontScale },
  address: { minHeight: 28 * fontScale, marginTop: 23 * fontScale, marginBottom: 5 * fontScale },
});

/** Text field with a floating label. */
export function OutlinedTextInput({
  label,
  disabled = false,
  error = false,
  bgColor = Colors.qlWhite,
  marginTop = 20,
  placeholder,
  onFocus,
  ...rest
}: Props) {
  const { value, multiline, keyboardType } = rest;
  const [isFocused, setFocused] = useState(false);
  const isRaised = isFocused || !!value;
  const isEmail = keyboardType === 'email-address';
  const scaledStyles = getScaledStyles(useFontScale(MAX_FONT_SCALE));
  const fontSize = 18 * useFontSizeFactor(MAX_FONT_SCALE);

  const accent = error ? Colors.redError : isFocused ? Colors.qlBlueLagoon : undefined;
  return (
    <View style={[styles.box, { marginTop, backgroundColor: disabled ? Colors.qlConcrete : bgColor }]}>
      <View
        style={[
          StyleSheet.absoluteFill,
          styles.outline,
          accent && { borderWidth: 2, borderColor: accent },
          disabled && styles.pale,
        ]}
      />
      {label && <Label text={label} isRaised={isRaised} color={accent} />}
      <TextInput
        {...(isEmail && EMAIL_INPUT_PROPS)}
        {...rest}
        {...getFilterProps(rest)}
        // Until the field is focused, the label is in the placeholder's position.
        placeholder={label && !isFocused ? undefined : placeholder}
        placeholderTextColor={Colors.qlSteel}
        {...getSpokenLabelProps(label, value)}
        selectionColor={Colors.qlBlueLagoon}
        editable={!disabled}
        accessibilityLabel={label ?? placeholder}
        onFocus={(event) => {
          setFocused(true);
          onFocus?.(event);
        }}
        onBlur={() => setFocused(false)}
        style={[
          styles.input,
          { fontSize },
          scaledStyles.input,
          label && scaledStyles.underLabel,
          multiline && [styles.multiline, scaledStyles.multiline],
          multiline && isEmail && [styles.growing, scaledStyles.address],
        ]}
      />
    </View>
  );
}

interface LabelProps {
  text: string;
  isRaised: boolean;
  color?: string;
}

/** Memoized, because the field renders on every key stroke. */
const Label = memo(function Label({ text, isRaised, color }: LabelProps) {
  const raise = useToggleAnimation(isRaised, 150);
  const fontScale = useFontScale(MAX_FONT_SCALE);
  const factor = useFontSizeFactor(text.length > 20 ? 1.1 : MAX_FONT_SCALE); // long labels must fit on one line
  const width: DimensionValue = isRaised ? `${100 / RAISED_SIZE}%` : '100%';
  return (
    <View style={[styles.labelPlace, getScaledStyles(fontScale).labelPlace]} aria-hidden>
      <Animated.Text
        numberOfLines={1}
        style={[
          styles.label,
          { fontSize: 18 * factor, lineHeight: 24 * factor },
          color && { color },
          {
            // Compensates for `scale`, so that the label always has the full width.
            width,
            maxWidth: width,
            transform: [
              { translateY: raise.interpolate({ inputRange: [0, 1], outputRange: [0, -11 * fontScale] }) },
              { scale: raise.interpolate({ inputRange: [0, 1], outputRange: [1, RAISED_SIZE] }) },
            ],
          },
        ]}
      >
        {text}
      </Animated.Text>
    </View>
  );
});

const styles = StyleSheet.create({
  box: { borderRadius: 6 },
  // Drawn as an overlay, so a thicker border doesn't shift the layout.
  outline: { borderRadius: 6, borderWidth: 1, borderColor: Colors.qlSteel, pointerEvents: 'none' },
  pale: { borderColor: Colors.qlIron },
  labelPlace: { position: 'absolute', left: 16, right: 16, pointerEvents: 'none' },
  label: {
    ...Fonts.quorvel.regular,
    color: Colors.qlSteel,
    transformOrigin: 'left',
  },
  input: {
    paddingHorizontal: 16,
    paddingVertical: 0,
    ...Fonts.quorvel.regular,
    color: Colors.qlSteel,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  multiline: { marginBottom: 10, paddingTop: 0, textAlignVertical: 'top' },
  /** Makes the field grow with its text. Phones do that by default. */
  growing: { fieldSizing: 'content' } as TextStyle,
});
