import { appConfig } from '../Config/appConfig';
import { pageOrigin } from '../Platform/pageOrigin';

/** Without query and fragment: a bank's page may carry the return address in them before anything is paid. */
const place = (address: string) => address.split(/[?#]/)[0];

const host = (address: string) => pageOrigin(address)?.split('//')[1];

const domains = appConfig.paymentSuccessDomains.map(host);

/** Whether the address that a payment's page has reached says that it was paid. */
export function isPaid(address: string, successUrl?: string | null): boolean {
  const reached = place(address);
  const success = place(successUrl ?? '');
  const reachedHost = host(reached);
  return (
    (success !== '' && reached.includes(success)) ||
    domains.some((domain) => domain && (reachedHost === domain || reachedHost?.endsWith(`.${domain}`)))
  );
}
