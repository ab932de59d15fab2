import { StyleSheet, Text, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { IconButton } from '../../Components/Controls/IconButton';
import { appStrings } from '../../Localisation/appStrings';
import { SPOKEN } from '../../Localisation/spoken';
import { typography } from '../../Theme/AppTheme';

interface Props {
  /** Back from a country to the rest; without one there is no arrow. */
  clearCountry?: () => void;
  handleCloseButton: () => void;
}

export const RoamingHeader = ({ clearCountry, handleCloseButton }: Props) => (
  <View style={styles.bar}>
    {clearCountry ? (
      <IconButton label={SPOKEN.back} onPress={clearCountry}>
        <LineGlyph name="arrow-left" size={28} />
      </IconButton>
    ) : (
      <View style={styles.side} />
    )}
    <Text accessibilityRole="header" testID="Roaming-title" style={styles.title}>
      {appStrings.ROAMING.roaming}
    </Text>
    <IconButton label={SPOKEN.close} onPress={handleCloseButton}>
      <LineGlyph name="close" size={28} />
    </IconButton>
  </View>
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4, paddingVertical: 6 },
  side: { width: 44 },
  title: { ...typography.heading, flex: 1, textAlign: 'center' },
});
