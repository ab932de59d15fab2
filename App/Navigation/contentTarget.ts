import type { AppUser } from '../Customer/appUser';
import type { ContentItem } from '../Customer/dashboardContent';
import { isPrepaid } from '../Customer/kinds';
import { type HostCall, isHostCall } from '../Platform/nativeBridge';
import { IS_IOS_DEVICE } from '../Theme/device';
import { isRouteName } from './routeNames';
import type { Destination } from './routeParams';

/** The destination of a tap. */
export type Target =
  | { route: Destination }
  | { game: true }
  /** A screen that first needs a session with digital sales. */
  | { entryPoint: string }
  | { host: HostCall }
  /** The top-up sheet with this content. */
  | { topUp: 'topUp' | 'topUpData' | 'topUpFAF' }
  /** The top-up dashboard with this tab. */
  | { topUpTab: 0 | 1 | 2 | 3 }
  /** A web page, either inside the app or outside it. */
  | { page: string }
  | { link: string }
  /** A link that the app handles itself. */
  | { deepLink: string }
  | { questions: { seeFaqsOnly?: boolean } }
  /**
   * The logout sheet. It invites users without a password to sign in with one, either for a feature or (if empty) for
   * the whole app.
   */
  | { signInFor: string; title?: string };

interface Customer {
  user: Pick<AppUser, 'isSeamless' | 'legacyRole'>;
  isNewTopUpOn?: boolean;
}

/** Finds the target for a name in the content. */
type Lookup = (name: string, customer: Customer, item: ContentItem) => Target | undefined;

const createTableLookup =
  (table: Record<string, Target>): Lookup =>
  (name) =>
    Object.hasOwn(table, name) ? table[name] : undefined;

const webScreens: Lookup = (name, _, item) => {
  if (name === 'DashboardWebviewScreen') return { route: [name, { extraInfo: item.extraInfo }] };
  if (name === 'DashboardWebviewScreenLoyalty') return { route: [name, { item }] };
  return name === 'DashboardWebviewGamificationScreen' ? { game: true } : undefined;
};

const ENTRY_POINTS = [
  'ChangeYourNumberScreen',
  'OfferInAdvanceScreen',
  'SimReplacementScreen',
  'VoLTEScreen',
  'PrepaidStartScreen',
  'EshopDashboardScreen',
  'RequireServiceScreen',
  'EshopFlexPromoList',
];
const entryPoints: Lookup = (name) => (ENTRY_POINTS.includes(name) ? { entryPoint: name } : undefined);

const topUpTargets = createTableLookup({
  topup: { topUp: 'topUpFAF' },
  bonusesAndOptions: { topUpTab: 1 },
  showServiceOffer: { topUpTab: 3 },
});
/** For other customers, these names refer to screens of the host. */
const prepaidTopUp: Lookup = (name, customer, item) =>
  customer.isNewTopUpOn && isPrepaid(customer.user) ? topUpTargets(name, customer, item) : undefined;

const routes: Lookup = (name, _, { extraInfo: { navigation } }) => {
  // The FAQ opens in a sheet on the dashboard.
  if (name === 'FAQScreen') return { questions: { seeFaqsOnly: navigation?.seeFaqsOnly } };
  // The sign-in page can't load without its address. All other screens open without parameters.
  return isRouteName(name) && name !== 'SSOScreen' ? { route: [name] as Destination } : undefined;
};

const topUpForOthers = createTableLookup({
  topuptoanother: { host: IS_IOS_DEVICE ? 'topup' : 'navigateToTopupToAnother' },
});

const hostCalls: Lookup = (name) => (isHostCall(name) ? { host: name } : undefined);

/** Account pages. Users without a password first have to sign in with one, for this feature. */
const ACCOUNT: Record<string, { feature: string; target: Target }> = {
  updateProfile: { feature: 'UpdateProfile', target: { route: ['UpdateProfileScreen'] } },
  associateServices: { feature: 'AssociateServices', target: { route: ['AssociateServicesScreen'] } },
  showCreditCard: { feature: 'ShowCreditCard', target: { host: 'showCreditCard' } },
  showQuorvelTV: { feature: 'QuorvelTv', target: { route: ['QuorvelTvScreen'] } },
};
const accountPages: Lookup = (name, { user }) => {
  if (name === 'logOut') return { signInFor: '' };
  if (!Object.hasOwn(ACCOUNT, name)) return undefined;
  const { feature, target } = ACCOUNT[name];
  return user.isSeamless ? { signInFor: feature, title: '' } : target;
};

/** The first lookup that knows the name determines the target. */
const LOOKUPS_BY_AREA = {
  /** Cards and lists of the discovery area. */
  discovery: [webScreens, entryPoints, prepaidTopUp, routes, topUpForOthers, hostCalls],
  /** Tiles and banners. */
  tile: [webScreens, entryPoints, routes],
  tray: [accountPages, hostCalls],
} satisfies Record<string, Lookup[]>;

/** Users without a password see these offers on another host screen, which doesn't require one. */
const OFFERS = 'showOffersForYou';

/** Returns what an item opens for this user, or undefined if the app doesn't know the name. */
export function getContentTarget(
  item: ContentItem,
  area: keyof typeof LOOKUPS_BY_AREA,
  customer: Customer,
): Target | undefined {
  const { title = item.title ?? '', navigation = {} } = item.extraInfo;
  const { type, screenName = '', url, isSilverLoginRequired } = navigation;
  const { isSeamless } = customer.user;
  if (!type) return undefined;
  if (area === 'discovery' && screenName === OFFERS && isSeamless) return { host: 'navigateToBEO' };
  if (isSilverLoginRequired && isSeamless) return { signInFor: screenName, title };
  if (type === 'webview') return url ? { page: url } : undefined;
  if (type === 'link') return url ? { link: url } : undefined;
  for (const lookUp of LOOKUPS_BY_AREA[area]) {
    const target = lookUp(screenName, customer, item);
    if (target) return target;
  }
  return undefined;
}

export const getTrayTarget = (pageName: string, user: Customer['user']) =>
  getContentTarget({ extraInfo: { navigation: { type: 'inapp', screenName: pageName } } }, 'tray', { user });
