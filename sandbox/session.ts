import { randomUUID } from 'node:crypto';
import type { IncomingHttpHeaders } from 'node:http';
import type { People } from './people.ts';

/** The session of the phone's customer, as the sign-in service keeps it. */
export interface Session {
  /** Who is signed in, or could be. */
  person: keyof People;
  /** Given to the app by the sign-in page, good for one exchange. */
  tokenId: string;
  accessToken: string;
  refreshToken: string;
  /** The one before, and what the present one was given for: an app that is closed meanwhile never learns of either. */
  previousRefreshTokens: string[];
  /** Milliseconds since 1970. */
  accessTokenExpiresAt: number;
  /** Seconds that a new access token lives. */
  tokenLifetimeSeconds: number;
  primeToken: string;
}

export const createSignedOutSession = (): Omit<Session, 'person'> => ({
  tokenId: '',
  accessToken: '',
  refreshToken: '',
  previousRefreshTokens: [],
  accessTokenExpiresAt: 0,
  tokenLifetimeSeconds: 3600,
  primeToken: '',
});

/** What a sign-in page gives the app once this person has signed in on it. */
export function issueTokenId(phone: Session, person: keyof People) {
  // Whoever was signed in before: a late call of theirs must not act for the new one.
  Object.assign(phone, { person, tokenId: randomUUID(), accessTokenExpiresAt: 0 });
  return phone.tokenId;
}

export function issueTokens(phone: Session, usedRefreshToken = phone.refreshToken) {
  const tokens = { accessToken: randomUUID(), refreshToken: randomUUID() };
  const previousRefreshTokens = [phone.refreshToken, usedRefreshToken];
  Object.assign(phone, {
    ...tokens,
    previousRefreshTokens,
    accessTokenExpiresAt: Date.now() + phone.tokenLifetimeSeconds * 1000,
  });
  return tokens;
}

/** Whether the refresh token is of the running session. */
export const isSessionRefreshToken = (phone: Session, refreshToken: string) =>
  phone.refreshToken !== '' && [phone.refreshToken, ...phone.previousRefreshTokens].includes(refreshToken);

/** Calls of the gateways that anybody may make. */
const PUBLIC_CALLS = [
  'POST /sso/api-gateway/obtaintoken/',
  'GET /sso/api-gateway/system/configurations/',
  'POST /dxl-aws-sso/refresh/sca',
  'POST /dxl-aws-sso/logout/sca',
];

/** The gateways take the live access token only; the prime back end serves strangers too, but no dead token. */
export function isAuthorized(call: string, phone: Session, { react_cookie, authorization }: IncomingHttpHeaders) {
  const token = String(react_cookie ?? authorization ?? '').replace(/^(Authorization=|Bearer )/, '');
  const isGateway = /^\w+ \/(sso\/api-gateway|dxl-)/.test(call);
  if (isGateway)
    return PUBLIC_CALLS.includes(call) || (token === phone.accessToken && Date.now() < phone.accessTokenExpiresAt);
  return token === '' || token === phone.primeToken || call.endsWith('/v1/acr');
}
