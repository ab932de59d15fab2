import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { Colors, Spacing, surface, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';

interface Props {
  contentText?: string;
  type?: 'warning' | 'error';
}

/** Message above a list, or in place of one that failed to load. */
export const InfoCard = ({ contentText = '', type = 'error' }: Props) => (
  <View accessibilityRole="alert" style={[surface, styles.card]}>
    <Image
      source={Images.icWarningBlack}
      tintColor={type === 'error' ? Colors.qlRed : Colors.qlFireBush}
      style={styles.icon}
    />
    <Text style={[typography.note, styles.text]}>{contentText}</Text>
  </View>
);

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: Spacing.tiles },
  icon: { width: 32, height: 32 },
  text: { flex: 1, color: Colors.qlMineshaft },
});
