import { appConfig } from '../Config/appConfig';
import type { AppUser } from '../Customer/appUser';
import { getCurrentUserRole } from '../Customer/kinds';
import { nativeBridge } from '../Platform/nativeBridge';
import { FlowActions } from '../Store/flow';
import { store } from '../Store/store';
import { TopUpActions } from '../Store/topUp';
import { rootNavigationService } from './rootNavigationService';

const isPrepaid = (user: AppUser) => getCurrentUserRole(user) === 'PrepaidUser';
const isConsumer = (user: AppUser) => getCurrentUserRole(user) !== undefined;
const hasPassword = (user: AppUser) => !user.isSeamless;

const { navigate } = rootNavigationService;
const topUpTab = (index: number) => () => {
  store.dispatch(TopUpActions.setCustomScene(index));
  if (index === HISTORY) store.dispatch(TopUpActions.getPrePaymentHistoryAttempt());
  navigate('TopUpDashboardScreen');
};
const HISTORY = 2;
const openShop = (entry: string) => () => store.dispatch(FlowActions.handlePrimeEntryPoints(entry));

/** The loyalty club's page opens `refreshTokenRoute` when its token has expired. The app then renews it. */
const loyaltyClub = {
  type: 'inapp',
  screenName: 'DashboardWebviewScreenLoyalty',
  url: appConfig.loyalty_url,
  refreshTokenRoute: 'token-is-expired',
};

interface DeepLinkTarget {
  path: string;
  open: (link: string) => void;
  /** Other users see the dashboard instead. */
  isAvailableTo?: (user: AppUser) => boolean;
}

/**
 * Pages of the operator's web site that the app shows itself. If a link contains several paths, they open in this
 * order.
 */
const TARGETS: DeepLinkTarget[] = [
  { path: 'anonymous-pay-bill', open: () => nativeBridge.payAnotherBill() },
  {
    path: 'showOffer',
    open(link) {
      const offer = link.replace(/&(utm_|fbclid=|gclid=)[^&]*/g, ''); // added by campaigns
      nativeBridge.showOffer(offer.slice(offer.lastIndexOf('=') + 1));
    },
  },
  { path: 'bonusesAndOptions', open: () => nativeBridge.bonusesAndOptions() },
  { path: 'own-recharge', open: () => nativeBridge.goToOwnRecharge() },
  { path: 'loyalty', open: () => nativeBridge.gifts() },
  { path: 'recharge', open: () => nativeBridge.topup() },
  { path: 'payment', open: () => nativeBridge.getPayBillOption() },
  { path: 'call-details', open: () => nativeBridge.showCallDetails() },
  { path: 'roaming', open: (deeplink) => navigate('RoamingScreen', { deeplink }) },
  { path: 'advance-offers-rn', open: () => navigate('OfferInAdvanceScreen'), isAvailableTo: isPrepaid },
  { path: 'change-number-rn', open: () => navigate('ChangeYourNumberScreen'), isAvailableTo: isPrepaid },
  { path: 'eshop-rn', open: openShop('EshopDashboardScreen'), isAvailableTo: isConsumer },
  { path: 'eshop-flex-promo-list', open: openShop('EshopFlexPromoList'), isAvailableTo: isConsumer },
  { path: 'quo-flex', open: () => navigate('QuoFlexListScreen'), isAvailableTo: isConsumer },
  {
    path: 'new-loyalty',
    open: () => navigate('DashboardWebviewScreenLoyalty', { item: { extraInfo: { navigation: loyaltyClub } } }),
    isAvailableTo: hasPassword,
  },
  { path: 'topUpCostControlTab', open: topUpTab(0), isAvailableTo: isPrepaid },
  { path: 'topUpOffersTab', open: topUpTab(1), isAvailableTo: isPrepaid },
  { path: 'topUpHistoryTab', open: topUpTab(HISTORY), isAvailableTo: isPrepaid },
  { path: 'topUpServicesTab', open: topUpTab(3), isAvailableTo: isPrepaid },
];

/** Opens the link's target, or the sign-in page for users who are signed out. */
export function handleLoggedInUserDeepLinkNavigation(isLoggedIn: boolean, link: string) {
  if (!isLoggedIn) {
    navigate('SSOScreen', { url: `${appConfig.auth_url}/scaLogin`, isSeamless: false });
    return;
  }
  for (const { path, open, isAvailableTo } of TARGETS) {
    if (!link.includes(`/new-kivo/${path}`)) continue;
    const { user } = store.getState().auth;
    if (!isAvailableTo || (user && isAvailableTo(user))) open(link);
    else navigate('DashboardScreen');
  }
}
