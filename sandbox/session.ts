import { randomUUID } from 'node:crypto';
import type { IncomingHttpHeaders } from 'node:http';
import type { People } from './people.ts';

export interface Session {
  /** Remains set after a sign-out. */
  person: keyof People;
  /** Returned by the sign-in page. The app can exchange it for tokens once. */
  tokenId: string;
  accessToken: string;
  refreshToken: string;
  /** Still accepted, because an app that is closed during a refresh never receives the new token. */
  previousRefreshTokens: string[];
  /** In ms since 1970. */
  accessTokenExpiresAt: number;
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

/** Returns the id that the app exchanges for tokens after a sign-in. */
export function issueTokenId(phone: Session, person: keyof People) {
  // Expire the previous person's token, so that a late request of theirs doesn't act for the new person.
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

export const isSessionRefreshToken = (phone: Session, refreshToken: string) =>
  phone.refreshToken !== '' && [phone.refreshToken, ...phone.previousRefreshTokens].includes(refreshToken);

/** Gateway calls that don't need a token. */
const PUBLIC_CALLS = [
  'POST /sso/api-gateway/obtaintoken/',
  'GET /sso/api-gateway/system/configurations/',
  'POST /dxl-aws-sso/refresh/sca',
  'POST /dxl-aws-sso/logout/sca',
];

/**
 * Gateways only accept the current access token. Digital sales also accepts requests without a token, but not with an
 * invalid one.
 */
export function isAuthorized(call: string, phone: Session, { react_cookie, authorization }: IncomingHttpHeaders) {
  const token = String(react_cookie ?? authorization ?? '').replace(/^(Authorization=|Bearer )/, '');
  const isGateway = /^\w+ \/(sso\/api-gateway|dxl-)/.test(call);
  if (isGateway)
    return PUBLIC_CALLS.includes(call) || (token === phone.accessToken && Date.now() < phone.accessTokenExpiresAt);
  return token === '' || token === phone.primeToken || call.endsWith('/v1/acr');
}
