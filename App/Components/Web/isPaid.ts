import { appConfig } from '../../Config/appConfig';
import { pageOrigin } from '../../Platform/pageOrigin';

const host = (address: string) => pageOrigin(address)?.split('//')[1];
/** The parts of the path and of the fragment, but not the query: a bank's page may carry the return address there. */
const parts = (address: string) =>
  address
    .replace(/\?[^#]*/g, '')
    .replace('#', '/#')
    .split('/')
    .slice(3)
    .filter(Boolean);
/** An address without a path means the host's first page, not each of them. */
function isAtOrBelow(address: string, successUrl: string): boolean {
  const reached = parts(address);
  const wanted = parts(successUrl);
  return wanted.length ? wanted.every((part, at) => reached[at] === part) : !reached.length;
}

const entries = (address: string) =>
  new Map([...address.matchAll(/[?&]([^=&#]*)([^&#]*)/g)].map(([, name, value]) => [name, value]));
/** "state=ok" of one page against "state=refused" of the other; what only one of them has says nothing. */
function isOtherwise(address: string, successUrl: string): boolean {
  const given = entries(address);
  return [...entries(successUrl)].some(([name, value]) => (given.get(name) ?? value) !== value);
}

const domains = appConfig.paymentSuccessDomains.map(host);

/** Whether the address that a payment's page has reached says that it was paid. */
export function isPaid(address: string, successUrl?: string | null): boolean {
  const reached = host(address);
  if (!reached) return false;
  const isSuccess =
    !!successUrl &&
    reached === host(successUrl) &&
    isAtOrBelow(address, successUrl) &&
    !isOtherwise(address, successUrl);
  return isSuccess || domains.some((domain) => domain && (reached === domain || reached.endsWith(`.${domain}`)));
}
