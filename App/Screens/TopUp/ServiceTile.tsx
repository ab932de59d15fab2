import { Image } from 'expo-image';
import { StyleSheet, Text } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { Touchable } from '../../Components/Controls/Touchable';
import { Fonts, Spacing, surface, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';

interface Props {
  icon: number;
  text: string;
  onPress: () => void;
}

export const ServiceTile = withPageTracker(
  ({ icon, text, onPress }: Props) => (
    <Touchable onPress={onPress} style={[surface, styles.tile]}>
      <Image source={icon} style={styles.icon} />
      <Text style={styles.text}>{text}</Text>
      <Image source={Images.icChevronRightRed} style={styles.arrow} />
    </Touchable>
  ),
  'CustomTouchable',
);

const styles = StyleSheet.create({
  tile: { flexDirection: 'row', alignItems: 'center', gap: Spacing.tiles },
  icon: { width: 40, height: 40 },
  text: { ...typography.body, ...Fonts.quorvel.bold, flex: 1 },
  arrow: { width: 24, height: 24 },
});
