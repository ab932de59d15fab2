import { StyleSheet, Text, View } from 'react-native';
import { appStrings } from '../../Localisation/appStrings';
import type { Country } from '../../Store/countries';
import { surface, typography } from '../../Theme/AppTheme';
import { Flag } from './Flag';

export const CountryHeading = ({ country }: { country: Country }) => (
  <View style={[surface, styles.row]}>
    <Flag country={country} isRound />
    <View style={styles.texts}>
      <Text style={typography.heading}>{country.countryName}</Text>
      {country.zoneId !== undefined && (
        <Text style={typography.note}>{`${appStrings.ROAMING.zone} ${country.zoneId}`}</Text>
      )}
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1 },
});
