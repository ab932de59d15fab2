import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '../Components/Controls/IconButton';
import { useAccessibilityLabels } from '../Localisation/accessibilityLabels';
import { Colors } from '../Theme/AppTheme';
import { Images } from '../Theme/Images';

interface Props {
  title: string;
  handleCloseButton: () => void;
}

export const DashboardHeader = ({ title, handleCloseButton }: Props) => (
  <View style={styles.row}>
    <Image source={Images.quorvelLogo} style={styles.logo} />
    <Text style={styles.title} accessibilityRole="header">
      {title}
    </Text>
    <IconButton label={useAccessibilityLabels().close} onPress={handleCloseButton}>
      <Image source={Images.close} style={styles.close} />
    </IconButton>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: 10 },
  // As wide as the close button, so that the title is centred.
  logo: { width: 32, height: 32, margin: 6 },
  title: {
    flex: 1,
    textAlign: 'center',
    fontFamily: 'Quorvel Rg',
    fontSize: 18,
    lineHeight: 24,
    color: Colors.qlMineshaft,
  },
  close: { width: 30, height: 30 },
});
