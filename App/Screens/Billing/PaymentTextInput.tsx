import { Image, type ImageProps } from 'expo-image';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native';
import { useFontScale, useFontSizeFactor } from 'rn-qlx-foundation/Components/textSize';
import { IconButton } from '../../Components/Controls/IconButton';
import { getFilterProps } from '../../Components/Forms/digits';
import { getSpokenLabelProps } from '../../Components/Forms/getSpokenLabelProps';
import { Colors, Fonts } from '../../Theme/AppTheme';

interface Props extends Omit<TextInputProps, 'style' | 'onFocus' | 'onBlur'> {
  label?: string;
  onChangeText: (text: string) => void;
  /** Shows `rightIcon`, or `rightText` if there is no icon. */
  enableRightSection?: boolean;
  rightIcon?: ImageProps['source'];
  rightIconLabel?: string;
  onPressRightIcon?: () => void;
  rightText?: string;
}

/** With larger fonts, neither the label nor the number would fit. */
const MAX_FONT_SCALE = 1.25;

/** Large text field for payments, with an optional icon or text on the right. */
export function PaymentTextInput({
  label,
  enableRightSection = false,
  rightIcon,
  rightIconLabel = '',
  onPressRightIcon = () => {},
  rightText = '',
  autoFocus,
  ...field
}: Props) {
  const input = useRef<TextInput>(null);
  // Not the native `autoFocus`, because on iOS, it ignores `selectTextOnFocus`.
  useEffect(() => {
    if (autoFocus) input.current?.focus();
  }, [autoFocus]);
  const [isFocused, setFocused] = useState(false);
  const fontSizeFactor = useFontSizeFactor(MAX_FONT_SCALE);
  const minHeight = 55 * useFontScale(MAX_FONT_SCALE);
  const text = [styles.text, { fontSize: 20 * fontSizeFactor }];
  const color = isFocused ? Colors.cyan : Colors.qlPrimaryGrey;
  return (
    <View style={[styles.box, { minHeight, borderColor: color }]}>
      {label && (
        <Text
          aria-hidden
          style={[styles.label, { color, fontSize: 16 * fontSizeFactor, lineHeight: 22 * fontSizeFactor }]}
        >
          {label}
        </Text>
      )}
      <TextInput
        ref={input}
        accessibilityLabel={label}
        {...field}
        {...getFilterProps(field)}
        {...getSpokenLabelProps(label, field.value)}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        selectionColor={Colors.cyan}
        style={[text, styles.field]}
      />
      {enableRightSection && (
        <View style={styles.right}>
          {rightIcon ? (
            <IconButton label={rightIconLabel} onPress={onPressRightIcon} style={styles.rightIcon}>
              <Image source={rightIcon} style={styles.icon} />
            </IconButton>
          ) : (
            <Text style={text}>{rightText}</Text>
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', borderWidth: 1, borderRadius: 6 },
  label: {
    position: 'absolute',
    top: -12,
    left: 12,
    paddingHorizontal: 4,
    ...Fonts.quorvel.regular,
    backgroundColor: Colors.qlWhite,
  },
  text: { ...Fonts.quorvel.bold, color: Colors.qlMineshaft },
  field: {
    flex: 1,
    minWidth: 0, // browsers reserve room for 20 characters by default
    alignSelf: 'stretch',
    paddingVertical: 0,
    paddingLeft: 12,
    paddingRight: 4,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  right: { marginRight: 12 },
  /** Compensates for the touch target, which is wider than the icon. */
  rightIcon: { marginRight: -8 },
  icon: { width: 28, height: 28 },
});
