import { pageOrigin } from '../../Platform/pageOrigin';
import { openLink } from './openLink';

/**
 * Keeps a page within its site: what a customer presses there and leads elsewhere opens outside the app. For the
 * `shouldOpen` of a web page.
 */
export const withinSite = (site: string) => (url: string, isByPress: boolean) => {
  const isWithin = pageOrigin(url) === pageOrigin(site) && url.includes(site);
  if (isWithin || !isByPress) return true;
  openLink(url);
  return false;
};
