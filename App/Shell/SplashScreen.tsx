import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { type SplashProps, withSplash } from 'rn-qlx-framework';
import { withPageTracker } from '../Analytics/pageTracker';
import { landingApi } from '../Services/landing';
import { AppActions } from '../Store/app';
import type { RootState } from '../Store/reducers';
import { Colors } from '../Theme/AppTheme';
import { preload } from './routes';

/** While the splash opens, all that the first screens need gets ready. */
function Preparation({ startSplashEndingAnimation }: SplashProps) {
  const { getState, dispatch } = useStore<RootState>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: once a run
  useEffect(() => {
    const { user } = getState().auth;
    landingApi.prepare();
    preload('WelcomeScreen');
    preload(user ? 'DashboardScreen' : 'LandingScreen');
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
