import { type RouteProp, useIsFocused, useNavigation, useRoute } from '@react-navigation/native';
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

type Route = RouteProp<{ SSOScreen: { url: string; isSeamless: boolean } }>;

function cancelSignIn() {
  sendEventWithNetwork(events.close);
  runSafely(nativeBridge.logOut);
  // The log-out clears the cookies of the sign-in pages as well.
  store.dispatch(AuthActions.userLogoutRequest({ token: store.getState().auth.user?.accessToken }));
}

/** The operator's sign-in pages; the addresses they reach say what has come of it. */
export const SSOScreen = withPageTracker(function SSOScreen() {
  const navigation = useNavigation();
  // A link that comes meanwhile names a page as well: whoever is signing in goes on with theirs.
  const [{ url, isSeamless }] = useState(useRoute<Route>().params);
  const isSigningIn = useAppSelector(({ auth }) => auth.loading);
  const isLoggedIn = useAppSelector(({ auth }) => auth.isLoggedIn);
  const hasUser = useAppSelector(({ auth }) => auth.user !== null);
  const isVerified = useAppSelector(({ auth }) => auth.isVerified);

  // The former customer's cookies would sign them in once more.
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
    if (attempt.hasFinished && !isSigningIn && !hasUser) leave(GENERAL_ERROR); // the page itself can't go on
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
      // Whichever road was chosen since, this account has a password: the confirmation may have been left and taken up again.
      store.dispatch(
        AuthActions.login({ id: { accessToken }, updateFlag: true, navigation, isSeamless: user.isSeamless }),
      );
      return;
    }

    const isRedirect = isSeamless && address.startsWith(appConfig.seamless_login_redirection_url);
    if (isRedirect && !attempt.isReloaded) {
      attempt.isReloaded = true;
      if (IS_ANDROID_DEVICE) setTimeout(() => view.current?.reload(), 1000); // only then its page goes on
    }

    const id = tokenId(address);
    if (!id || id === attempt.usedTokenId) return; // an address may be reported more than once
    attempt.usedTokenId = id;
    attempt.hasFinished = true;
    store.dispatch(AuthActions.login({ id, navigation, isSeamless }));
  }

  // The page closes at the sign-in. It must not load again beneath the dashboard when the customer logs out there.
  const isFocused = useIsFocused();
  const hasSignedIn = useRef(false);
  hasSignedIn.current ||= isLoggedIn;
  // By the back key too: the next person must not go on with what somebody else has begun.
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
