import axios from 'axios';
import { appConfig } from '../Config/appConfig';
import { record } from './check';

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

const isRecord = record({});

async function getQuoFlexLanding(): Promise<LandingConfig> {
  const { data } = await axios.get(`${appConfig.assets_url}${appConfig.sca_landing_config}.json`, {
    headers: { 'Cache-Control': 'no-cache', Pragma: 'no-cache', Expires: '0' },
    timeout: 10_000, // the start waits for it
  });
  return isRecord(data, 'landing configuration');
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
