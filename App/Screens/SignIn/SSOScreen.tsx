import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { sendEventWithNetwork } from '../../Analytics/connectionEvents';
import { recordError } from '../../Analytics/crashReporter';
import { withPageTracker } from '../../Analytics/pageTracker';
import { TAGGING_CONSTANTS } from '../../Analytics/taggingConstants';
import { LoadingOverlay } from '../../Components/LoadingOverlay';
import { MYQLWebView } from '../../Components/MYQLWebView';
import { appConfig } from '../../Config/appConfig';
import { clearCookies } from '../../Platform/cookies';
import { nativeBridge } from '../../Platform/nativeBridge';
import type { WebFrameHandle } from '../../Platform/WebFrame';
import { rootNavigationService } from '../../Services/rootNavigationService';
import { AppActions } from '../../Store/app';
import { AuthActions } from '../../Store/auth';
import { useStoreState } from '../../Store/hooks';
import type { RootState } from '../../Store/reducers';
import { IS_ANDROID_DEVICE } from '../../Theme/AppTheme';
import { endOfAttempt, tokenId, VERIFICATION_PAGE } from './signInAddresses';

const { login_silver_webview: events } = TAGGING_CONSTANTS;

type Route = RouteProp<{ SSOScreen: { url: string; isSeamless: boolean } }>;

/** The operator's sign-in pages; the addresses they reach say what has come of it. */
export const SSOScreen = withPageTracker(function SSOScreen() {
  const navigation = useNavigation();
  const { url, isSeamless } = useRoute<Route>().params;
  const { getState, dispatch } = useStore<RootState>();
  const isSigningIn = useStoreState(({ auth }) => auth.loading);
  const isVerified = useStoreState(({ auth }) => auth.isVerified);
  // Once the account is confirmed the page stays as it is: the dashboard is on its way.
  const [page, setPage] = useState(url);
  if (!isVerified && page !== VERIFICATION_PAGE) setPage(VERIFICATION_PAGE);

  const view = useRef<WebFrameHandle>(null);
  const attempt = useRef({ isOver: false, isReloaded: false, usedId: '' }).current;

  const close = useCallback(() => {
    attempt.isOver = true;
    sendEventWithNetwork(events.close);
    nativeBridge.logOut();
    clearCookies().catch(recordError);
    dispatch(AuthActions.userLogoutRequest({ token: getState().auth.user?.accessToken }));
    rootNavigationService.resetTo('LandingScreen');
  }, [attempt, dispatch, getState]);

  const follow = useCallback(
    (address: string) => {
      const end = endOfAttempt(address);
      if (attempt.isOver) return;
      if (end) {
        if (end.error) dispatch(AppActions.displayError(...end.error));
        close();
        return;
      }

      const { user, isLoggedIn, loading } = getState().auth;
      if (address === appConfig.auth_verified_url) {
        const { accessToken } = user ?? {};
        if (accessToken && !isLoggedIn && !loading)
          dispatch(AuthActions.login({ id: { accessToken }, updateFlag: true, navigation, isSeamless }));
        return;
      }

      const isRedirect = isSeamless && address.startsWith(appConfig.seamless_login_redirection_url);
      if (isRedirect && !attempt.isReloaded) {
        attempt.isReloaded = true;
        if (IS_ANDROID_DEVICE) setTimeout(() => view.current?.reload(), 1000); // only then its page goes on
      }

      const id = tokenId(address);
      if (!id || id === attempt.usedId) return; // an address may be reported more than once
      attempt.usedId = id;
      dispatch(AuthActions.login({ id, navigation, isSeamless }));
    },
    [attempt, close, dispatch, getState, isSeamless, navigation],
  );

  return (
    <View style={styles.screen}>
      <MYQLWebView
        ref={view}
        uri={page}
        onClose={close}
        onRefrsh={() => sendEventWithNetwork(events.refresh)}
        onAddress={follow}
      />
      {isSigningIn && <LoadingOverlay />}
    </View>
  );
}, 'SSOScreen');

const styles = StyleSheet.create({ screen: { flex: 1 } });
