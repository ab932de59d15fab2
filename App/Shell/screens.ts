import type { ComponentType } from 'react';
import type { RouteName } from '../Navigation/routeNames';

type Screens = { [Name in RouteName]?: () => Promise<Record<Name, ComponentType>> };

/**
 * The file of each screen, which exports the screen under its route's name. It loads when the screen is first opened.
 * A screen whose times the analysts follow is wrapped by `withPageTracker` in its own file.
 */
export const screens: Screens = {
  AssociateServicesScreen: () => import('../Screens/SignIn/AssociateServicesScreen'),
  AvailableQtvOptionsScreen: () => import('../Screens/Tv/AvailableQtvOptionsScreen'),
  BillingScreen: () => import('../Screens/Billing/BillingScreen'),
  CameraScreen: () => import('../Screens/Registration/CameraScreen'),
  CameraScreenScanRegCode: () => import('../Screens/Registration/CameraScreenScanRegCode'),
  ConfirmNewPhoneNumberScreen: () => import('../Screens/Registration/ConfirmNewPhoneNumberScreen'),
  DashboardScreen: () => import('../Screens/Dashboard/DashboardScreen'),
  DashboardWebviewScreen: () => import('../Screens/Dashboard/DashboardWebviewScreen'),
  EnrollNewPhoneNumberScreen: () => import('../Screens/Registration/EnrollNewPhoneNumberScreen'),
  ErrorScreen: () => import('../Screens/Registration/ErrorScreen'),
  EshopDashboardScreen: () => import('../Screens/Shop/EshopDashboardScreen'),
  FinishRegistrationScreen: () => import('../Screens/Registration/FinishRegistrationScreen'),
  LandingScreen: () => import('../Screens/SignIn/LandingScreen'),
  OptionDetailsScreen: () => import('../Screens/TopUp/OptionDetailsScreen'),
  ORBBillDetailsScreen: () => import('../Screens/Billing/ORBBillDetailsScreen'),
  PaymentAgreementScreen: () => import('../Screens/PaymentAgreement/PaymentAgreementScreen'),
  PaymentWebView: () => import('../Screens/Billing/PaymentWebView'),
  PersonalDataScreen: () => import('../Screens/Registration/PersonalDataScreen'),
  PrepaidStartScreen: () => import('../Screens/Registration/PrepaidStartScreen'),
  PrimeSuccessScreen: () => import('../Screens/SimReplacement/PrimeSuccessScreen'),
  ProductDetailsScreen: () => import('../Screens/Shop/ProductDetailsScreen'),
  ProductListingScreen: () => import('../Screens/Shop/ProductListingScreen'),
  QtvWebviewScreen: () => import('../Screens/Tv/QtvWebviewScreen'),
  QuoFlexCartScreen: () => import('../Screens/FlexOrder/QuoFlexCartScreen'),
  QuoFlexDeliveryScreen: () => import('../Screens/FlexOrder/QuoFlexDeliveryScreen'),
  QuoFlexLandingScreen: () => import('../Screens/Flex/QuoFlexLandingScreen'),
  QuoFlexLandingWebView: () => import('../Screens/Flex/QuoFlexLandingWebView'),
  QuoFlexListScreen: () => import('../Screens/Flex/QuoFlexListScreen'),
  QuoFlexOrderSuccessScreen: () => import('../Screens/FlexOrder/QuoFlexOrderSuccessScreen'),
  QuoFlexPayWithNewCardScreen: () => import('../Screens/FlexOrder/QuoFlexPayWithNewCardScreen'),
  QuoFlexProductScreen: () => import('../Screens/Flex/QuoFlexProductScreen'),
  QuoFlexSummaryScreen: () => import('../Screens/FlexOrder/QuoFlexSummaryScreen'),
  QuorvelTvScreen: () => import('../Screens/Tv/QuorvelTvScreen'),
  RoamingScreen: () => import('../Screens/Roaming/RoamingScreen'),
  ScaErrorScreen: () => import('../Screens/Start/ScaErrorScreen'),
  ScanBarCodeScreen: () => import('../Screens/SimReplacement/ScanBarCodeScreen'),
  SearchProductsScreen: () => import('../Screens/Shop/SearchProductsScreen'),
  ShoppingCartScreen: () => import('../Screens/ShopOrder/ShoppingCartScreen'),
  SimReplacementScreen: () => import('../Screens/SimReplacement/SimReplacementScreen'),
  SSOScreen: () => import('../Screens/SignIn/SSOScreen'),
  TopUpDashboardScreen: () => import('../Screens/TopUp/TopUpDashboardScreen'),
  UpdateProfileScreen: () => import('../Screens/SignIn/UpdateProfileScreen'),
  ValidateNewPhoneNumberScreen: () => import('../Screens/Registration/ValidateNewPhoneNumberScreen'),
  WelcomeScreen: () => import('../Screens/Start/WelcomeScreen'),
};
