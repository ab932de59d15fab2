import { StyleSheet, View } from 'react-native';
import { CompactText } from '../../Components/Controls/CompactText';
import { appStrings } from '../../Localisation/appStrings';
import { Colors, typography } from '../../Theme/AppTheme';

/** Tray card that invites the user to select a line. The parent handles taps. */
export const IdentitySelectorButton = () => (
  <View style={styles.frame}>
    <CompactText style={styles.text}>{appStrings.serviceSelector.serviceNumberSelection}</CompactText>
  </View>
);

const styles = StyleSheet.create({
  frame: {
    width: 140,
    height: 143,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 12,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: Colors.qlAluminium,
    borderRadius: 6,
  },
  text: { ...typography.body, textAlign: 'center' },
});
