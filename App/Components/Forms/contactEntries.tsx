import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { recordError } from '../../Analytics/crashReporter';
import { toLatinDigits } from '../../Localisation/latinDigits';
import { type PhoneContact, readContacts } from '../../Platform/contacts';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { CompactText } from '../Controls/CompactText';
import type { ChoiceRowContent } from './ChoiceList';
import { requestPermission } from './requestPermission';

interface ContactEntry extends Pick<PhoneContact, 'givenName' | 'familyName'> {
  key: string;
  /** The first number as stored on the phone, such as "0733 000-222". */
  rawNumber: string;
  /** Digits only, with the plus of a country code. */
  number: string;
}

const { compare } = new Intl.Collator();

const toContactEntries = (contacts: PhoneContact[]): ContactEntry[] =>
  [...contacts]
    .sort((one, other) => compare(one.givenName, other.givenName))
    .map(({ givenName, familyName, phoneNumbers }, index) => {
      const rawNumber = toLatinDigits(phoneNumbers[0]?.number ?? '');
      return { key: `${index}`, givenName, familyName, rawNumber, number: rawNumber.replace(/[^\d+]/g, '') };
    });

/** Requests the permission first. Returns an empty list without it. */
export async function loadContacts(): Promise<ContactEntry[]> {
  try {
    await requestPermission('contacts');
  } catch {
    return []; // `requestPermission` has informed the user
  }
  return readContacts().then(toContactEntries, (error) => {
    recordError(error);
    return [];
  });
}

/** Returns the phone's contacts. Empty while loading and without permission. */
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

export const toContactRow = ({ givenName, familyName, number }: ContactEntry): ChoiceRowContent => ({
  title: `${givenName} ${familyName}`.trim(),
  note: number,
  image: <Badge initials={[givenName, familyName].map(([first = '']) => first).join('')} />,
});

const Badge = ({ initials }: { initials: string }) => (
  <View style={styles.badge} aria-hidden>
    <CompactText maxFontScale={1.2} style={styles.initials}>
      {initials}
    </CompactText>
  </View>
);

const styles = StyleSheet.create({
  badge: {
    width: 35,
    height: 35,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.qlSteel,
  },
  initials: { ...Fonts.quorvel.regular, fontSize: 14, lineHeight: 18, color: Colors.qlWhite },
});
