import { appConfig } from '../Config/appConfig';
import { record } from '../Store/check';
import type { LandingConfig } from '../Store/flexLanding';
import { request } from './request';

const getQuoFlexLanding = (): Promise<LandingConfig> =>
  request(
    'contentServer',
    { url: `${appConfig.sca_landing_config}.json`, timeout: 10_000 }, // the start waits for it
    record({}),
  );

let early: Promise<LandingConfig> | undefined;

export const landingApi = {
  /** Asks while the splash still opens; the first screen then takes the answer. */
  prepare() {
    early = getQuoFlexLanding();
    early.catch(() => undefined); // told to the screen that takes it
  },
  take() {
    const answer = early ?? getQuoFlexLanding();
    early = undefined;
    return answer;
  },
};
