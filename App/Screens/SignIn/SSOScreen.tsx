import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { sendEventWithNetwork } from '../../Analytics/connectionEvents';
import { withPageTracker } from '../../Analytics/pageTracker';
import { runSafely } from '../../Analytics/runSafely';
import { TAGGING_CONSTANTS } from '../../Analytics/taggingConstants';
import { LoadingOverlay } from '../../Components/Notices/LoadingOverlay';
import { MYQLWebView } from '../../Components/Web/MYQLWebView';
import { appConfig } from '../../Config/appConfig';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useRouteParams } from '../../Navigation/routeParams';
import { nativeBridge } from '../../Platform/nativeBridge';
import type { WebFrameHandle } from '../../Platform/WebFrame';
import { getPendingSessionCleanup } from '../../Platform/webSession';
import { AppActions } from '../../Store/app';
import { AuthActions } from '../../Store/auth';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { IS_ANDROID_DEVICE } from '../../Theme/AppTheme';
import { findSignInOutcome, GENERAL_ERROR, type SignInError, tokenId, VERIFICATION_PAGE } from './signInAddresses';

const { login_silver_webview: events } = TAGGING_CONSTANTS;

function cancelSignIn() {
  sendEventWithNetwork(events.close);
  runSafely(nativeBridge.logOut);
  // Logging out also clears the cookies of the sign-in pages.
  store.dispatch(AuthActions.userLogoutRequest({ token: store.getState().auth.user?.accessToken }));
}

/** Shows the operator's sign-in pages. Their addresses tell how the sign-in has ended. */
export const SSOScreen = withPageTracker(function SSOScreen() {
  const navigation = useNavigation();
  // Ignore later parameters, so that a link doesn't interrupt a sign-in.
  const [{ url, isSeamless }] = useState(useRouteParams<'SSOScreen'>());
  const isSigningIn = useAppSelector(({ auth }) => auth.loading);
  const isLoggedIn = useAppSelector(({ auth }) => auth.isLoggedIn);
  const hasUser = useAppSelector(({ auth }) => auth.user !== null);
  const isVerified = useAppSelector(({ auth }) => auth.isVerified);

  // Wait until the previous user's cookies are cleared. Otherwise, the page would sign them in again.
  const [isLoggingOut, setLoggingOut] = useState(() => getPendingSessionCleanup() !== undefined);
  useEffect(() => {
    getPendingSessionCleanup()?.then(() => setLoggingOut(false));
  }, []);

  const view = useRef<WebFrameHandle>(null);
  const attempt = useRef({ hasFinished: false, isOver: false, isReloaded: false, usedTokenId: '' }).current;

  function leave(error?: SignInError) {
    if (attempt.isOver) return;
    attempt.isOver = true;
    if (error) store.dispatch(AppActions.displayError(...error));
    cancelSignIn();
    rootNavigationService.resetTo('LandingScreen');
  }

  useEffect(() => {
    // The page itself can't continue after a failed sign-in.
    if (attempt.hasFinished && !isSigningIn && !hasUser) leave(GENERAL_ERROR);
  });

  function handleAddress(address: string) {
    if (attempt.isOver) return;
    const outcome = findSignInOutcome(address);
    if (outcome) return leave(outcome.error);

    const { user, loading } = store.getState().auth;
    if (address === appConfig.auth_verified_url) {
      if (!user || loading) return;
      attempt.hasFinished = true;
      const { accessToken } = user;
      // `isSeamless` comes from the user, not from the route: users may leave the confirmation page and return to it
      // through the other sign-in button.
      store.dispatch(
        AuthActions.login({ id: { accessToken }, updateFlag: true, navigation, isSeamless: user.isSeamless }),
      );
      return;
    }

    const isRedirect = isSeamless && address.startsWith(appConfig.seamless_login_redirection_url);
    if (isRedirect && !attempt.isReloaded) {
      attempt.isReloaded = true;
      if (IS_ANDROID_DEVICE) setTimeout(() => view.current?.reload(), 1000); // otherwise the page doesn't continue
    }

    const id = tokenId(address);
    if (!id || id === attempt.usedTokenId) return; // an address may be reported more than once
    attempt.usedTokenId = id;
    attempt.hasFinished = true;
    store.dispatch(AuthActions.login({ id, navigation, isSeamless }));
  }

  // After the sign-in, this screen stays below the dashboard. It must not load the page again when the user logs out
  // there.
  const isFocused = useIsFocused();
  const hasSignedIn = useRef(false);
  hasSignedIn.current ||= isLoggedIn;
  // Also called for the back button, so that the next user can't continue this sign-in.
  useEffect(
    () => () => {
      if (!attempt.isOver && !hasSignedIn.current && !store.getState().auth.isLoggedIn) cancelSignIn();
    },
    [attempt],
  );
  if (isLoggedIn || (hasSignedIn.current && !isFocused)) return <LoadingOverlay />;
  const page = hasUser && !isVerified ? VERIFICATION_PAGE : url;
  return (
    <View style={styles.screen}>
      <MYQLWebView
        ref={view}
        uri={isLoggingOut ? undefined : page}
        isBusy={isSigningIn}
        onClose={() => leave()}
        onRefrsh={() => sendEventWithNetwork(events.refresh)}
        onUrlChange={handleAddress}
      />
    </View>
  );
}, 'SSOScreen');

const styles = StyleSheet.create({ screen: { flex: 1 } });
