import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';
import { useStatusBarHeight } from '../../Components/Frame/useStatusBarHeight';
import { appStrings } from '../../Localisation/appStrings';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';

/** Looks like the splash screen, so that the app seems to continue from it. */
export const Greeting = () => (
  <LinearGradient
    colors={[Colors.qlRed, Colors.qlAnotherRed]}
    style={[styles.greeting, { paddingTop: useStatusBarHeight() }]}
  >
    <View style={styles.source}>
      {WAVES.map((size) => (
        <View
          key={size}
          style={[styles.wave, { width: size, height: size, borderRadius: size / 2, opacity: 30 / size }]}
        />
      ))}
      <Image source={Images.quorvelLogoSmall} tintColor={Colors.qlWhite} style={styles.logo} />
    </View>
    <Text accessibilityRole="header" testID="LANDING-Welcome" style={styles.welcome}>
      {appStrings.LANDING.welcome}
    </Text>
  </LinearGradient>
);

/** Diameters. Larger waves are fainter. */
const WAVES = [340, 470, 620, 790];

const styles = StyleSheet.create({
  greeting: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12, overflow: 'hidden' },
  source: { width: 96, height: 96, alignItems: 'center', justifyContent: 'center' },
  wave: { position: 'absolute', borderWidth: 20, borderColor: Colors.qlWhite },
  logo: { width: 96, height: 96 },
  welcome: { ...typography.title, padding: Spacing.page, paddingTop: 0, textAlign: 'center', color: Colors.qlWhite },
});
