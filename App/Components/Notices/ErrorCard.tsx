import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { FoundationTheme, QLButton } from 'rn-qlx-foundation';
import { appStrings } from '../../Localisation/appStrings';
import { Colors, Metrics } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';

interface Props {
  message: string;
  onRetry: () => void;
}

export function ErrorCard({ message, onRetry }: Props) {
  return (
    <View style={styles.card} accessibilityRole="alert">
      <Image source={Images.icWarningBlack} tintColor={FoundationTheme.Colors.qlRed} style={styles.icon} />
      <Text style={styles.message}>{message}</Text>
      <QLButton title={appStrings.COMMON.tryAgainNetwork} onPress={onRetry} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    padding: Metrics.paddingHorizontal,
    gap: Metrics.paddingHorizontal,
    borderRadius: 6,
    backgroundColor: Colors.qlWhite,
  },
  icon: { width: 40, height: 40, alignSelf: 'center' },
  message: {
    textAlign: 'center',
    fontFamily: FoundationTheme.Fonts.type.QLFont,
    fontSize: 16,
    color: Colors.qlMineshaft,
  },
});
