import { StyleSheet, Text, View } from 'react-native';
import { appStrings } from '../../Localisation/appStrings';
import { Colors, typography } from '../../Theme/AppTheme';

/** Holds the place of the choice among the tray's cards; whoever places it takes the press. */
export const IdentitySelectorButton = () => (
  <View style={styles.frame}>
    <Text style={styles.text}>{appStrings.serviceSelector.serviceNumberSelection}</Text>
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
