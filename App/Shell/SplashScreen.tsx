import { memo, type PropsWithChildren, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Platform, StyleSheet } from 'react-native';
import { timing } from 'rn-qlx-foundation/Components/motion';
import { delayOtherWindows } from 'rn-qlx-foundation/Components/windowStack';
import { Splash, type SplashProps, withSplash } from 'rn-qlx-framework';
import { sendViewWithNetwork } from '../Analytics/connectionEvents';
import { withPageTracker } from '../Analytics/pageTracker';
import { Spinner } from '../Components/Notices/Spinner';
import type { AppUser } from '../Customer/appUser';
import { convertMsisdn } from '../Customer/msisdn';
import type { RouteName } from '../Navigation/routeNames';
import { landingApi } from '../Services/flexLanding';
import { initializeApi } from '../Services/http/clients';
import { AppActions } from '../Store/app';
import { AuthActions, type SignInRequest } from '../Store/auth';
import { useAppSelector } from '../Store/hooks';
import { store } from '../Store/store';
import { Colors } from '../Theme/AppTheme';
import { preloadScreen } from './routes';

/**
 * Creates the request that signs in again with the stored session. When the sign-in has ended, the navigator appears,
 * even if the splash animation is still running.
 */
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
  /**
   * Called when no user is signed in and the first screens have loaded. They can now render below the splash screen.
   */
  onReady: () => void;
  /** Called when the splash animation has ended. */
  onOpen: () => void;
}

/** Sends the first requests and loads the first screens. */
const StartupTasks = withPageTracker(function StartupTasks({
  startSplashEndingAnimation,
  onReady,
  onOpen,
}: Props & SplashProps) {
  // In a layout effect, so that the requests are sent before the splash screen renders, which takes a while.
  // biome-ignore lint/correctness/useExhaustiveDependencies: run only once
  useLayoutEffect(() => {
    const { user } = store.getState().auth;
    sendViewWithNetwork('Splash Screen');
    initializeApi();
    if (user) store.dispatch(AuthActions.login(toSignInRequest(user)));
    landingApi.prefetch();
    const [neededScreens, otherScreens] = user
      ? [SIGNED_IN_SCREENS, SIGNED_OUT_SCREENS]
      : [SIGNED_OUT_SCREENS, SIGNED_IN_SCREENS];
    preloadScreens(neededScreens).then(() => {
      if (!user) onReady();
      preloadScreens(otherScreens);
    });
    const timer = setTimeout(async () => {
      const { dismissSplash } = await startSplashEndingAnimation();
      onOpen();
      dismissSplash();
      // iOS can't show another Modal, such as the sheet of the first start, before the splash screen has closed.
      if (!user) setTimeout(() => store.dispatch(AppActions.changeSplashStatus()), 50);
    }); // starts once the splash screen has rendered
    return () => clearTimeout(timer);
  }, []);
  return <Spinner size="large" style={styles.waiting} />;
}, 'SplashScreen');

/** Fades out the splash screen if the app was ready before its animation ended. */
const FadingSplash = memo(function FadingSplash() {
  const [opacity] = useState(() => new Animated.Value(1));
  const [isVisible, setVisible] = useState(true);
  useEffect(() => {
    const fade = { toValue: 0, duration: 250, useNativeDriver: Platform.OS !== 'web' };
    timing(opacity, fade).start(() => setVisible(false));
  }, [opacity]);
  return (
    isVisible && (
      <Animated.View style={[styles.curtain, { opacity }]}>
        <Splash />
      </Animated.View>
    )
  );
});

export const SplashScreen = withSplash(function SplashScreen({
  onReady,
  children,
  ...splashProps
}: PropsWithChildren<Pick<Props, 'onReady'>> & SplashProps) {
  const hideSplash = useAppSelector(({ app }) => app.hideSplash);
  const isOpen = useRef(false);
  const { dismissSplash } = splashProps;
  // biome-ignore lint/correctness/useExhaustiveDependencies: run only when `hideSplash` changes
  useEffect(() => {
    if (!hideSplash) return;
    delayOtherWindows(); // iOS can't open another one, such as the line selector, before the splash screen has closed
    dismissSplash();
  }, [hideSplash]);
  const setOpen = () => {
    isOpen.current = true;
  };
  return (
    <>
      {!hideSplash && <StartupTasks {...splashProps} onReady={onReady} onOpen={setOpen} />}
      {children}
      {hideSplash && !isOpen.current && <FadingSplash />}
    </>
  );
});

const styles = StyleSheet.create({
  waiting: { ...StyleSheet.absoluteFill, backgroundColor: Colors.qlWhite },
  curtain: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
