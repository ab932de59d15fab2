import { appConfig } from '../Config/appConfig';
import { record } from '../Store/check';
import type { LandingConfig } from '../Store/flexLanding';
import { request } from './providers';

async function getQuoFlexLanding(): Promise<LandingConfig> {
  const file = { url: `${appConfig.sca_landing_config}.json`, timeout: 10_000 }; // the start waits for it
  return (await request('contentServer', file, record({}))).data;
}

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
