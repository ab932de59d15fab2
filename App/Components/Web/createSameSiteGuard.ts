import { getPageOrigin } from '../../Platform/getPageOrigin';
import { openLink } from './openLink';

/** Creates a `shouldOpen` callback for a web page. Links to other sites open outside the app. */
export const createSameSiteGuard = (site: string) => (url: string, isByTap: boolean) => {
  const isWithin = getPageOrigin(url) === getPageOrigin(site) && url.includes(site);
  if (isWithin || !isByTap) return true;
  openLink(url);
  return false;
};
