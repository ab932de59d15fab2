import { appConfig } from '../../Config/appConfig';
import { getPageOrigin } from '../../Platform/getPageOrigin';

const {
  auth_url,
  auth_verified_url,
  auth_verification_url,
  base_url,
  seamless_login_redirection_url,
  user_actions_base_url,
} = appConfig;
const gateway = seamless_login_redirection_url.replace(/#.*/, '');

/** Page where users confirm their account's details. Redirects to `auth_verified_url`. */
export const VERIFICATION_PAGE = `${user_actions_base_url}${auth_verification_url}?redirect_uri=${auth_verified_url}`;

/** Only addresses of these origins may sign a user in. */
const TRUSTED_ORIGINS = [auth_url, gateway, base_url, user_actions_base_url].map(getPageOrigin);

/** Title and text of the error sheet, as paths in `appStrings.LANDING`. */
export type SignInError = readonly [title: string, text: string];
export const GENERAL_ERROR: SignInError = ['errorTitleGeneral', 'errorDescGeneral'];

/** Addresses that end a sign-in. Without an error, the user has cancelled it. */
const OUTCOMES: { substrings: string[]; error?: SignInError }[] = [
  { substrings: [`${auth_verified_url}?error=Cancelled`] },
  { substrings: ['The%20authorization%20has%20been%20cancelled%20by%20the%20user', '/connected'] },
  { substrings: ['too_many_pins', '/connected'], error: ['error1Title', 'error1Desc'] },
  { substrings: ['timeout', '/connected'], error: ['error2Title', 'error2Desc'] },
  { substrings: [`${gateway}#error=server_error`], error: GENERAL_ERROR },
  { substrings: [`${gateway}#error=verify_msisdn`], error: GENERAL_ERROR },
];

export const findSignInOutcome = (address: string) =>
  OUTCOMES.find(({ substrings }) => substrings.every((substring) => address.includes(substring)));

/** Returns the one-time ID of a completed sign-in. */
export function tokenId(address: string) {
  const id = /[?&#]tokens_id=([^&#]+)/i.exec(address)?.[1];
  const origin = getPageOrigin(address);
  if (!id || !origin || !TRUSTED_ORIGINS.includes(origin)) return undefined;
  try {
    return decodeURIComponent(id);
  } catch {
    return id; // wrongly encoded, so the back end will reject it
  }
}
