import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { lazyComponent } from '../Components/Frame/lazyComponent';
import { NotBuiltScreen } from './NotBuiltScreen';

interface Route {
  /**
   * Loads when it is first opened; absent while the screen is still to come. A screen whose times the analysts follow
   * is wrapped by `withPageTracker` in its own file.
   */
  screen?: ComponentType & { preload?: () => Promise<void> };
  options?: NativeStackNavigationOptions;
}

/** For screens that must not be left by a swipe. */
const noSwipe = { gestureEnabled: false };

/** Every screen of the app under the name by which links, content files and the host know it. */
export const ROUTES = {
  // Start
  WelcomeScreen: {
    screen: lazyComponent(() => import('../Screens/Start/WelcomeScreen').then((file) => file.WelcomeScreen)),
  },
  ScaErrorScreen: {
    screen: lazyComponent(() => import('../Screens/Start/ScaErrorScreen').then((file) => file.ScaErrorScreen)),
    options: noSwipe,
  },
  // Sign-in
  LandingScreen: {
    screen: lazyComponent(() => import('../Screens/SignIn/LandingScreen').then((file) => file.LandingScreen)),
    options: noSwipe, // beneath it is the start, which shows nothing
  },
  SSOScreen: {
    screen: lazyComponent(() => import('../Screens/SignIn/SSOScreen').then((file) => file.SSOScreen)),
  },
  UpdateProfileScreen: {},
  AssociateServicesScreen: {},
  // Dashboard
  DashboardScreen: {
    screen: lazyComponent(() => import('../Screens/Dashboard/DashboardScreen').then((file) => file.DashboardScreen)),
    options: noSwipe,
  },
  DashboardWebviewScreen: {},
  // Bills and cards
  PayForAnother: {},
  PaymentAgreementScreen: {},
  BillingScreen: {
    screen: lazyComponent(() => import('../Screens/Billing/BillingScreen').then((file) => file.BillingScreen)),
  },
  ORBBillDetailsScreen: {},
  PaymentWebView: {},
  // Top-up
  TopUpDashboardScreen: {},
  OptionDetailsScreen: {},
  // Offers and account services
  VoLTEScreen: {},
  SimReplacementScreen: {},
  ScanBarCodeScreen: {},
  OfferInAdvanceScreen: {},
  OfferInAdvanceDetailsScreen: {},
  OfferInAdvancePreviewDetailsScreen: {},
  PrimeSuccessScreen: { options: noSwipe },
  RechargeCreditScreen: {},
  ChangeYourNumberScreen: {},
  // Roaming
  RoamingScreen: {},
  // Shop
  EshopDashboardScreen: {},
  SimListScreen: {},
  SimScreen: {},
  SubscriptionListScreen: {},
  SubscriptionScreen: {},
  SubscriptionSwitchFlowScreen: {},
  ProductListingScreen: {},
  ProductDetailsScreen: {},
  ShoppingCartScreen: {},
  CollectShippingAddressScreen: {},
  VettingScreen: {},
  SearchProductsScreen: {},
  OrderSummaryScreen: {},
  OrderConfirmationScreen: { options: noSwipe },
  OrderErrorScreen: { options: noSwipe },
  NewCardScreen: { options: noSwipe },
  MifiScreen: {},
  MifiCollectDataScreen: {},
  // Flex plan
  QuoFlexLandingScreen: { options: noSwipe },
  QuoFlexLandingWebView: {},
  QuoFlexListScreen: {},
  QuoFlexProductScreen: {},
  QuoFlexCartScreen: {},
  QuoFlexPortInDataScreen: {},
  QuoFlexCollectDataScreen: {},
  QuoFlexDeliveryScreen: {},
  QuoFlexSummaryScreen: {},
  QuoFlexOptionDetailsScreen: {},
  QuoFlexOrderSuccessScreen: { options: noSwipe },
  QuoFlexPortInInfoScreen: {},
  QuoFlexPayWithNewCardScreen: { options: noSwipe },
  // Prepaid registration
  PrepaidStartScreen: {},
  PersonalDataScreen: {},
  ErrorScreen: {},
  FinishRegistrationScreen: {},
  EnrollNewPhoneNumberScreen: {},
  ValidateNewPhoneNumberScreen: {},
  ConfirmNewPhoneNumberScreen: {},
  CameraScreen: {},
  CameraScreenScanRegCode: {},
  // TV
  QuorvelTvScreen: {},
  QtvWebviewScreen: {},
  AvailableQtvOptionsScreen: {},
  // Assistance and loyalty
  FAQScreen: {},
  DashboardWebviewScreenLoyalty: {},
  DashboardWebviewGamificationScreen: {},
  ShopsMapScreen: {},
  RequireServiceScreen: {},
} satisfies Record<string, Route>;
export type RouteName = keyof typeof ROUTES;

export const FIRST_ROUTE: RouteName = 'WelcomeScreen';

/** Loads the screen's file ahead of its first visit. */
export const preload = (name: RouteName) => (ROUTES as Record<RouteName, Route>)[name].screen?.preload?.();

export const routes = Object.entries<Route>(ROUTES).map(([name, { screen = NotBuiltScreen, options }]) => ({
  name,
  screen,
  options,
}));
