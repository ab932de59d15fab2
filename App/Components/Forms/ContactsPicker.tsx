import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalizeContactNumber } from '../../Customer/msisdn';
import { toSearchText } from '../../Localisation/removeDiacritics';
import { topUpTexts } from '../../Localisation/topUpTexts';
import { Spacing } from '../../Theme/AppTheme';
import { toContactRow, useContacts } from './contactEntries';
import { SearchableList } from './SearchableList';

interface Props {
  /** Told the chosen contact's number, as it is dialled at home. */
  setPhoneNumber: (number: string) => void;
}

/** The phone's contacts, to choose a number from. Without any, or without the permission to read them, it is not there. */
export function ContactsPicker({ setPhoneNumber }: Props) {
  const contacts = useContacts();
  const search = useCallback(
    (text: string) =>
      contacts.filter(({ givenName, familyName, rawNumber }) =>
        [givenName, familyName, rawNumber].some((part) => toSearchText(part).includes(text)),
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
  // The rows get 250 points; field and rows stand in line with the form around them.
  place: { height: 310, flexShrink: 1, marginHorizontal: -Spacing.screen },
});
