import { appConfig } from '../../Config/appConfig';
import { pageOrigin } from '../../Platform/pageOrigin';

const host = (address: string) => pageOrigin(address)?.split('//')[1];
/** What follows the host, but not the query: a bank's page may carry the return address there. */
const path = (address: string) => address.split('?')[0].split('/').slice(3).join('/');

const entries = (address: string) =>
  new Map((address.split('#')[0].split('?')[1] ?? '').split('&').map((entry) => [entry.split('=')[0], entry] as const));
/** "state=ok" of one page against "state=refused" of the other; what only one of them has says nothing. */
function isOtherwise(address: string, successUrl: string): boolean {
  const given = entries(address);
  return [...entries(successUrl)].some(([name, entry]) => (given.get(name) ?? entry) !== entry);
}

const domains = appConfig.paymentSuccessDomains.map(host);

/** Whether the address that a payment's page has reached says that it was paid. */
export function isPaid(address: string, successUrl?: string | null): boolean {
  const reached = host(address);
  if (!reached) return false;
  const isSuccess =
    !!successUrl &&
    reached === host(successUrl) &&
    path(address).startsWith(path(successUrl)) &&
    !isOtherwise(address, successUrl);
  return isSuccess || domains.some((domain) => domain && (reached === domain || reached.endsWith(`.${domain}`)));
}
