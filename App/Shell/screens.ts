import type { ComponentType } from 'react';
import type { RouteName } from '../Navigation/routeNames';

type Screens = { [Name in RouteName]?: () => Promise<Record<Name, ComponentType>> };

/**
 * The file of each screen, which exports the screen under its route's name. It loads when the screen is first opened.
 * A screen whose times the analysts follow is wrapped by `withPageTracker` in its own file.
 */
export const screens: Screens = {
  BillingScreen: () => import('../Screens/Billing/BillingScreen'),
  DashboardScreen: () => import('../Screens/Dashboard/DashboardScreen'),
  LandingScreen: () => import('../Screens/SignIn/LandingScreen'),
  ORBBillDetailsScreen: () => import('../Screens/Billing/ORBBillDetailsScreen'),
  QuoFlexCartScreen: () => import('../Screens/FlexOrder/QuoFlexCartScreen'),
  QuoFlexDeliveryScreen: () => import('../Screens/FlexOrder/QuoFlexDeliveryScreen'),
  QuoFlexLandingScreen: () => import('../Screens/Flex/QuoFlexLandingScreen'),
  QuoFlexLandingWebView: () => import('../Screens/Flex/QuoFlexLandingWebView'),
  QuoFlexListScreen: () => import('../Screens/Flex/QuoFlexListScreen'),
  QuoFlexOrderSuccessScreen: () => import('../Screens/FlexOrder/QuoFlexOrderSuccessScreen'),
  QuoFlexPayWithNewCardScreen: () => import('../Screens/FlexOrder/QuoFlexPayWithNewCardScreen'),
  QuoFlexProductScreen: () => import('../Screens/Flex/QuoFlexProductScreen'),
  QuoFlexSummaryScreen: () => import('../Screens/FlexOrder/QuoFlexSummaryScreen'),
  ScaErrorScreen: () => import('../Screens/Start/ScaErrorScreen'),
  SSOScreen: () => import('../Screens/SignIn/SSOScreen'),
  WelcomeScreen: () => import('../Screens/Start/WelcomeScreen'),
};
