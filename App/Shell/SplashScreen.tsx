import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { type SplashProps, withSplash } from 'rn-qlx-framework';
import { sendViewWithNetwork } from '../Analytics/connectionEvents';
import { withPageTracker } from '../Analytics/pageTracker';
import { landingApi } from '../Services/landing';
import { convertMsisdn } from '../Services/msisdn';
import { initializeApi } from '../Services/providers';
import { AppActions } from '../Store/app';
import type { AppUser } from '../Store/appUser';
import { AuthActions, type SignInRequest } from '../Store/auth';
import type { RootState } from '../Store/reducers';
import { Colors } from '../Theme/AppTheme';
import { preload } from './routes';

/** Of a customer whom the phone remembers. Its end shows the navigator, be it before or after the splash has opened. */
const signInAgain = ({ accessToken, refreshToken, isSeamless, webUser, legacyRole }: AppUser): SignInRequest => ({
  id: { accessToken, refreshToken },
  updateFlag: true,
  isSeamless,
  msisdn: convertMsisdn(webUser.phone_number ?? legacyRole?.qlPhoneNumber ?? ''),
});

const FIRST_SCREENS = ['WelcomeScreen', 'LandingScreen', 'SSOScreen', 'DashboardScreen'] as const;

/** While the splash opens, all that the first screens need gets ready. */
function Preparation({ startSplashEndingAnimation }: SplashProps) {
  const { getState, dispatch } = useStore<RootState>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: once a run
  useEffect(() => {
    const { user } = getState().auth;
    sendViewWithNetwork('Splash Screen');
    initializeApi();
    if (user) dispatch(AuthActions.login(signInAgain(user)));
    landingApi.prepare();
    for (const screen of FIRST_SCREENS) preload(screen);
    const timer = setTimeout(async () => {
      const { dismissSplash } = await startSplashEndingAnimation();
      if (!user) dispatch(AppActions.changeSplashStatus());
      dismissSplash();
    }); // by then the splash is drawn
    return () => clearTimeout(timer);
  }, []);
  return <View style={styles.screen} />; // what the splash opens on
}

export const SplashScreen = withPageTracker(withSplash(Preparation), 'SplashScreen');

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.qlWhite } });
