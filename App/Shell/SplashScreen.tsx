import { useEffect } from 'react';
import { useStore } from 'react-redux';
import { type SplashProps, withSplash } from 'rn-qlx-framework';
import { withPageTracker } from '../Analytics/pageTracker';
import { landingApi } from '../Services/landing';
import { AppActions } from '../Store/app';
import type { RootState } from '../Store/reducers';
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
  return null;
}

export const SplashScreen = withPageTracker(withSplash(Preparation), 'SplashScreen');
