import { slice } from './slice';

/** The tiles of the shop's first page, and the roles that see each. */
interface EshopConfig {
  showPhonesTab?: boolean;
  phonesTabRoles?: string[];
  showSubscriptionsTab?: boolean;
  subscriptionsTabRoles?: string[];
  showPrepaidSimTab?: boolean;
  prepaidSimTabRoles?: string[];
  showAccessoriesTab?: boolean;
  accessoriesTabRoles?: string[];
}

/** Switches, texts and pictures that the operator sets for the whole app; what is missing counts as off. */
export interface LandingConfig {
  /** The Flex plan is offered. */
  flexIsVisible?: boolean;
  flexLandingBanner?: string;
  /** The system is declared unavailable: every start ends on the error screen. */
  showScaErrorBanner?: boolean;
  scaErrorBannerText?: string;
  showNavLinkScaErrorBanner?: boolean;
  eshopConfig?: EshopConfig;
  /** The carousel of the first starts. */
  scaLandingSlider?: { image?: string }[];
  /** The page that tells what Flex is. */
  flexLink?: string;
  flexListingPageBkBanner?: string;
  /** What the plans offer, with a promotion and without. */
  flexListingPageIconsBanner?: string;
  flexListingPageIconsBannerNormal?: string;
  flexProductPageBanner?: string;
  /** Two promotions, for whoever has never ordered the plan. */
  flexOneMonthFreeIsVisible?: boolean;
  flexVoucherIsVisible?: boolean;
  /** The content is HTML. */
  flexVoucherDetails?: { voucherTitle?: string; voucherContent?: string };
  /** What follows an order with a voucher: a picture and a button that leads to an entry point. */
  flexSuccessPageBanner?: string;
  flexSuccessButtonText?: string;
  flexSuccessNavigateScreen?: string;
  /** Phones at a price of their own for subscribers, above what they have left. */
  showFlexPromoCostControlBanner?: boolean;
  flexPromoCostControlBanner?: string;
}

export const INITIAL_STATE = {
  /** The last configuration that could be fetched; it outlives the run. */
  data: {} as LandingConfig,
  loading: null as boolean | null,
  errorType: undefined as unknown,
};

export const {
  Types: FlexLandingTypes,
  Actions: FlexLandingActions,
  Selectors: FlexLandingSelectors,
  reducer: flexLandingReducer,
} = slice('flexLanding', INITIAL_STATE, (on) => ({
  getQuoFlexLandingSuccess: on(
    (data: LandingConfig) => ({ data }),
    (_, { data }) => ({ data, loading: false }),
  ),
  getQuoFlexLandingError: on(
    (error: unknown) => ({ error }),
    (_, { error }) => ({ errorType: error, loading: false }),
  ),
}));
