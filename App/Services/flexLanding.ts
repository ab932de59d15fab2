import { appConfig } from '../Config/appConfig';
import { type LandingConfig, landingConfig } from '../Store/flexLanding';
import { request } from './http/request';

const getQuoFlexLanding = (): Promise<LandingConfig> =>
  request(
    'contentServer',
    { url: `${appConfig.sca_landing_config}.json`, timeout: 10_000 }, // short, because the app's start waits for it
    landingConfig,
  );

let prefetched: Promise<LandingConfig> | undefined;

export const landingApi = {
  /** Whether this file can be loaded. Some phones keep reporting that there is no connection when there is one. */
  isReachable: () =>
    getQuoFlexLanding().then(
      () => true,
      () => false,
    ),
  /** Sends the request before the first screen is open. `getConfig` then returns its response. */
  prefetch() {
    if (prefetched) return;
    prefetched = getQuoFlexLanding();
    prefetched.catch(() => undefined); // the caller of `getConfig` handles the error
  },
  getConfig() {
    const response = prefetched ?? getQuoFlexLanding();
    prefetched = undefined;
    return response;
  },
};
