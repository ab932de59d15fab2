import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { ContactsPicker } from '../../Components/Forms/ContactsPicker';
import { loadContacts } from '../../Components/Forms/contactEntries';
import { FormMessage } from '../../Components/Forms/FormMessage';
import { PhoneNumberField } from '../../Components/Forms/PhoneNumberField';
import { ErrorCard } from '../../Components/Notices/ErrorCard';
import { BottomSheetModal } from '../../Components/Sheets/BottomSheetModal';
import { isRomanianNumber } from '../../Customer/msisdn';
import { FORM_VALIDATION_ERRORS } from '../../Localisation/fieldErrors';
import { topUpTexts } from '../../Localisation/topUpTexts';
import { volteTexts as texts } from '../../Localisation/volteTexts';
import { typography } from '../../Theme/AppTheme';

/** An empty number is valid. It turns the diversion off. */
function validateNumber(number: string | null) {
  if (!number) return undefined;
  if (!/^\d+$/.test(number) || /^0+$/.test(number)) return FORM_VALIDATION_ERRORS['phoneNumber.field.invalidInput'];
  return undefined;
}

interface Props {
  /** Condition for the diversion, such as "no reply". */
  label?: string;
  number: string | null;
  /** Whether the settings are being reloaded. Saving would overwrite what was changed elsewhere. */
  isBusy: boolean;
  /** Reloads the settings. Only set if that has failed. */
  onRetry?: () => void;
  onSave: (number: string | null) => void;
  onClosed: () => void;
}

type SheetName = 'number' | 'contacts';

/**
 * Edits the number that calls are diverted to. The number and the contacts have separate sheets: one opens after the
 * other has closed.
 */
export function DiversionForm({ label, number: previousNumber, isBusy, onRetry, onSave, onClosed }: Props) {
  const [number, setNumber] = useState(previousNumber);
  const [error, setError] = useState<string>();
  const [visibleSheet, setVisibleSheet] = useState<SheetName | null>('number');
  const nextSheetRef = useRef<SheetName | null>(null);

  const switchTo = (sheet: SheetName | null) => {
    nextSheetRef.current = sheet;
    setVisibleSheet(null);
  };
  const handleSheetHidden = () => (nextSheetRef.current ? setVisibleSheet(nextSheetRef.current) : onClosed());

  const changeNumber = (text: string) => {
    setNumber(text);
    setError(validateNumber(text));
  };
  const save = () => {
    const newError =
      validateNumber(number) ?? (number && !isRomanianNumber(number) ? topUpTexts.invalidNumber : undefined);
    setError(newError);
    if (newError) return;
    onSave(number);
    switchTo(null);
  };
  const openContacts = async () => {
    const contacts = await loadContacts();
    if (contacts.length > 0) switchTo('contacts');
  };
  return (
    <>
      <BottomSheetModal
        isModalVisible={visibleSheet === 'number'}
        type="secondary"
        title={texts.form}
        minHeight="40%"
        onClose={() => switchTo(null)}
        onHide={handleSheetHidden}
      >
        <Text style={typography.body}>{label}</Text>
        <PhoneNumberField
          label={texts.number}
          value={number ?? ''}
          onChangeText={changeNumber}
          error={error !== undefined}
          onContactsPress={openContacts}
        />
        <FormMessage isVisible={error !== undefined} message={error} />
        <View style={styles.foot}>
          {onRetry ? (
            <ErrorCard isFrameless message={texts.failed} onRetry={onRetry} />
          ) : (
            <ActionButton text={texts.save} loading={isBusy} onPress={save} />
          )}
        </View>
      </BottomSheetModal>
      <BottomSheetModal
        isModalVisible={visibleSheet === 'contacts'}
        type="secondary"
        title={texts.contacts}
        minHeight="65%"
        hasOwnScroll
        onClose={() => switchTo('number')}
        onHide={handleSheetHidden}
      >
        <ContactsPicker
          setPhoneNumber={(contactNumber) => {
            setNumber(contactNumber);
            setError(undefined);
            switchTo('number');
          }}
        />
      </BottomSheetModal>
    </>
  );
}

const styles = StyleSheet.create({
  foot: { flexGrow: 1, justifyContent: 'flex-end' },
});
