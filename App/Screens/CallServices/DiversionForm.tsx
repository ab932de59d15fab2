import { Image } from 'expo-image';
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { IconButton } from '../../Components/Controls/IconButton';
import { ContactsPicker } from '../../Components/Forms/ContactsPicker';
import { loadContacts } from '../../Components/Forms/contactEntries';
import { FormMessage } from '../../Components/Forms/FormMessage';
import { OutlinedTextInput } from '../../Components/Forms/OutlinedTextInput';
import { BottomSheetModal } from '../../Components/Sheets/BottomSheetModal';
import { callServicesTexts as texts } from '../../Localisation/callServicesTexts';
import { FORM_VALIDATION_ERRORS } from '../../Localisation/fieldErrors';
import { topUpTexts } from '../../Localisation/topUpTexts';
import { Spacing, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';

const LENGTH = 10;

/** Nothing is a number too: calls aren't diverted any more. */
function faultOf(number: string | null) {
  if (!number) return undefined;
  if (!/^\d+$/.test(number) || /^0+$/.test(number)) return FORM_VALIDATION_ERRORS['phoneNumber.field.invalidInput'];
  return undefined;
}

/** The network takes only a whole national number: any other would lead the calls nowhere. */
const isWhole = (number: string) => number.length === LENGTH && number.startsWith('0');

interface Props {
  /** When calls are diverted. */
  label?: string;
  number: string | null;
  onSave: (number: string | null) => void;
  onClosed: () => void;
}

type Step = 'number' | 'contacts';

/** Where calls go, typed or chosen from the contacts: each has a sheet, and one is gone before the other comes. */
export function DiversionForm({ label, number: former, onSave, onClosed }: Props) {
  const [number, setNumber] = useState(former);
  const [fault, setFault] = useState<string>();
  const [shown, setShown] = useState<Step | null>('number');
  const next = useRef<Step | null>(null);

  const leaveFor = (step: Step | null) => {
    next.current = step;
    setShown(null);
  };
  const follow = () => (next.current ? setShown(next.current) : onClosed());

  const type = (text: string) => {
    setNumber(text);
    setFault(faultOf(text));
  };
  const save = () => {
    const found = faultOf(number) ?? (number && !isWhole(number) ? topUpTexts.invalidNumber : undefined);
    setFault(found);
    if (found) return;
    onSave(number);
    leaveFor(null);
  };
  const openContacts = async () => {
    const contacts = await loadContacts();
    if (contacts.length > 0) leaveFor('contacts');
  };
  return (
    <>
      <BottomSheetModal
        isModalVisible={shown === 'number'}
        type="secondary"
        title={texts.form}
        minHeight="40%"
        onClose={() => leaveFor(null)}
        onHide={follow}
      >
        <Text style={typography.body}>{label}</Text>
        <View style={styles.row}>
          <View style={styles.number}>
            <OutlinedTextInput
              label={texts.number}
              value={number ?? ''}
              onChangeText={type}
              keyboardType="numeric"
              maxLength={LENGTH}
              error={fault !== undefined}
            />
          </View>
          <IconButton label={topUpTexts.contacts} onPress={openContacts}>
            <Image source={Images.contacts} style={styles.contacts} />
          </IconButton>
        </View>
        <FormMessage isVisible={fault !== undefined} message={fault} />
        <View style={styles.foot}>
          <ActionButton text={texts.save} onPress={save} />
        </View>
      </BottomSheetModal>
      <BottomSheetModal
        isModalVisible={shown === 'contacts'}
        type="secondary"
        title={texts.contacts}
        minHeight="65%"
        hasOwnScroll
        onClose={() => leaveFor('number')}
        onHide={follow}
      >
        <ContactsPicker
          setPhoneNumber={(chosen) => {
            setNumber(chosen);
            setFault(undefined);
            leaveFor('number');
          }}
        />
      </BottomSheetModal>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: Spacing.tiles },
  number: { flex: 1 },
  contacts: { width: 45, height: 45 },
  foot: { flexGrow: 1, justifyContent: 'flex-end' },
});
