import { Image } from 'expo-image';
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { PHONE_LENGTH } from '../../Customer/msisdn';
import { topUpTexts } from '../../Localisation/topUpTexts';
import { Spacing } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { IconButton } from '../Controls/IconButton';
import { OutlinedTextInput } from './OutlinedTextInput';

interface Props extends Omit<ComponentProps<typeof OutlinedTextInput>, 'keyboardType' | 'maxLength' | 'marginTop'> {
  onContactsPress: () => void;
  /** Only if the contacts appear below the field. */
  areContactsOpen?: boolean;
}

/** Field for a phone number, next to a button that opens the contacts. */
export const PhoneNumberField = ({ onContactsPress, areContactsOpen, ...inputProps }: Props) => (
  <View style={styles.row}>
    <View style={styles.field}>
      <OutlinedTextInput {...inputProps} keyboardType="numeric" maxLength={PHONE_LENGTH} marginTop={0} />
    </View>
    <IconButton
      label={topUpTexts.contacts}
      aria-expanded={areContactsOpen}
      onPress={onContactsPress}
      style={styles.contacts}
    >
      <Image source={Images.contacts} style={styles.contacts} />
    </IconButton>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.tiles, marginTop: 20 },
  field: { flex: 1 },
  contacts: { width: 45, height: 45 },
});
