import { boolean, type Infer, list, optional, record, text } from './schema';
import { slice } from './slice';

const optionalBoolean = optional(boolean);
const optionalText = optional(text);
const roles = optional(list(text));

/** Switches, texts and pictures that the operator sets for the whole app; what is missing counts as off. */
export const landingConfig = record({
  /** The Flex plan is offered. */
  flexIsVisible: optionalBoolean,
  flexLandingBanner: optionalText,
  /** The system is declared unavailable: every start ends on the error screen. */
  showScaErrorBanner: optionalBoolean,
  scaErrorBannerText: optionalText,
  showNavLinkScaErrorBanner: optionalBoolean,
  /** The tiles of the shop's first page, and the roles that see each. */
  eshopConfig: optional(
    record({
      showPhonesTab: optionalBoolean,
      phonesTabRoles: roles,
      showSubscriptionsTab: optionalBoolean,
      subscriptionsTabRoles: roles,
      showPrepaidSimTab: optionalBoolean,
      prepaidSimTabRoles: roles,
      showAccessoriesTab: optionalBoolean,
      accessoriesTabRoles: roles,
    }),
  ),
  /** The carousel of the first starts. */
  scaLandingSlider: optional(list(record({ image: text }))),
  /** The page that tells what Flex is. */
  flexLink: optionalText,
  flexListingPageBkBanner: optionalText,
  /** What the plans offer, with a promotion and without. */
  flexListingPageIconsBanner: optionalText,
  flexListingPageIconsBannerNormal: optionalText,
  flexProductPageBanner: optionalText,
  /** Two promotions, for whoever has never ordered the plan. */
  flexOneMonthFreeIsVisible: optionalBoolean,
  flexVoucherIsVisible: optionalBoolean,
  /** The content is HTML. */
  flexVoucherDetails: optional(record({ voucherTitle: optionalText, voucherContent: optionalText })),
  /** What follows an order with a voucher: a picture and a button that leads to an entry point. */
  flexSuccessPageBanner: optionalText,
  flexSuccessButtonText: optionalText,
  flexSuccessNavigateScreen: optionalText,
  /** Phones at a price of their own for subscribers, above what they have left. */
  showFlexPromoCostControlBanner: optionalBoolean,
  flexPromoCostControlBanner: optionalText,
});
export type LandingConfig = Infer<typeof landingConfig>;

export const INITIAL_STATE = {
  /** The last configuration that could be fetched; it outlives the run. */
  data: {} as LandingConfig,
  loading: null as boolean | null,
  errorType: undefined as unknown,
};

export const {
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
