/** Every screen of the app under the name by which links, content files and the host know it. */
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

/** Of a name from outside: whatever isn't in the table opens nothing. */
export const isRouteName = (name?: string): name is RouteName => ROUTE_NAMES.some((known) => known === name);

/** Screens of somebody who is signed out. */
export const SIGNED_OUT_ROUTES: RouteName[] = ['WelcomeScreen', 'SSOScreen', 'LandingScreen'];

/** Left only by a control of the screen itself. */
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
