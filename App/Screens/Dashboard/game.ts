import { recordOnce } from '../../Analytics/crashReporter';
import { appConfig } from '../../Config/appConfig';
import type { AppUser } from '../../Customer/appUser';
import { isPostpaid, isSignedInNonCustomer } from '../../Customer/kinds';
import { showAlert } from '../../Navigation/alerts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { encryptText } from '../../Platform/hostRequests';
import type { Profile } from '../../Store/dashboard';
import { store } from '../../Store/store';

async function encrypt(value: unknown) {
  const result = value && (await encryptText(String(value)));
  if (!result) throw new Error('A value is missing, or the host could not encrypt it.');
  return result;
}

/** Each value is sent encrypted. */
function getPlayerHeaders(user: AppUser, profile: Profile) {
  const { webUser, legacyRole = {} } = user;
  if (isSignedInNonCustomer(user)) return { UID: webUser.phone_number };
  return {
    SUBSCRIBERID: legacyRole.qlSid,
    UID: legacyRole.qlPhoneNumber,
    ...(isPostpaid(user) && {
      ACTIVATIONDATE: profile.activationDate,
      SUBSCRIBEREFFECTIVEDATE: profile.subscriberEffectiveDate,
      BILLCYCLEDATE: profile.billCycleDate,
    }),
  };
}

function getRoleHeaders(user: AppUser, { isVMB = false, isTobe = false }: Profile) {
  const { webUser, legacyRole = {} } = user;
  if (isSignedInNonCustomer(user)) return { urole: webUser.user_role ?? '' };
  return {
    urole: legacyRole.qlSsoUserRole ?? '',
    isVMB: String(isVMB),
    ...(!isPostpaid(user) && { isTOBE: String(isTobe) }),
  };
}

/** Returns the headers for the game's first request. Rejects if a value is missing or can't be encrypted. */
export async function injectGamificationHeaders(user: AppUser, profile: Profile): Promise<Record<string, string>> {
  const values = Object.entries(getPlayerHeaders(user, profile));
  const encrypted = await Promise.all(values.map(async ([name, value]) => [name, await encrypt(value)]));
  return { ...Object.fromEntries(encrypted), ...getRoleHeaders(user, profile) };
}

/** Opens the game, or shows an error if the player's headers are incomplete. */
export async function openGame() {
  const { auth, dashboard } = store.getState();
  if (!auth.user) return;
  try {
    const gamificationHeaders = await injectGamificationHeaders(auth.user, dashboard.profile ?? {});
    const params = { webviewUrl: appConfig.gamification_url, gamificationHeaders };
    rootNavigationService.navigate('DashboardWebviewGamificationScreen', params);
  } catch (error) {
    recordOnce(error);
    showAlert('danger', 'alert_error_message', 'DashboardScreen');
  }
}
