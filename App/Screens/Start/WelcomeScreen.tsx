import { useCallback, useEffect, useRef, useState } from 'react';
import { ActivityIndicator } from 'react-native';
import { useStore } from 'react-redux';
import { withPageTracker } from '../../Analytics/pageTracker';
import { requestBackgroundPermission } from '../../Components/requestPermission';
import { type LandingConfig, landingApi } from '../../Services/landing';
import { rootNavigationService } from '../../Services/rootNavigationService';
import { FlexLandingActions } from '../../Store/flexLanding';
import { useDispatch, useStoreState } from '../../Store/hooks';
import type { RootState } from '../../Store/reducers';
import { Colors } from '../../Theme/AppTheme';
import { PermissionsOnboardingOverlay } from './PermissionsOnboardingOverlay';
import { countStart, isFlexShown } from './startRouting';

const { navigate } = rootNavigationService;

/** Most starts are over before it shows. */
function LateSpinner() {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), 700);
    return () => clearTimeout(timer);
  }, []);
  return isLate && <ActivityIndicator size="large" color={Colors.qlRed} style={{ flex: 1 }} />;
}

/** Decides where a start leads, and stays beneath all other screens until a log-out. */
export const WelcomeScreen = withPageTracker(function WelcomeScreen() {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  const isGone = useRef(false);
  const [landing, setLanding] = useState<LandingConfig>({});
  const isSplashGone = useStoreState(({ app }) => app.hideSplash);
  const [isLoading, setLoading] = useState(true);
  const [isAsking, setAsking] = useState(false);
  const [isLocationWanted, setLocationWanted] = useState(false);

  const goOn = useCallback(
    ({ showScaErrorBanner, scaErrorBannerText, showNavLinkScaErrorBanner }: LandingConfig, isFlexStart = false) => {
      if (isGone.current) return;
      setAsking(false);
      if (showScaErrorBanner === true)
        navigate('ScaErrorScreen', { errorMessage: scaErrorBannerText, showNavLinkScaErrorBanner });
      else if (isFlexStart) navigate('QuoFlexLandingScreen');
      else navigate(getState().auth.isLoggedIn ? 'DashboardScreen' : 'LandingScreen');
    },
    [getState],
  );

  useEffect(() => {
    isGone.current = false;
    async function start() {
      let config: LandingConfig = {};
      try {
        config = await landingApi.take();
        if (isGone.current) return;
        dispatch(FlexLandingActions.getQuoFlexLandingSuccess(config));
      } catch (error) {
        if (isGone.current) return;
        dispatch(FlexLandingActions.getQuoFlexLandingError(String(error)));
      }
      const starts = await countStart();
      setLanding(config);
      setLoading(false);
      if (starts === 1) setAsking(true);
      else goOn(config, starts !== undefined && (await isFlexShown(config)));
    }
    start();
    return () => {
      isGone.current = true;
    };
  }, [dispatch, goOn]);

  // A sign-in may also end on a screen above this one.
  const isLoggedIn = useStoreState(({ auth }) => auth.isLoggedIn === true);
  const wasLoggedIn = useRef(isLoggedIn);
  useEffect(() => {
    if (isLoggedIn && !wasLoggedIn.current) navigate('DashboardScreen');
    wasLoggedIn.current = isLoggedIn;
  }, [isLoggedIn]);

  const isClosing = useRef(false);
  const closePermissionOverlay = async () => {
    if (isClosing.current) return;
    isClosing.current = true;
    if (isLocationWanted) await requestBackgroundPermission().catch(() => undefined);
    goOn(landing);
  };

  return (
    <>
      {isLoading && <LateSpinner />}
      <PermissionsOnboardingOverlay
        isModalVisible={isAsking && isSplashGone}
        isBackgroundLocationChoiceEnabled={isLocationWanted}
        toggleLocationSwitch={() => setLocationWanted(!isLocationWanted)}
        closePermissionOverlay={closePermissionOverlay}
      />
    </>
  );
}, 'WelcomeScreen');
