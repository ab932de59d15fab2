import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChoiceList } from '../../Components/Forms/ChoiceList';
import { toContactRow, useContacts } from '../../Components/Forms/contactEntries';
import { SearchField } from '../../Components/Forms/SearchField';
import { WhiteSheet } from '../../Components/Sheets/WhiteSheet';
import { assistanceTexts } from '../../Localisation/assistanceTexts';
import { topUpTexts } from '../../Localisation/topUpTexts';
import { IS_SMALL_DEVICE, Spacing } from '../../Theme/AppTheme';

interface Props {
  isVisible: boolean;
  onToggle: (isVisible: boolean) => void;
  onSelect: (number: string, givenName: string) => void;
}

/** Contacts to play with. They are read again whenever the sheet opens. */
export function PhoneContactPicker({ isVisible, onToggle, onSelect }: Props) {
  const close = () => onToggle(false);
  const height = IS_SMALL_DEVICE ? '90%' : '80%';
  return (
    <WhiteSheet
      isModalVisible={isVisible}
      title={assistanceTexts.contacts}
      minHeight={height}
      maxHeight="90%"
      onClose={close}
    >
      <Contacts onSelect={onSelect} />
    </WhiteSheet>
  );
}

/** Finds contacts by the beginning of a name (case-sensitive), or by any part of the number. */
function Contacts({ onSelect }: Pick<Props, 'onSelect'>) {
  const contacts = useContacts();
  const [text, setText] = useState('');
  const matchingContacts = contacts.filter(
    ({ givenName, familyName, rawNumber }) =>
      givenName.startsWith(text) || familyName.startsWith(text) || rawNumber.includes(text),
  );
  return (
    <View style={styles.list}>
      <View style={styles.search}>
        <SearchField value={text} onChangeText={setText} placeholder={topUpTexts.searchContact} />
      </View>
      <ChoiceList
        items={matchingContacts}
        keyOf={({ key }) => key}
        rowOf={toContactRow}
        searchText={text}
        empty={text ? undefined : ''} // not loaded yet, or no permission
        mark="none"
        onChoose={({ number, givenName }) => onSelect(number, givenName)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  search: { flexDirection: 'row', paddingVertical: 8, paddingHorizontal: Spacing.screen },
});
