import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { recordError } from '../../Analytics/crashReporter';
import { type PhoneContact, readContacts } from '../../Platform/contacts';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { TileText } from '../Tiles/TileText';
import type { ChoiceRowContent } from './ChoiceList';
import { requestPermission } from './requestPermission';

interface ContactEntry extends Pick<PhoneContact, 'givenName' | 'familyName'> {
  key: string;
  /** The first number as the phone keeps it, blanks and all. */
  rawNumber: string;
  /** Its digits, and the plus of a country code. */
  number: string;
}

const { compare } = new Intl.Collator();

const toContactEntries = (contacts: PhoneContact[]): ContactEntry[] =>
  [...contacts]
    .sort((one, other) => compare(one.givenName, other.givenName))
    .map(({ givenName, familyName, phoneNumbers }, index) => {
      const rawNumber = phoneNumbers[0]?.number ?? '';
      return { key: `${index}`, givenName, familyName, rawNumber, number: rawNumber.replace(/[^\d+]/g, '') };
    });

/** Asks for the permission first. Without it there are none. */
export async function loadContacts(): Promise<ContactEntry[]> {
  try {
    await requestPermission('contacts');
  } catch {
    return []; // the customer has been told
  }
  return readContacts().then(toContactEntries, (error) => {
    recordError(error);
    return [];
  });
}

/** The phone's contacts; none until they are read, or where the customer doesn't let the app read them. */
export function useContacts() {
  const [contacts, setContacts] = useState<ContactEntry[]>([]);
  useEffect(() => {
    let isMounted = true;
    loadContacts().then((loaded) => isMounted && setContacts(loaded));
    return () => {
      isMounted = false;
    };
  }, []);
  return contacts;
}

/** How a contact looks in a list to choose from. */
export const toContactRow = ({ givenName, familyName, number }: ContactEntry): ChoiceRowContent => ({
  title: `${givenName} ${familyName}`.trim(),
  note: number,
  picture: <Badge initials={[givenName, familyName].map(([first = '']) => first).join('')} />,
});

const Badge = ({ initials }: { initials: string }) => (
  <View style={styles.badge} aria-hidden>
    <TileText maxFontScale={1.2} style={styles.initials}>
      {initials}
    </TileText>
  </View>
);

const styles = StyleSheet.create({
  badge: {
    width: 35,
    height: 35,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#6f6d6e',
  },
  initials: { ...Fonts.quorvel.regular, fontSize: 14, lineHeight: 18, color: Colors.qlWhite },
});
