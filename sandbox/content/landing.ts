import type { LandingConfig } from '../../App/Store/flexLanding.ts';

const EVERYBODY = ['PrepaidUser', 'PostpaidUser', 'NonQuorvelUser'];

/** sca_landing_config_v2.json but for its switches; `pictures` is the address of the folder that holds them. */
export const landingContent = (pictures: string): LandingConfig => ({
  flexLandingBanner: `${pictures}/flexLanding.svg`,
  scaErrorBannerText: 'Lucrăm la îmbunătățirea serviciilor. Te rugăm să revii puțin mai târziu.',
  // Plans, SIM cards and routers can't be bought in the app yet.
  eshopConfig: {
    showPhonesTab: true,
    phonesTabRoles: EVERYBODY,
    showSubscriptionsTab: false,
    subscriptionsTabRoles: EVERYBODY,
    showPrepaidSimTab: false,
    prepaidSimTabRoles: ['NonQuorvelUser'],
    showAccessoriesTab: false,
    accessoriesTabRoles: ['PostpaidUser', 'NonQuorvelUser'],
  },
});
