import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Section } from '../../Components/Controls/Section';
import { Touchable } from '../../Components/Controls/Touchable';
import { appStrings } from '../../Localisation/appStrings';
import type { Country } from '../../Store/countries';
import { useAppSelector } from '../../Store/hooks';
import { Colors, surface, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { CountrySearchModal } from './CountrySearchModal';

const { countrySearch: texts } = appStrings;
const NONE: Country[] = [];

export function CountrySearch({ handleSelectCountry }: { handleSelectCountry: (country: Country) => void }) {
  const countries = useAppSelector((state) => state.countries.countryData?.countryList ?? NONE);
  const [isOpen, setOpen] = useState(false);
  return (
    <Section title={texts.countrySearchTitle}>
      <Touchable
        testID="Roaming-SearchBar"
        accessibilityLabel={texts.countrySearchTitle}
        onPress={() => setOpen(true)}
        style={[surface, styles.bar]}
      >
        <Text style={styles.text}>{texts.countrySearchInputText}</Text>
        <Image source={Images.Roaming.icSearch} tintColor={Colors.qlSteel} style={styles.lens} />
      </Touchable>
      <CountrySearchModal
        isVisible={isOpen}
        countries={countries}
        handleSelectCountry={handleSelectCountry}
        onClose={() => setOpen(false)}
      />
    </Section>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', minHeight: 52, paddingVertical: 8 },
  text: { ...typography.body, flex: 1, color: Colors.qlSteel },
  lens: { width: 24, height: 24 },
});
