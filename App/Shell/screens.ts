import type { ComponentType } from 'react';
import type { RouteName } from '../Navigation/routeNames';

type Screens = { [Name in RouteName]?: () => Promise<Record<Name, ComponentType>> };

/**
 * The file of each screen, which exports the screen under its route's name. It loads when the screen is first opened.
 * A screen whose times the analysts follow is wrapped by `withPageTracker` in its own file.
 */
export const screens: Screens = {
  AssociateServicesScreen: () => import('../Screens/SignIn/AssociateServicesScreen'),
  BillingScreen: () => import('../Screens/Billing/BillingScreen'),
  DashboardScreen: () => import('../Screens/Dashboard/DashboardScreen'),
  DashboardWebviewScreen: () => import('../Screens/Dashboard/DashboardWebviewScreen'),
  EshopDashboardScreen: () => import('../Screens/Shop/EshopDashboardScreen'),
  LandingScreen: () => import('../Screens/SignIn/LandingScreen'),
  OptionDetailsScreen: () => import('../Screens/TopUp/OptionDetailsScreen'),
  ORBBillDetailsScreen: () => import('../Screens/Billing/ORBBillDetailsScreen'),
  PaymentAgreementScreen: () => import('../Screens/PaymentAgreement/PaymentAgreementScreen'),
  PaymentWebView: () => import('../Screens/Billing/PaymentWebView'),
  PrimeSuccessScreen: () => import('../Screens/SimReplacement/PrimeSuccessScreen'),
  ProductDetailsScreen: () => import('../Screens/Shop/ProductDetailsScreen'),
  ProductListingScreen: () => import('../Screens/Shop/ProductListingScreen'),
  QuoFlexCartScreen: () => import('../Screens/FlexOrder/QuoFlexCartScreen'),
  QuoFlexDeliveryScreen: () => import('../Screens/FlexOrder/QuoFlexDeliveryScreen'),
  QuoFlexLandingScreen: () => import('../Screens/Flex/QuoFlexLandingScreen'),
  QuoFlexLandingWebView: () => import('../Screens/Flex/QuoFlexLandingWebView'),
  QuoFlexListScreen: () => import('../Screens/Flex/QuoFlexListScreen'),
  QuoFlexOrderSuccessScreen: () => import('../Screens/FlexOrder/QuoFlexOrderSuccessScreen'),
  QuoFlexPayWithNewCardScreen: () => import('../Screens/FlexOrder/QuoFlexPayWithNewCardScreen'),
  QuoFlexProductScreen: () => import('../Screens/Flex/QuoFlexProductScreen'),
  QuoFlexSummaryScreen: () => import('../Screens/FlexOrder/QuoFlexSummaryScreen'),
  RoamingScreen: () => import('../Screens/Roaming/RoamingScreen'),
  ScaErrorScreen: () => import('../Screens/Start/ScaErrorScreen'),
  SearchProductsScreen: () => import('../Screens/Shop/SearchProductsScreen'),
  SSOScreen: () => import('../Screens/SignIn/SSOScreen'),
  TopUpDashboardScreen: () => import('../Screens/TopUp/TopUpDashboardScreen'),
  UpdateProfileScreen: () => import('../Screens/SignIn/UpdateProfileScreen'),
  WelcomeScreen: () => import('../Screens/Start/WelcomeScreen'),
};
