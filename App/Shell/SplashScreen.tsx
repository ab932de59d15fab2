import { type PropsWithChildren, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Platform, StyleSheet } from 'react-native';
import { timing } from 'rn-qlx-foundation/Components/motion';
import { Splash, type SplashProps, withSplash } from 'rn-qlx-framework';
import { sendViewWithNetwork } from '../Analytics/connectionEvents';
import { withPageTracker } from '../Analytics/pageTracker';
import { Spinner } from '../Components/Notices/Spinner';
import type { AppUser } from '../Customer/appUser';
import { convertMsisdn } from '../Customer/msisdn';
import type { RouteName } from '../Navigation/routeNames';
import { landingApi } from '../Services/flexLanding';
import { initializeApi } from '../Services/providers';
import { AppActions } from '../Store/app';
import { AuthActions, type SignInRequest } from '../Store/auth';
import { useAppSelector } from '../Store/hooks';
import { store } from '../Store/store';
import { Colors } from '../Theme/AppTheme';
import { preloadScreen } from './routes';

/** For a customer whom the phone remembers. When it has ended the navigator shows, even if the splash isn't open yet. */
const toSignInRequest = ({ accessToken, refreshToken, isSeamless, webUser, legacyRole }: AppUser): SignInRequest => ({
  id: { accessToken, refreshToken },
  updateFlag: true,
  isSeamless,
  msisdn: convertMsisdn(webUser.phone_number ?? legacyRole?.qlPhoneNumber ?? ''),
});

const SIGNED_OUT_SCREENS: RouteName[] = ['WelcomeScreen', 'LandingScreen', 'SSOScreen'];
const SIGNED_IN_SCREENS: RouteName[] = ['DashboardScreen'];
const preloadScreens = (screens: RouteName[]) => Promise.allSettled(screens.map(preloadScreen));

interface Props {
  /** Nobody is signed in, and the first screen may be drawn beneath the splash. */
  onReady: () => void;
  /** The splash has opened. */
  onOpen: () => void;
}

/** All that gets ready while the splash opens. */
const StartupTasks = withPageTracker(function StartupTasks({
  startSplashEndingAnimation,
  onReady,
  onOpen,
}: Props & SplashProps) {
  // In a layout effect: the calls are sent before the splash is drawn, which takes a while.
  // biome-ignore lint/correctness/useExhaustiveDependencies: once a run
  useLayoutEffect(() => {
    const { user } = store.getState().auth;
    sendViewWithNetwork('Splash Screen');
    initializeApi();
    if (user) store.dispatch(AuthActions.login(toSignInRequest(user)));
    landingApi.prefetch();
    const [next, later] = user ? [SIGNED_IN_SCREENS, SIGNED_OUT_SCREENS] : [SIGNED_OUT_SCREENS, SIGNED_IN_SCREENS];
    preloadScreens(next).then(() => {
      if (!user) onReady();
      preloadScreens(later);
    });
    const timer = setTimeout(async () => {
      const { dismissSplash } = await startSplashEndingAnimation();
      onOpen();
      dismissSplash();
      // iOS shows no other Modal, such as the sheet of the first start, before the splash is gone.
      if (!user) setTimeout(() => store.dispatch(AppActions.changeSplashStatus()), 50);
    }); // by then the splash is drawn
    return () => clearTimeout(timer);
  }, []);
  return <Spinner size="large" style={styles.waiting} />;
}, 'SplashScreen');

/** Fades the splash away where the app was ready before it had opened. */
function FadingSplash() {
  const [opacity] = useState(() => new Animated.Value(1));
  const [isDown, setDown] = useState(true);
  useEffect(() => {
    const fade = { toValue: 0, duration: 250, useNativeDriver: Platform.OS !== 'web' };
    timing(opacity, fade).start(() => setDown(false));
  }, [opacity]);
  return (
    isDown && (
      <Animated.View style={[styles.curtain, { opacity }]}>
        <Splash />
      </Animated.View>
    )
  );
}

/** The splash, and beneath it what it opens on. */
export const SplashScreen = withSplash(function SplashScreen({
  onReady,
  children,
  ...splash
}: PropsWithChildren<Pick<Props, 'onReady'>> & SplashProps) {
  const hideSplash = useAppSelector(({ app }) => app.hideSplash);
  const isOpen = useRef(false);
  const { dismissSplash } = splash;
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when a sign-in has ended before the splash was open
  useEffect(() => {
    if (hideSplash) dismissSplash();
  }, [hideSplash]);
  const setOpen = () => {
    isOpen.current = true;
  };
  return (
    <>
      {!hideSplash && <StartupTasks {...splash} onReady={onReady} onOpen={setOpen} />}
      {children}
      {hideSplash && !isOpen.current && <FadingSplash />}
    </>
  );
});

const styles = StyleSheet.create({
  waiting: { ...StyleSheet.absoluteFill, backgroundColor: Colors.qlWhite },
  curtain: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
