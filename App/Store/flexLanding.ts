import { boolean, type Infer, list, optional, record, text } from './tools/schema';
import { errorPayload, slice } from './tools/slice';

const optionalBoolean = optional(boolean);
const optionalText = optional(text);
const roles = optional(list(text));

/** Feature flags, texts and images set by the operator. A missing flag counts as off. */
export const landingConfig = record({
  flexIsVisible: optionalBoolean,
  flexLandingBanner: optionalText,
  /** Opens the app on an error screen, for example during an outage. */
  showScaErrorBanner: optionalBoolean,
  scaErrorBannerText: optionalText,
  showNavLinkScaErrorBanner: optionalBoolean,
  /** Tiles on the shop's first screen, and the user roles that see them. */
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
  /** Carousel shown the first few times that the app is opened. */
  scaLandingSlider: optional(list(record({ image: text }))),
  flexLink: optionalText,
  flexListingPageBkBanner: optionalText,
  /** Images of the plans' benefits, with and without a promotion. */
  flexListingPageIconsBanner: optionalText,
  flexListingPageIconsBannerNormal: optionalText,
  flexProductPageBanner: optionalText,
  /** Promotions for a user's first Flex order. */
  flexOneMonthFreeIsVisible: optionalBoolean,
  flexVoucherIsVisible: optionalBoolean,
  /** `voucherContent` is HTML. */
  flexVoucherDetails: optional(record({ voucherTitle: optionalText, voucherContent: optionalText })),
  /** Image and button shown after an order with a voucher. The button opens an entry point of the shop. */
  flexSuccessPageBanner: optionalText,
  flexSuccessButtonText: optionalText,
  flexSuccessNavigateScreen: optionalText,
  /** Banner with phone offers for Flex subscribers, above their remaining allowances. */
  showFlexPromoCostControlBanner: optionalBoolean,
  flexPromoCostControlBanner: optionalText,
});
export type LandingConfig = Infer<typeof landingConfig>;

export const INITIAL_STATE = {
  /** Last configuration received. Persisted. */
  data: {} as LandingConfig,
  loading: null as boolean | null,
  errorType: undefined as unknown,
};

export const { Actions: FlexLandingActions, reducer: flexLandingReducer } = slice(
  'flexLanding',
  INITIAL_STATE,
  (on) => ({
    getQuoFlexLandingSuccess: on(
      (data: LandingConfig) => ({ data }),
      (_, { data }) => ({ data, loading: false }),
    ),
    /** Loads the file again. `onLoaded` is called with the new content. */
    reloadQuoFlexLanding: on((onLoaded: (config: LandingConfig) => void) => ({ onLoaded })),
    getQuoFlexLandingError: on(errorPayload, (_, { error }) => ({ errorType: error, loading: false })),
  }),
);
