import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { withPageTracker } from '../../Analytics/pageTracker';
import { MYQLWebView } from '../../Components/Web/MYQLWebView';
import { appConfig } from '../../Config/appConfig';
import { AuthActions } from '../../Store/auth';
import { store } from '../../Store/store';

const { user_actions_base_url, update_profile_url, update_profile_redirection_url: returnUrl } = appConfig;
const PAGE = `${user_actions_base_url}${update_profile_url}?redirect_uri=${returnUrl}`;
const EXIT_URLS = [returnUrl, `${returnUrl}?error=Cancelled`];

/** Web page where users change their data. Closing it reloads the profile, whether or not they saved. */
export const UpdateProfileScreen = withPageTracker(function UpdateProfileScreen() {
  const navigation = useNavigation();
  const hasLeft = useRef(false);
  function leave() {
    if (!hasLeft.current) navigation.goBack();
    hasLeft.current = true; // an address may be reported more than once
  }
  useEffect(
    () => () => {
      const { user } = store.getState().auth;
      if (!user) return;
      const { accessToken, refreshToken } = user;
      store.dispatch(AuthActions.login({ id: { accessToken, refreshToken }, updateFlag: true }));
    },
    [],
  );
  /** Used for both callbacks, because `onUrlChange` isn't called for an address that is blocked here. */
  function handleAddress(url: string) {
    const isEnd = EXIT_URLS.includes(url);
    if (isEnd) leave();
    return !isEnd;
  }
  return (
    <MYQLWebView
      uri={PAGE}
      onClose={leave}
      onUrlChange={handleAddress}
      onShouldStartLoadWithRequest={({ url }) => handleAddress(url)}
    />
  );
}, 'UpdateProfileScreen');
