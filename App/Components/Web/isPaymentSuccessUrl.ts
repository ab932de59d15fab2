import { appConfig } from '../../Config/appConfig';
import { getPageOrigin } from '../../Platform/getPageOrigin';

const host = (address: string) => getPageOrigin(address)?.split('//')[1];
/**
 * Returns the parts of the path and fragment. Ignores the query, because a bank's page may contain the success address
 * there.
 */
const getPathParts = (address: string) =>
  address
    .replace(/\?[^#]*/g, '')
    .replace('#', '/#')
    .split('/')
    .slice(3)
    .filter(Boolean);
/** Without a path, `successUrl` only matches the host's home page. */
function isAtOrBelow(address: string, successUrl: string): boolean {
  const reached = getPathParts(address);
  const wanted = getPathParts(successUrl);
  return wanted.length ? wanted.every((part, at) => reached[at] === part) : !reached.length;
}

const getQueryEntries = (address: string) =>
  new Map([...address.matchAll(/[?&]([^=&#]*)([^&#]*)/g)].map(([, name, value]) => [name, value]));
/** For example "state=ok" and "state=refused". Parameters that only one address has don't count. */
function hasConflictingQuery(address: string, successUrl: string): boolean {
  const reachedEntries = getQueryEntries(address);
  return [...getQueryEntries(successUrl)].some(([name, value]) => (reachedEntries.get(name) ?? value) !== value);
}

const domains = appConfig.paymentSuccessDomains.map(host);

export function isPaymentSuccessUrl(address: string, successUrl?: string | null): boolean {
  const reached = host(address);
  if (!reached) return false;
  const isSuccess =
    !!successUrl &&
    reached === host(successUrl) &&
    isAtOrBelow(address, successUrl) &&
    !hasConflictingQuery(address, successUrl);
  return isSuccess || domains.some((domain) => domain && (reached === domain || reached.endsWith(`.${domain}`)));
}
