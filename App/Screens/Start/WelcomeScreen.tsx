/*
 * Runs the startup: loads the landing file, counts the start, and then either asks about
 * background location or goes straight to the first screen. If it asks, the configuration waits in
 * the state until the prompt closes, and only then does the navigation follow. Because the screen
 * stays mounted below the others, it also opens the dashboard after a later sign-in.
 */
import { useEffect, useRef, useState } from 'react';
import { useHasLasted } from 'rn-qlx-foundation/Components/useHasLasted';
import { withPageTracker } from '../../Analytics/pageTracker';
import { requestBackgroundPermission } from '../../Components/Forms/requestPermission';
import { Spinner } from '../../Components/Notices/Spinner';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { withTimeout } from '../../Platform/withTimeout';
import { landingApi } from '../../Services/flexLanding';
import type { LandingConfig } from '../../Store/flexLanding';
import { FlexLandingActions } from '../../Store/flexLanding';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { PermissionsOnboardingOverlay } from './PermissionsOnboardingOverlay';
import { countFlexStart, countStart, showFirstScreen } from './startRouting';

/** How long signed-in users wait for the landing file. */
const CONFIG_TIMEOUT_MS = 4000;

/** Stores the result whenever it arrives, because other screens use it. */
const loadConfig = () =>
  landingApi.getConfig().then(
    (config) => {
      store.dispatch(FlexLandingActions.getQuoFlexLandingSuccess(config));
      return config;
    },
    (error): LandingConfig => {
      // A failure becomes an empty configuration, so the startup goes on without a banner or Flex.
      store.dispatch(FlexLandingActions.getQuoFlexLandingError(String(error)));
      return {};
    },
  );

/** Hidden at first, because most starts are quick. */
const LateSpinner = () => useHasLasted(true, 700) && <Spinner size="large" style={{ flex: 1 }} />;

/** Opens the first screen, and stays below all others until the user logs out. */
export const WelcomeScreen = withPageTracker(function WelcomeScreen() {
  const [config, setConfig] = useState<LandingConfig>();
  const [isPermissionPromptOpen, setPermissionPromptOpen] = useState(false);
  const [isLocationEnabled, setLocationEnabled] = useState(false);

  useEffect(() => {
    // Set by the cleanup and checked after the waits, so that a log-out during the startup can't
    // navigate any more.
    let isUnmounted = false;
    async function openFirstScreen() {
      const configRequest = loadConfig();
      const isCustomer = store.getState().auth.isLoggedIn;
      // The timeout only ends the waiting; loadConfig still stores a late result. Signed-out users
      // wait for the request itself.
      const config = await (isCustomer
        ? withTimeout(configRequest, CONFIG_TIMEOUT_MS).catch((): LandingConfig => ({}))
        : configRequest);
      // Comes before the counting, so that a start interrupted here doesn't use up a number.
      if (isUnmounted) return;
      const startCount = await countStart();
      // On a first start or with unreadable storage, the Flex counter isn't touched. Start 2 is
      // thus the first that can count for Flex.
      const isFlexStart = startCount !== undefined && startCount > 1 && (await countFlexStart(config));
      if (isUnmounted) return;
      // Hides the spinner and keeps the configuration for closePermissionOverlay.
      setConfig(config);
      if (startCount === 1) setPermissionPromptOpen(true);
      else showFirstScreen(config, isFlexStart);
    }
    openFirstScreen();
    return () => {
      isUnmounted = true;
    };
  }, []);

  // Opens the dashboard here, because a sign-in may also finish while another screen is on top.
  const isLoggedIn = useAppSelector(({ auth }) => auth.isLoggedIn === true);
  // Begins with the current value, so a user who is already signed in is left to openFirstScreen.
  // Only a change to signed in opens the dashboard below.
  const wasLoggedIn = useRef(isLoggedIn);
  useEffect(() => {
    if (isLoggedIn && !wasLoggedIn.current) rootNavigationService.navigate('DashboardScreen');
    wasLoggedIn.current = isLoggedIn;
  }, [isLoggedIn]);

  const isSplashGone = useAppSelector(({ app }) => app.hideSplash);
  // A ref changes at once, so a second tap during the permission request is ignored and can't
  // navigate twice.
  const isClosing = useRef(false);
  const closePermissionOverlay = async () => {
    if (isClosing.current) return;
    isClosing.current = true;
    // A failed request is ignored, so that it can't block the way to the first screen.
    if (isLocationEnabled) await requestBackgroundPermission().catch(() => {});
    setPermissionPromptOpen(false);
    showFirstScreen(config ?? {});
  };

  return (
    <>
      {!config && <LateSpinner />}
      <PermissionsOnboardingOverlay
        isModalVisible={isPermissionPromptOpen && isSplashGone}
        isBackgroundLocationChoiceEnabled={isLocationEnabled}
        toggleLocationSwitch={setLocationEnabled}
        closePermissionOverlay={closePermissionOverlay}
      />
    </>
  );
}, 'WelcomeScreen');
