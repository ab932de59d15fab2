import { appConfig } from '../../Config/appConfig';
import { pageOrigin } from '../../Platform/pageOrigin';

const { auth_url, auth_verified_url, auth_verification_url, seamless_login_redirection_url, user_actions_base_url } =
  appConfig;
const gateway = seamless_login_redirection_url.replace(/#.*/, '');

/** Where the customer confirms the account's details; it leads back to `auth_verified_url`. */
export const VERIFICATION_PAGE = `${user_actions_base_url}${auth_verification_url}?redirect_uri=${auth_verified_url}`;

/** Who may say that somebody has signed in. */
const TRUSTED = [auth_url, gateway].map(pageOrigin);

/** The texts of the sheet that explains it. */
export type SignInError = readonly [title: string, text: string];
export const FAILED: SignInError = ['errorTitleGeneral', 'errorDescGeneral'];

/** Ends of an attempt; without an error the customer has given it up. */
const ENDS: { marks: string[]; error?: SignInError }[] = [
  { marks: [`${auth_verified_url}?error=Cancelled`] },
  { marks: ['The%20authorization%20has%20been%20cancelled%20by%20the%20user', '/connected'] },
  { marks: ['too_many_pins', '/connected'], error: ['error1Title', 'error1Desc'] },
  { marks: ['timeout', '/connected'], error: ['error2Title', 'error2Desc'] },
  { marks: [`${gateway}#error=server_error`], error: FAILED },
  { marks: [`${gateway}#error=verify_msisdn`], error: FAILED },
];

/** The end of the attempt that this address of the sign-in pages stands for. */
export const endOfAttempt = (address: string) =>
  ENDS.find(({ marks }) => marks.every((mark) => address.includes(mark)));

/** The one-time id of a finished sign-in. */
export function tokenId(address: string) {
  const id = /[?&#]tokens_id=([^&#]+)/i.exec(address)?.[1];
  if (!id || !TRUSTED.includes(pageOrigin(address))) return undefined;
  try {
    return decodeURIComponent(id);
  } catch {
    return id; // the service refuses it
  }
}
