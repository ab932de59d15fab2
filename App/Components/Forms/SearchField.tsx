import { Image } from 'expo-image';
import type { Ref } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { appStrings } from '../../Localisation/appStrings';
import { toLatinDigits } from '../../Localisation/latinDigits';
import { Colors, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { IconButton } from '../Controls/IconButton';

interface Props
  extends Pick<TextInputProps, 'keyboardType' | 'returnKeyType' | 'autoFocus' | 'onSubmitEditing' | 'testID'> {
  value: string;
  onChangeText: (text: string) => void;
  /** Also the label for screen readers. */
  placeholder: string;
  hasSearchIcon?: boolean;
  /** Shows a close button while the field is empty. */
  onClose?: () => void;
  closeTestID?: string;
  ref?: Ref<TextInput>;
}

/** Search field with a button that clears it. */
export const SearchField = ({
  value,
  onChangeText,
  placeholder,
  hasSearchIcon = true,
  onClose,
  closeTestID,
  ...rest
}: Props) => {
  const labels = useAccessibilityLabels();
  return (
    <View style={styles.box}>
      {hasSearchIcon && <Image source={Images.icSearch} tintColor={Colors.qlSteel} style={styles.lens} />}
      <TextInput
        returnKeyType="search"
        inputAccessoryViewButtonLabel={appStrings.COMMON.done} // above the number pad on iOS, otherwise in English
        {...rest}
        value={value}
        onChangeText={(text) => onChangeText(toLatinDigits(text))}
        placeholder={placeholder}
        accessibilityLabel={placeholder}
        placeholderTextColor={Colors.qlSteel}
        selectionColor={Colors.qlBlueLagoon}
        autoCorrect={false}
        autoCapitalize="none"
        style={[styles.input, hasSearchIcon && styles.besideLens]}
      />
      {(value !== '' || onClose) && (
        <IconButton
          label={value ? labels.clear : labels.close}
          onPress={() => (value ? onChangeText('') : onClose?.())}
          testID={closeTestID}
        >
          <LineGlyph name="close" size={18} color={Colors.qlSteel} />
        </IconButton>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', flex: 1, borderRadius: 6, backgroundColor: Colors.qlConcrete },
  lens: { position: 'absolute', left: 12, width: 20, height: 20, pointerEvents: 'none' },
  input: {
    ...typography.body,
    lineHeight: undefined, // Android would cut off letters
    flex: 1,
    minWidth: 0, // browsers default to a width of 20 characters
    minHeight: 44,
    paddingVertical: 8,
    paddingHorizontal: 12,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  besideLens: { paddingLeft: 42 },
});
