import { appConfig } from '../Config/appConfig';
import { type LandingConfig, landingConfig } from '../Store/flexLanding';
import { request } from './request';

const getQuoFlexLanding = (): Promise<LandingConfig> =>
  request(
    'contentServer',
    { url: `${appConfig.sca_landing_config}.json`, timeout: 10_000 }, // the start waits for it
    landingConfig,
  );

let prefetched: Promise<LandingConfig> | undefined;

export const landingApi = {
  /** Asks before the first screen is there, which then takes the answer. */
  prefetch() {
    if (prefetched) return;
    prefetched = getQuoFlexLanding();
    prefetched.catch(() => undefined); // told to the screen that takes it
  },
  getConfig() {
    const response = prefetched ?? getQuoFlexLanding();
    prefetched = undefined;
    return response;
  },
};
