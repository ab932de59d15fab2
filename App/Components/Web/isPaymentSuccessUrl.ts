import { appConfig } from '../../Config/appConfig';
import { getPageOrigin } from '../../Platform/getPageOrigin';

const getHost = (address: string) => getPageOrigin(address)?.split('//')[1];
/**
 * Returns the parts of the path and fragment. Ignores the query, because a bank's page may contain the success address
 * there, and the ID that Java servers add to the path for a new session.
 */
const getPathParts = (address: string) =>
  address
    .replace(/\?[^#]*/g, '')
    .replace(/;jsessionid=[^/#]*/gi, '')
    .replace('#', '/#')
    .split('/')
    .slice(3)
    .filter(Boolean);
/** Without a path, `successUrl` only matches the host's home page. */
function isAtOrBelow(address: string, successUrl: string): boolean {
  const parts = getPathParts(address);
  const successParts = getPathParts(successUrl);
  return successParts.length ? successParts.every((part, index) => parts[index] === part) : !parts.length;
}

const getQueryEntries = (address: string) =>
  new Map([...address.matchAll(/[?&]([^=&#]*)([^&#]*)/g)].map(([, name, value]) => [name, value]));
/** For example "state=ok" and "state=refused". Parameters that only one address has don't count. */
function hasConflictingQuery(address: string, successUrl: string): boolean {
  const entries = getQueryEntries(address);
  return [...getQueryEntries(successUrl)].some(([name, value]) => (entries.get(name) ?? value) !== value);
}

const successHosts = appConfig.paymentSuccessDomains.map(getHost);

export function isPaymentSuccessUrl(address: string, successUrl?: string | null): boolean {
  const host = getHost(address);
  if (!host) return false;
  const isSuccess =
    !!successUrl &&
    host === getHost(successUrl) &&
    isAtOrBelow(address, successUrl) &&
    !hasConflictingQuery(address, successUrl);
  return (
    isSuccess ||
    successHosts.some((successHost) => successHost && (host === successHost || host.endsWith(`.${successHost}`)))
  );
}
