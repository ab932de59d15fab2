import { appConfig } from '../Config/appConfig';
import { record } from '../Store/check';
import { request } from './providers';

/** Switches, texts and pictures that the operator sets for the whole app; what is missing counts as off. */
export interface LandingConfig {
  /** The Flex plan is offered. */
  flexIsVisible?: boolean;
  flexLandingBanner?: string;
  /** The system is declared unavailable: every start ends on the error screen. */
  showScaErrorBanner?: boolean;
  scaErrorBannerText?: string;
  showNavLinkScaErrorBanner?: boolean;
}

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
