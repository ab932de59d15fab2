import { appConfig } from '../Config/appConfig';
import { type LandingConfig, landingConfig } from '../Store/flexLanding';
import { request } from './request';

const getQuoFlexLanding = (): Promise<LandingConfig> =>
  request(
    'contentServer',
    { url: `${appConfig.sca_landing_config}.json`, timeout: 10_000 }, // the start waits for it
    landingConfig,
  );

let early: Promise<LandingConfig> | undefined;

export const landingApi = {
  /** Asks before the first screen is there, which then takes the answer. */
  prepare() {
    if (early) return;
    early = getQuoFlexLanding();
    early.catch(() => undefined); // told to the screen that takes it
  },
  take() {
    const answer = early ?? getQuoFlexLanding();
    early = undefined;
    return answer;
  },
};
