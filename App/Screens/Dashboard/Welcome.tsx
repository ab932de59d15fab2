import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import type { UserWithoutTokens } from '../../Customer/appUser';
import { appStrings } from '../../Localisation/appStrings';
import { Spacing, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';

export function getCustomerName({ isSeamless, webUser, webUserSeamless, legacyRole }: UserWithoutTokens) {
  const { given_name, family_name } = isSeamless ? webUserSeamless : webUser;
  return [given_name, family_name].filter(Boolean).join(' ') || legacyRole?.qlPhoneNumber;
}

export const Welcome = ({ user }: { user: UserWithoutTokens }) => (
  <View style={styles.welcome}>
    <Image source={Images.quorvelLogo} testID="img-logo" style={styles.logo} />
    <Text accessibilityRole="header" testID="lbl-welcome" style={styles.greeting}>
      {appStrings.dashboard.Welcome} {getCustomerName(user)}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  welcome: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.tiles,
    padding: Spacing.screen,
    paddingBottom: Spacing.tiles,
  },
  logo: { width: 36, height: 36 },
  greeting: { ...typography.heading, flex: 1 },
});
