import { Image } from 'expo-image';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { onHostEvent } from '../../Platform/hostEvents';
import type { AppUser } from '../../Store/appUser';
import { AuthActions } from '../../Store/auth';
import { useDispatch, useStoreState } from '../../Store/hooks';
import { Colors, Fonts, Metrics } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { useWaitingLink } from './useWaitingLink';

function nameOf({ isSeamless, webUser, webUserSeamless, legacyRole }: AppUser) {
  const { given_name, family_name } = isSeamless ? webUserSeamless : webUser;
  return given_name && family_name ? `${given_name} ${family_name}` : legacyRole?.qlPhoneNumber;
}

export const DashboardScreen = withPageTracker(function DashboardScreen() {
  const dispatch = useDispatch();
  const user = useStoreState(({ auth }) => auth.user);
  useWaitingLink(true);
  useEffect(() => onHostEvent('navigateToLandingScreen', () => dispatch(AuthActions.userLogoutRequest())), [dispatch]);
  return (
    <View style={styles.screen}>
      <Image source={Images.quorvelLogoSmall} accessibilityLabel="img-logo" style={styles.logo} />
      <Text accessibilityLabel="lbl-welcome" style={styles.greeting}>
        {`Bună ${(user && nameOf(user)) ?? ''}`}
      </Text>
    </View>
  );
}, 'DashboardScreen');

const styles = StyleSheet.create({
  screen: { flex: 1, paddingTop: Metrics.navBarHeight, alignItems: 'center', gap: 16, backgroundColor: Colors.qlWhite },
  logo: { width: 40, height: 40 },
  greeting: { ...Fonts.quorvel.bold, fontSize: 24, color: Colors.qlMineshaft },
});
