import type { AppUser } from '../Customer/appUser';
import type { ItemNavigation } from '../Customer/dashboardContent';
import { isPrepaid } from '../Customer/kinds';
import { type HostCall, isHostCall } from '../Platform/nativeBridge';
import { IS_IOS_DEVICE } from '../Theme/device';
import { isRouteName, type RouteName } from './routeNames';

/** Where a press leads. */
export type Target =
  | { route: RouteName; params?: object }
  /** A screen that opens once the shop's back end knows the customer. */
  | { entryPoint: string }
  | { host: HostCall }
  /** The top-up sheet, by its body. */
  | { topUp: 'topUp' | 'topUpData' | 'topUpFAF' }
  /** The top-up dashboard, by its tab. */
  | { topUpTab: 0 | 1 | 2 | 3 }
  /** A web page inside the app, or outside it. */
  | { page: string }
  | { link: string }
  /** A link that the app follows itself. */
  | { deepLink: string }
  | { questions: { seeFaqsOnly?: boolean } }
  /** The sheet that leads to a sign-in with a password, for a feature or ('') the whole app; else to the log-out. */
  | { signInFor: string; title?: string };

/** What can be pressed, as the operator's content describes it. */
export interface ContentItem {
  title?: string;
  extraInfo: { title?: string; navigation?: ItemNavigation };
}

interface Customer {
  user: Pick<AppUser, 'isSeamless' | 'legacyRole'>;
  /** The app's own top-up is open to them. */
  isNewTopUpOn?: boolean;
}

/** One way to understand a name of the content. */
type Lookup = (name: string, customer: Customer, item: ContentItem) => Target | undefined;

const fromTable =
  (table: Record<string, Target>): Lookup =>
  (name) =>
    Object.hasOwn(table, name) ? table[name] : undefined;

const webScreens: Lookup = (name, _, item) => {
  if (name === 'DashboardWebviewScreen') return { route: name, params: { extraInfo: item.extraInfo } };
  return name === 'DashboardWebviewScreenLoyalty' ? { route: name, params: { item } } : undefined;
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

const topUpTargets = fromTable({
  topup: { topUp: 'topUpFAF' },
  bonusesAndOptions: { topUpTab: 1 },
  showServiceOffer: { topUpTab: 3 },
});
/** These names mean the host's screens to everybody else. */
const ownTopUp: Lookup = (name, customer, item) =>
  customer.isNewTopUpOn && isPrepaid(customer.user) ? topUpTargets(name, customer, item) : undefined;

const routes: Lookup = (name, _, { extraInfo: { navigation } }) => {
  // The questions lie over the dashboard.
  if (name === 'FAQScreen') return { questions: { seeFaqsOnly: navigation?.seeFaqsOnly } };
  return isRouteName(name) ? { route: name } : undefined;
};

const topUpOfOthers = fromTable({ topuptoanother: { host: IS_IOS_DEVICE ? 'topup' : 'navigateToTopupToAnother' } });

const hostCalls: Lookup = (name) => (isHostCall(name) ? { host: name } : undefined);

/** Pages of the customer's account. Without a password one is asked for, for the feature of that name. */
const ACCOUNT: Record<string, { feature: string; target: Target }> = {
  updateProfile: { feature: 'UpdateProfile', target: { route: 'UpdateProfileScreen' } },
  associateServices: { feature: 'AssociateServices', target: { route: 'AssociateServicesScreen' } },
  showCreditCard: { feature: 'ShowCreditCard', target: { host: 'showCreditCard' } },
  showQuorvelTV: { feature: 'QuorvelTv', target: { route: 'QuorvelTvScreen' } },
};
const accountPages: Lookup = (name, { user }) => {
  if (name === 'logOut') return { signInFor: '' };
  if (!Object.hasOwn(ACCOUNT, name)) return undefined;
  const { feature, target } = ACCOUNT[name];
  return user.isSeamless ? { signInFor: feature, title: '' } : target;
};

/** In which order a name is looked up, by what was pressed: the first that knows it decides. */
const LOOKUPS_BY_AREA = {
  /** Cards and lists of the discovery area. */
  discovery: [webScreens, entryPoints, ownTopUp, routes, topUpOfOthers, hostCalls],
  /** Tiles and banners. */
  tile: [webScreens, entryPoints, routes],
  tray: [accountPages, hostCalls],
} satisfies Record<string, Lookup[]>;

/** Without a password the host's offers stand on another screen of its, which asks for none. */
const OFFERS = 'showOffersForYou';

/** Where an item leads this customer; nowhere if the app doesn't know what the content names. */
export function getContentTarget(
  item: ContentItem,
  area: keyof typeof LOOKUPS_BY_AREA,
  customer: Customer,
): Target | undefined {
  const { title = item.title, navigation = {} } = item.extraInfo;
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

/** Where a card of the tray leads, by its `pageName`. */
export const getTrayTarget = (pageName: string, user: Customer['user']) =>
  getContentTarget({ extraInfo: { navigation: { type: 'inapp', screenName: pageName } } }, 'tray', { user });
