import type { LandingConfig } from '../../App/Store/flexLanding.ts';

const EVERYBODY = ['PrepaidUser', 'PostpaidUser', 'NonQuorvelUser'];

/** sca_landing_config_v2.json, without the operator's switches. `pictures` is the URL of the image folder. */
export const landingContent = (pictures: string): LandingConfig => ({
  flexLandingBanner: `${pictures}/flexLanding.svg`,
  scaLandingSlider: [{ image: `${pictures}/flexSlideConcept.svg` }, { image: `${pictures}/flexSlideOffer.svg` }],
  flexLink: new URL('/flex', pictures).href,
  flexListingPageBkBanner: `${pictures}/flexListing.svg`,
  flexListingPageIconsBanner: `${pictures}/flexReasonsPromotion.svg`,
  flexListingPageIconsBannerNormal: `${pictures}/flexReasons.svg`,
  flexProductPageBanner: `${pictures}/flexPlan.svg`,
  flexVoucherDetails: {
    voucherTitle: 'Voucher de 100 €',
    voucherContent:
      '<p>Primești pe SMS un voucher de <b>100 €</b> pentru un telefon nou, din Magazin Quorvel.</p><ul><li>Valabil 30 de zile</li><li>Un voucher pentru fiecare client</li></ul>',
  },
  flexSuccessPageBanner: `${pictures}/flexVoucher.svg`,
  flexSuccessButtonText: 'Alege-ți telefonul',
  flexSuccessNavigateScreen: 'EshopFlexPromoList',
  showFlexPromoCostControlBanner: true,
  flexPromoCostControlBanner: `${pictures}/flexPhones.svg`,
  scaErrorBannerText: 'Lucrăm la îmbunătățirea serviciilor. Te rugăm să revii puțin mai târziu.',
  eshopConfig: {
    showPhonesTab: true,
    phonesTabRoles: EVERYBODY,
    showSubscriptionsTab: true,
    subscriptionsTabRoles: EVERYBODY,
    showPrepaidSimTab: true,
    prepaidSimTabRoles: ['NonQuorvelUser'],
    showAccessoriesTab: true,
    accessoriesTabRoles: ['PostpaidUser', 'NonQuorvelUser'],
  },
});
