import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { CompactText } from '../../Components/Controls/CompactText';
import { dashboardTexts } from '../../Localisation/dashboardTexts';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';

/** Invitation to add a service. The parent handles taps. */
export const AssociateService = () => (
  <View style={styles.frame}>
    <CompactText maxFontScale={1.2} style={styles.title}>
      {dashboardTexts.associateService.join('\n')}
    </CompactText>
    <View style={styles.row}>
      <CompactText maxFontScale={1.2} style={styles.services}>
        {dashboardTexts.associableServices.join('\n')}
      </CompactText>
      <Image source={Images.add} style={styles.add} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  frame: {
    flex: 1,
    justifyContent: 'space-between',
    padding: Spacing.tiles,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: Colors.qlAluminium,
    borderRadius: 6,
  },
  title: typography.subheading,
  row: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  services: typography.caption,
  add: { width: 50, height: 50 },
});
