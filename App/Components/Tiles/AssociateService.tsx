import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { dashboardTexts } from '../../Localisation/dashboardTexts';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';

/** Invites to add a service; whoever places it takes the press. */
export const AssociateService = () => (
  <View style={styles.frame}>
    <Text style={styles.title}>{dashboardTexts.associateService.join('\n')}</Text>
    <View style={styles.row}>
      <Text style={styles.services}>{dashboardTexts.associableServices.join('\n')}</Text>
      <Image source={Images.add} style={styles.add} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  frame: {
    flex: 1,
    justifyContent: 'space-between',
    padding: 12,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: Colors.qlAluminium,
    borderRadius: 6,
  },
  title: { ...Fonts.quorvel.bold, fontSize: 18, lineHeight: 24, color: Colors.qlMineshaft },
  row: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  services: { ...Fonts.quorvel.regular, fontSize: 13, lineHeight: 17, color: Colors.qlSteel },
  add: { width: 50, height: 50 },
});
