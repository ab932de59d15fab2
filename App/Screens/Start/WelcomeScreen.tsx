import { useEffect, useRef, useState } from 'react';
import { withPageTracker } from '../../Analytics/pageTracker';
import { requestBackgroundPermission } from '../../Components/Forms/requestPermission';
import { Spinner } from '../../Components/Notices/Spinner';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { landingApi } from '../../Services/flexLanding';
import type { LandingConfig } from '../../Store/flexLanding';
import { FlexLandingActions } from '../../Store/flexLanding';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { PermissionsOnboardingOverlay } from './PermissionsOnboardingOverlay';
import { countStart, shouldShowFlex, showFirstScreen } from './startRouting';

/** Who is signed in has come for their account: the operator's news is for later then. */
const CONFIG_TIMEOUT_MS = 4000;
/** iOS asks nobody, and says nothing of it, where the host gives no reason for the question. */
const PERMISSION_TIMEOUT_MS = 5000;
const resolveEmptyAfter = (delayMs: number) =>
  new Promise<LandingConfig>((resolve) => setTimeout(() => resolve({}), delayMs));

/** Whenever it comes, the other screens have it. */
const loadConfig = () =>
  landingApi.getConfig().then(
    (config) => {
      store.dispatch(FlexLandingActions.getQuoFlexLandingSuccess(config));
      return config;
    },
    (error): LandingConfig => {
      store.dispatch(FlexLandingActions.getQuoFlexLandingError(String(error)));
      return {};
    },
  );

/** Most starts are over before it shows. */
function LateSpinner() {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), 700);
    return () => clearTimeout(timer);
  }, []);
  return isLate && <Spinner size="large" style={{ flex: 1 }} />;
}

/** Decides where a start leads, and stays beneath all other screens until a log-out. */
export const WelcomeScreen = withPageTracker(function WelcomeScreen() {
  /** Absent until the start knows what the operator has set for the app. */
  const [config, setConfig] = useState<LandingConfig>();
  const [isPermissionPromptOpen, setPermissionPromptOpen] = useState(false);
  const [isLocationWanted, setLocationWanted] = useState(false);

  useEffect(() => {
    let isUnmounted = false;
    async function openFirstScreen() {
      const configRequest = loadConfig();
      const isCustomer = store.getState().auth.isLoggedIn;
      const config = await (isCustomer
        ? Promise.race([configRequest, resolveEmptyAfter(CONFIG_TIMEOUT_MS)])
        : configRequest);
      if (isUnmounted) return;
      const startCount = await countStart();
      const isFlexStart = startCount !== undefined && startCount > 1 && (await shouldShowFlex(config));
      if (isUnmounted) return;
      setConfig(config);
      if (startCount === 1) setPermissionPromptOpen(true);
      else showFirstScreen(config, isFlexStart);
    }
    openFirstScreen();
    return () => {
      isUnmounted = true;
    };
  }, []);

  // A sign-in may also end on a screen above this one.
  const isLoggedIn = useAppSelector(({ auth }) => auth.isLoggedIn === true);
  const wasLoggedIn = useRef(isLoggedIn);
  useEffect(() => {
    if (isLoggedIn && !wasLoggedIn.current) rootNavigationService.navigate('DashboardScreen');
    wasLoggedIn.current = isLoggedIn;
  }, [isLoggedIn]);

  const isSplashGone = useAppSelector(({ app }) => app.hideSplash);
  const isClosing = useRef(false);
  const closePermissionOverlay = async () => {
    if (isClosing.current) return;
    isClosing.current = true;
    const permissionRequest = isLocationWanted && requestBackgroundPermission().catch(() => undefined);
    await Promise.race([permissionRequest, resolveEmptyAfter(PERMISSION_TIMEOUT_MS)]);
    setPermissionPromptOpen(false);
    showFirstScreen(config ?? {});
  };

  return (
    <>
      {!config && <LateSpinner />}
      <PermissionsOnboardingOverlay
        isModalVisible={isPermissionPromptOpen && isSplashGone}
        isBackgroundLocationChoiceEnabled={isLocationWanted}
        toggleLocationSwitch={setLocationWanted}
        closePermissionOverlay={closePermissionOverlay}
      />
    </>
  );
}, 'WelcomeScreen');
