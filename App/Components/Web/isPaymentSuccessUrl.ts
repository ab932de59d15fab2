import { appConfig } from '../../Config/appConfig';
import { pageOrigin } from '../../Platform/pageOrigin';

const host = (address: string) => pageOrigin(address)?.split('//')[1];
/** The parts of the path and of the fragment, but not the query: a bank's page may carry the return address there. */
const getPathParts = (address: string) =>
  address
    .replace(/\?[^#]*/g, '')
    .replace('#', '/#')
    .split('/')
    .slice(3)
    .filter(Boolean);
/** An address without a path means the host's first page, not each of them. */
function isAtOrBelow(address: string, successUrl: string): boolean {
  const reached = getPathParts(address);
  const wanted = getPathParts(successUrl);
  return wanted.length ? wanted.every((part, at) => reached[at] === part) : !reached.length;
}

const getQueryEntries = (address: string) =>
  new Map([...address.matchAll(/[?&]([^=&#]*)([^&#]*)/g)].map(([, name, value]) => [name, value]));
/** "state=ok" of one page against "state=refused" of the other; what only one of them has says nothing. */
function hasConflictingQuery(address: string, successUrl: string): boolean {
  const reachedEntries = getQueryEntries(address);
  return [...getQueryEntries(successUrl)].some(([name, value]) => (reachedEntries.get(name) ?? value) !== value);
}

const domains = appConfig.paymentSuccessDomains.map(host);

/** Whether the address that a payment's page has reached says that it was paid. */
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
