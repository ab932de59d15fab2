import { useEffect, useRef } from 'react';
import { logOut } from '../../Components/LogOut/logOut';
import { appConfig } from '../../Config/appConfig';
import type { AppUser } from '../../Customer/appUser';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { hostBridge } from '../../Platform/hostBridge';
import { onHostEvent } from '../../Platform/hostEvents';
import { SessionManager } from '../../Services/sessionManager';
import { AuthActions } from '../../Store/auth';
import { store } from '../../Store/store';
import { IS_ANDROID_DEVICE } from '../../Theme/device';

/** Businesses without a password can go on with one; everybody else begins anew. */
function showStart(user: AppUser | null) {
  if (user?.isSeamless && user.legacyRole?.customerType === 'nonquorvel')
    rootNavigationService.resetTo('SSOScreen', { url: `${appConfig.auth_url}/scaLogin`, isSeamless: false });
  else rootNavigationService.resetTo('WelcomeScreen');
}

interface Answers {
  refresh: () => void;
  /** The host has new campaign offers to show. */
  showCampaign: () => void;
}

/** What the host tells the dashboard from its own screens. */
export function useHostEvents(answers: Answers) {
  const latest = useRef(answers);
  latest.current = answers;
  useEffect(() => {
    const ends = [
      onHostEvent('updateReactRefreshToken', (tokens) => {
        if ('error' in tokens) {
          if (IS_ANDROID_DEVICE) hostBridge.goBack();
          return;
        }
        SessionManager.updateToken(tokens.accessToken, tokens.refreshToken);
        store.dispatch(AuthActions.refreshTokenSuccess(tokens));
        latest.current.refresh();
      }),
      onHostEvent('navigateToLandingScreen', () => {
        const { user } = store.getState().auth;
        logOut(user, () => showStart(user));
      }),
      onHostEvent('updateUserFactura', () => latest.current.refresh()),
      onHostEvent('callAdobeTarget', () => latest.current.showCampaign()),
    ];
    return () => {
      for (const end of ends) end();
    };
  }, []);
}
