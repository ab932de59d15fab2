import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { recordError } from '../../Analytics/crashReporter';
import { topUpTexts } from '../../Localisation/topUpTexts';
import { type PhoneContact, readContacts } from '../../Platform/contacts';
import { Colors, Fonts, Spacing } from '../../Theme/AppTheme';
import { requestPermission } from './requestPermission';
import { SearchableList } from './SearchableList';

interface Entry {
  key: string;
  name: string;
  initials: string;
  /** Digits, and the plus of a country code. */
  number: string;
  /** In small letters; the number as the phone keeps it, blanks and all. */
  searched: string[];
}

const { compare } = new Intl.Collator();

const entriesOf = (contacts: PhoneContact[]): Entry[] =>
  [...contacts]
    .sort((one, other) => compare(one.givenName, other.givenName))
    .map(({ givenName, familyName, phoneNumbers }, index) => {
      const stored = phoneNumbers[0]?.number ?? '';
      return {
        key: `${index}`,
        name: `${givenName} ${familyName}`.trim(),
        initials: [givenName, familyName].map(([first = '']) => first).join(''),
        number: stored.replace(/[^\d+]/g, ''),
        searched: [givenName.toLowerCase(), familyName.toLowerCase(), stored],
      };
    });

/** Asks for the permission first. Without it there are none: the customer has been told. */
export async function loadContacts(): Promise<Entry[]> {
  try {
    await requestPermission('contacts');
  } catch {
    return [];
  }
  return readContacts().then(entriesOf, (error) => {
    recordError(error);
    return [];
  });
}

interface Props {
  /** Told the chosen contact's number, which may begin with a country code. */
  setPhoneNumber: (number: string) => void;
}

/** The phone's contacts, to choose a number from. Without any, or without the permission to read them, it is not there. */
export function ContactsPicker({ setPhoneNumber }: Props) {
  const [contacts, setContacts] = useState<Entry[]>([]);
  useEffect(() => {
    let isThere = true;
    loadContacts().then((loaded) => isThere && setContacts(loaded));
    return () => {
      isThere = false;
    };
  }, []);
  const search = useCallback(
    (text: string) => contacts.filter(({ searched }) => searched.some((part) => part.includes(text))),
    [contacts],
  );
  if (contacts.length === 0) return null;
  return (
    <View style={styles.place}>
      <SearchableList
        placeholder={topUpTexts.searchContact}
        search={search}
        keyOf={({ key }) => key}
        rowOf={({ name, number, initials }) => ({ title: name, note: number, picture: <Badge initials={initials} /> })}
        mark="none"
        onChoose={({ number }) => setPhoneNumber(number)}
      />
    </View>
  );
}

const Badge = ({ initials }: { initials: string }) => (
  <View style={styles.badge} aria-hidden>
    <Text style={styles.initials}>{initials}</Text>
  </View>
);

const styles = StyleSheet.create({
  // The rows get 250 points; field and rows stand in line with the form around them.
  place: { height: 310, flexShrink: 1, marginHorizontal: -Spacing.screen },
  badge: {
    width: 35,
    height: 35,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#a2a0a1',
  },
  initials: { ...Fonts.quorvel.regular, color: Colors.qlWhite },
});
