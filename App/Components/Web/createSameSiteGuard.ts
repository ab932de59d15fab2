import { pageOrigin } from '../../Platform/pageOrigin';
import { openLink } from './openLink';

/**
 * Keeps a page within its site: what a customer presses there and leads elsewhere opens outside the app. For the
 * `shouldOpen` of a web page.
 */
export const createSameSiteGuard = (site: string) => (url: string, isByTap: boolean) => {
  const isWithin = pageOrigin(url) === pageOrigin(site) && url.includes(site);
  if (isWithin || !isByTap) return true;
  openLink(url);
  return false;
};
