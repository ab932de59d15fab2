import type { LandingConfig } from '../../App/Store/flexLanding.ts';

/** sca_landing_config_v2.json but for its switches; `pictures` is the address of the folder that holds them. */
export const landingContent = (pictures: string): LandingConfig => ({
  flexLandingBanner: `${pictures}/flexLanding.svg`,
  scaErrorBannerText: 'Lucrăm la îmbunătățirea serviciilor. Te rugăm să revii puțin mai târziu.',
});
