import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalizeContactNumber } from '../../Customer/msisdn';
import { toSearchText } from '../../Localisation/removeDiacritics';
import { topUpTexts } from '../../Localisation/topUpTexts';
import { Spacing } from '../../Theme/AppTheme';
import { toContactRow, useContacts } from './contactEntries';
import { SearchableList } from './SearchableList';

interface Props {
  /** Called with the number of the selected contact, without the Romanian country code. */
  setPhoneNumber: (number: string) => void;
}

/** Searchable list of the phone's contacts. Renders nothing without contacts or without the permission to read them. */
export function ContactsPicker({ setPhoneNumber }: Props) {
  const contacts = useContacts();
  const search = useCallback(
    (text: string) =>
      contacts.filter(({ givenName, familyName, rawNumber }) =>
        [`${givenName} ${familyName}`, rawNumber].some((part) => toSearchText(part).includes(text)),
      ),
    [contacts],
  );
  if (contacts.length === 0) return null;
  return (
    <View style={styles.place}>
      <SearchableList
        placeholder={topUpTexts.searchContact}
        search={search}
        keyOf={({ key }) => key}
        rowOf={toContactRow}
        mark="none"
        onChoose={({ number }) => setPhoneNumber(normalizeContactNumber(number))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  // Leaves 250 points for the rows. The margin aligns the list with the surrounding form.
  place: { height: 310, flexShrink: 1, marginHorizontal: -Spacing.screen },
});
