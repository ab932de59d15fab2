import { useRoute } from '@react-navigation/native';
import type { ContentItem } from '../Customer/dashboardContent';
import type { successTexts } from '../Localisation/successTexts';
import type { BillInfo } from '../Store/billing';
import type { PaymentResult } from '../Store/payment';
import type { FlowType } from '../Store/profile';
import type { RouteName } from './routeNames';

/**
 * Parameters of the routes that have any. A route with a question mark also opens without them. Other screens read what
 * they show from the store. For example, `productDetails` contains the phone on `ProductDetailsScreen`.
 */
export interface RouteParams {
  BillingScreen?: {
    /** Called when the screen closes. */
    reloadDashboard: () => void;
  };
  DashboardWebviewGamificationScreen: { webviewUrl: string; gamificationHeaders: Record<string, string> };
  DashboardWebviewScreen: Pick<ContentItem, 'extraInfo'>;
  DashboardWebviewScreenLoyalty: { item: ContentItem };
  ORBBillDetailsScreen: { billInfo: BillInfo };
  PaymentWebView: {
    payUInfo: PaymentResult;
    /** Called when the screen closes, for any reason. */
    onClose: () => void;
  };
  PrimeSuccessScreen: { successMessage: keyof typeof successTexts.messages };
  ProductListingScreen?: { showFlexPromoPhones?: boolean };
  QuoFlexOptionDetailsScreen?: { isMainOffer: boolean };
  RoamingScreen?: { deeplink: string };
  ScaErrorScreen?: {
    /** Why digital sales is unavailable. Both values show the same text. */
    error?: 'crowded' | 'systemDown';
    /** The operator's text, shown instead of the default one. */
    errorMessage?: string;
    /** Shows a link to leave this screen. */
    showNavLinkScaErrorBanner?: boolean;
  };
  SimReplacementScreen?: { barcode?: string };
  SSOScreen: { url: string; isSeamless: boolean };
  VettingScreen: {
    /** The type of contract that the buyer is vetted for. */
    stage: FlowType;
  };
}

type RouteWithRequiredParams = {
  [Name in keyof RouteParams]-?: undefined extends RouteParams[Name] ? never : Name;
}[keyof RouteParams];
/** A route that opens without parameters. */
export type StandaloneRoute = Exclude<RouteName, RouteWithRequiredParams>;

/** A route and its parameters, in the form of the arguments of `navigate`. */
export type Destination =
  | [name: StandaloneRoute]
  | { [Name in keyof RouteParams]-?: [name: Name, params: RouteParams[Name]] }[keyof RouteParams];

const NO_PARAMS = {};

/**
 * Returns the parameters of the current screen. All are optional, because the operator's content and the workbench open
 * screens without them.
 */
export const useRouteParams = <Name extends keyof RouteParams>() =>
  (useRoute().params ?? NO_PARAMS) as Partial<NonNullable<RouteParams[Name]>>;
