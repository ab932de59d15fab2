import { StyleSheet, View } from 'react-native';
import { BackButton, CloseButton } from '../../Components/Controls/BackAndCloseButtons';
import { CompactText } from '../../Components/Controls/CompactText';
import { appStrings } from '../../Localisation/appStrings';
import { typography } from '../../Theme/AppTheme';

interface Props {
  /** Returns from a country to the start. Without it, there is no back button. */
  clearCountry?: () => void;
  handleCloseButton: () => void;
}

export const RoamingHeader = ({ clearCountry, handleCloseButton }: Props) => (
  <View style={styles.bar}>
    {clearCountry ? <BackButton size={28} onPress={clearCountry} /> : <View style={styles.side} />}
    <CompactText accessibilityRole="header" testID="Roaming-title" style={styles.title}>
      {appStrings.ROAMING.roaming}
    </CompactText>
    <CloseButton size={28} onPress={handleCloseButton} />
  </View>
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4, paddingVertical: 6 },
  side: { width: 44 },
  title: { ...typography.heading, flex: 1, textAlign: 'center' },
});
