/** All screens. Links, content files and the host use the same names. */
export const ROUTE_NAMES = [
  // Start
  'WelcomeScreen',
  'ScaErrorScreen',
  // Sign-in
  'LandingScreen',
  'SSOScreen',
  'UpdateProfileScreen',
  'AssociateServicesScreen',
  // Dashboard
  'DashboardScreen',
  'DashboardWebviewScreen',
  // Bills and cards
  'PayForAnother',
  'PaymentAgreementScreen',
  'BillingScreen',
  'ORBBillDetailsScreen',
  'PaymentWebView',
  // Top-up
  'TopUpDashboardScreen',
  'OptionDetailsScreen',
  // Offers and account services
  'VoLTEScreen',
  'SimReplacementScreen',
  'ScanBarCodeScreen',
  'OfferInAdvanceScreen',
  'OfferInAdvanceDetailsScreen',
  'OfferInAdvancePreviewDetailsScreen',
  'PrimeSuccessScreen',
  'RechargeCreditScreen',
  'ChangeYourNumberScreen',
  // Roaming
  'RoamingScreen',
  // Shop
  'EshopDashboardScreen',
  'SimListScreen',
  'SimScreen',
  'SubscriptionListScreen',
  'SubscriptionScreen',
  'SubscriptionSwitchFlowScreen',
  'ProductListingScreen',
  'ProductDetailsScreen',
  'ShoppingCartScreen',
  'CollectShippingAddressScreen',
  'VettingScreen',
  'SearchProductsScreen',
  'OrderSummaryScreen',
  'OrderConfirmationScreen',
  'OrderErrorScreen',
  'NewCardScreen',
  'MifiScreen',
  'MifiCollectDataScreen',
  // Flex plan
  'QuoFlexLandingScreen',
  'QuoFlexLandingWebView',
  'QuoFlexListScreen',
  'QuoFlexProductScreen',
  'QuoFlexCartScreen',
  'QuoFlexPortInDataScreen',
  'QuoFlexCollectDataScreen',
  'QuoFlexDeliveryScreen',
  'QuoFlexSummaryScreen',
  'QuoFlexOptionDetailsScreen',
  'QuoFlexOrderSuccessScreen',
  'QuoFlexPortInInfoScreen',
  'QuoFlexPayWithNewCardScreen',
  // Prepaid registration
  'PrepaidStartScreen',
  'PersonalDataScreen',
  'ErrorScreen',
  'FinishRegistrationScreen',
  'EnrollNewPhoneNumberScreen',
  'ValidateNewPhoneNumberScreen',
  'ConfirmNewPhoneNumberScreen',
  'CameraScreen',
  'CameraScreenScanRegCode',
  // TV
  'QuorvelTvScreen',
  'QtvWebviewScreen',
  'AvailableQtvOptionsScreen',
  // Assistance and loyalty
  'FAQScreen',
  'DashboardWebviewScreenLoyalty',
  'DashboardWebviewGamificationScreen',
  'ShopsMapScreen',
  'RequireServiceScreen',
] as const;
export type RouteName = (typeof ROUTE_NAMES)[number];

export const isRouteName = (name?: string): name is RouteName => ROUTE_NAMES.some((routeName) => routeName === name);

export const SIGNED_OUT_ROUTES: RouteName[] = ['WelcomeScreen', 'SSOScreen', 'LandingScreen'];

/** Screens that can't show an alert, because they have no header with a banner. */
export const ROUTES_WITHOUT_ALERTS = [
  'WelcomeScreen',
  'ScaErrorScreen',
  'LandingScreen',
  'SSOScreen',
  'UpdateProfileScreen',
  'AssociateServicesScreen',
  'PayForAnother',
  'PaymentAgreementScreen',
  'BillingScreen',
  'ORBBillDetailsScreen',
  'PaymentWebView',
  'OptionDetailsScreen',
  'QuoFlexLandingScreen',
  'QuoFlexOrderSuccessScreen',
  'FAQScreen',
  'DashboardWebviewGamificationScreen',
] as const;
export type AlertRoute = Exclude<RouteName, (typeof ROUTES_WITHOUT_ALERTS)[number]>;

/** Screens that users can only leave with the buttons on them. */
export const ROUTES_WITHOUT_BACK: RouteName[] = [
  'QuoFlexLandingScreen',
  'OrderConfirmationScreen',
  'OrderErrorScreen',
  'NewCardScreen',
  'PrimeSuccessScreen',
  'ScaErrorScreen',
  'QuoFlexOrderSuccessScreen',
  'QuoFlexPayWithNewCardScreen',
];

/**
 * Screens that stay open when the user switches lines: those where a line can be selected (the list of Flex plans is
 * below one of them), the bank's pages, and those without a way back, such as order results. All others were opened for
 * the previous line.
 */
export const ROUTES_KEPT_ON_LINE_CHANGE: RouteName[] = [
  'AssociateServicesScreen',
  'PaymentWebView',
  'QuoFlexListScreen',
  'QuoFlexProductScreen',
  'RechargeCreditScreen',
  'RoamingScreen',
  ...ROUTES_WITHOUT_BACK,
];

/** Screens that sell something by its ID. The back end charges the current price, whatever the screen shows. */
export const ROUTES_WITH_PRICES: RouteName[] = [
  'AvailableQtvOptionsScreen',
  'ChangeYourNumberScreen',
  'OfferInAdvanceDetailsScreen',
  'OfferInAdvanceScreen',
  'OptionDetailsScreen',
  'QuoFlexListScreen',
  'QuoFlexOptionDetailsScreen',
  'QuoFlexProductScreen',
  'RoamingScreen',
  'TopUpDashboardScreen',
];
