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
  /** What the present one was given for. Taken until that is used: an app that is closed meanwhile never learns of it. */
  formerRefreshToken: string;
  /** Milliseconds since 1970. */
  accessExpires: number;
  /** Seconds that a new access token lives. */
  tokenLife: number;
  primeToken: string;
}

export const signedOut = (): Omit<Session, 'person'> => ({
  tokenId: '',
  accessToken: '',
  refreshToken: '',
  formerRefreshToken: '',
  accessExpires: 0,
  tokenLife: 3600,
  primeToken: '',
});

/** What a sign-in page gives the app once this person has signed in on it. */
export function issueTokenId(phone: Session, person: keyof People) {
  // Whoever was signed in before: a late call of theirs must not act for the new one.
  Object.assign(phone, { person, tokenId: randomUUID(), accessExpires: 0 });
  return phone.tokenId;
}

export function issueTokens(phone: Session, formerRefreshToken = phone.refreshToken) {
  const tokens = { accessToken: randomUUID(), refreshToken: randomUUID() };
  Object.assign(phone, { ...tokens, formerRefreshToken, accessExpires: Date.now() + phone.tokenLife * 1000 });
  return tokens;
}

/** Whether the refresh token is of the running session. */
export const isOfSession = (phone: Session, refreshToken: string) =>
  phone.refreshToken !== '' && [phone.refreshToken, phone.formerRefreshToken].includes(refreshToken);

/** Calls of the gateways that anybody may make. */
const OPEN = [
  'POST /sso/api-gateway/obtaintoken/',
  'GET /sso/api-gateway/system/configurations/',
  'POST /dxl-aws-sso/refresh/sca',
  'POST /dxl-aws-sso/logout/sca',
];

/** The gateways take the live access token only; the prime back end serves strangers too, but no dead token. */
export function isAdmitted(call: string, phone: Session, { react_cookie, authorization }: IncomingHttpHeaders) {
  const token = String(react_cookie ?? authorization ?? '').replace(/^(Authorization=|Bearer )/, '');
  const isGateway = /^\w+ \/(sso\/api-gateway|dxl-)/.test(call);
  if (isGateway) return OPEN.includes(call) || (token === phone.accessToken && Date.now() < phone.accessExpires);
  return token === '' || token === phone.primeToken || call.endsWith('/v1/acr');
}
