import { appConfig } from '../../Config/appConfig';
import { pageOrigin } from '../../Platform/pageOrigin';

const { auth_url, auth_verified_url, auth_verification_url, seamless_login_redirection_url, user_actions_base_url } =
  appConfig;
const gateway = seamless_login_redirection_url.replace(/#.*/, '');

/** Where the customer confirms the account's details; it leads back to `auth_verified_url`. */
export const VERIFICATION_PAGE = `${user_actions_base_url}${auth_verification_url}?redirect_uri=${auth_verified_url}`;

/** Who may say that somebody has signed in. */
const TRUSTED_ORIGINS = [auth_url, gateway].map(pageOrigin);

/** The texts of the sheet that explains it. */
export type SignInError = readonly [title: string, text: string];
export const GENERAL_ERROR: SignInError = ['errorTitleGeneral', 'errorDescGeneral'];

/** Ends of an attempt; without an error the customer has given it up. */
const OUTCOMES: { substrings: string[]; error?: SignInError }[] = [
  { substrings: [`${auth_verified_url}?error=Cancelled`] },
  { substrings: ['The%20authorization%20has%20been%20cancelled%20by%20the%20user', '/connected'] },
  { substrings: ['too_many_pins', '/connected'], error: ['error1Title', 'error1Desc'] },
  { substrings: ['timeout', '/connected'], error: ['error2Title', 'error2Desc'] },
  { substrings: [`${gateway}#error=server_error`], error: GENERAL_ERROR },
  { substrings: [`${gateway}#error=verify_msisdn`], error: GENERAL_ERROR },
];

/** The end of the attempt that this address of the sign-in pages stands for. */
export const findSignInOutcome = (address: string) =>
  OUTCOMES.find(({ substrings }) => substrings.every((substring) => address.includes(substring)));

/** The one-time id of a finished sign-in. */
export function tokenId(address: string) {
  const id = /[?&#]tokens_id=([^&#]+)/i.exec(address)?.[1];
  if (!id || !TRUSTED_ORIGINS.includes(pageOrigin(address))) return undefined;
  try {
    return decodeURIComponent(id);
  } catch {
    return id; // the service refuses it
  }
}
