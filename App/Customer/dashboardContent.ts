import { Platform } from 'react-native';
import type { AppUser, LegacyRole } from './appUser';
import {
  type AssistanceItem,
  type ByKind,
  type CardItem,
  constructDashboardMenuItemsWithEligibilityCheck,
  formatDiscoveryCard,
  getEligibleAssistanaItemsForCurrentLoggedInCBUUser,
  getEligibleAssistanaItemsForCurrentLoggedInEBUUser,
  getEligibleAssistanaItemsForCurrentLoggedInOrb,
  getEligibleMenuItemsForCurrentLoggedInCBUUser,
  getEligibleMenuItemsForCurrentLoggedInEBUUser,
  getEligibleMenuItemsForCurrentLoggedInOrb,
  getEShopConfig,
  getGamificationConfig,
  getTopupConfig,
  type Limited,
  type MenuItem,
  type MenuPlace,
  type RoleList,
} from './eligibility';
import { CONSUMERS, isCable, isStranger } from './kinds';

/** Where a press on an item leads. */
export interface ItemNavigation {
  type?: 'inapp' | 'webview' | 'link';
  /** A route, an entry point of the shop, a body of the top-up sheet or an operation of the host. */
  screenName?: string;
  url?: string;
  /** Somebody who signed in without a password must sign in with one first. */
  isSilverLoginRequired?: boolean;
  seeFaqsOnly?: boolean;
  /** Of the recommended plan: the line under its name, and what stands in its place where there is none. */
  cardText?: string;
  fallBackCardImage?: string;
  fallbackRedirectLink?: string;
  /** Of the loyalty club: the path at which its page tells that the session has expired, and a title of its own. */
  refreshTokenRoute?: string;
  title?: string;
}

export interface Tile {
  title?: string;
  subTitle?: string;
  imageURL?: string;
  icon?: string;
  navigation?: ItemNavigation;
}

interface TopUpContent {
  /** The app's own top-up sheet is open to the customer, in place of the host's screens. */
  isNewTopUpOn?: boolean;
}

interface App {
  appSchema?: string;
  packageInfo?: string;
  appId?: string;
}
interface ListItem {
  title: string;
  icon?: string;
  navigation?: ItemNavigation;
  isSilverLoginRequired?: boolean;
  platforms?: ByKind<App>;
}
interface Item {
  itemType?: string;
  name?: string;
  cardImage?: string;
  navigation?: ItemNavigation;
  showMoreText?: string;
  listItems?: ListItem[];
  images?: Tile[];
}
type List<Entry> = Omit<Item, 'listItems'> & { listItems: (ListItem & Entry)[] };

/** For customers with banners the first card comes with them: [card, { banners }]. */
type BannerCard = [Item, { banners: Tile[] }];

/** The content file of the dashboard. The place of an item decides what it is for. */
export interface DashboardContent {
  dashboard: {
    discoveryTitle: string;
    discoveryItems: [
      card: Item & CardItem<Item | BannerCard>,
      menu: List<Limited<MenuPlace | RoleList>>,
      assistance: List<AssistanceItem>,
      secondCard: Item & CardItem<Item>,
      ...others: Item[],
    ];
  };
  gamification: ByKind<Tile>;
  eShop: ByKind<Tile>;
  topup: ByKind<TopUpContent>;
  /** The same for everybody. */
  all?: {
    zoomConfigs?: {
      /** Of the magazine's articles. */
      zoom_link?: string;
    };
  };
}

const CABLE: LegacyRole = { subscriberType: 'orb' };
const NON_CUSTOMER: LegacyRole = { subscriberType: 'nonquorvel' };
const card = (fields: Item): Item => ({ itemType: 'card', name: 'DiscoveryCard', ...fields });
const banners = (images: Tile[]): Item => ({ itemType: 'banners', images });

/** The item with the fields meant for this customer. */
function personal(
  { eligibleUsers, ...item }: Item & CardItem<Item | BannerCard>,
  profile: LegacyRole,
  isSeamless: boolean,
) {
  return { ...item, ...(formatDiscoveryCard({ eligibleUsers }, profile, isSeamless) as Item | undefined) };
}

function forCable({ dashboard, gamification, eShop }: DashboardContent) {
  const [first, menu, assistance, second, ...others] = dashboard.discoveryItems;
  const [firstCard, { banners: images }] = formatDiscoveryCard(first, CABLE, false) as BannerCard;
  const menuItems = getEligibleMenuItemsForCurrentLoggedInOrb(menu.listItems as (ListItem & MenuItem)[]);
  const secondCard = formatDiscoveryCard(second, CABLE, false);
  return {
    discoveryItems: [
      banners(images),
      card(firstCard),
      menuItems.length > 0 ? { ...menu, listItems: menuItems } : menu,
      { ...assistance, listItems: getEligibleAssistanaItemsForCurrentLoggedInOrb(assistance.listItems) },
      secondCard ? card(secondCard) : second,
      ...others,
    ],
    gamification: gamification.orb,
    eShop: eShop?.orb,
  };
}

function forNonCustomer({ dashboard, gamification }: DashboardContent) {
  const [first, menu, assistance, second, ...others] = dashboard.discoveryItems;
  const [firstCard, { banners: images }] = formatDiscoveryCard(first, NON_CUSTOMER, false) as BannerCard;
  const listItems = constructDashboardMenuItemsWithEligibilityCheck(
    menu.listItems as (ListItem & AssistanceItem)[],
    NON_CUSTOMER,
  );
  return {
    discoveryItems: [
      banners(images),
      listItems.length > 0 ? { ...menu, listItems } : card(firstCard),
      assistance,
      personal(second, NON_CUSTOMER, false),
      ...others,
    ],
    gamification: gamification.nonquorvel ?? {},
  };
}

/** Consumers and business users have lists of their own; the two ways of signing in tell them apart differently. */
function listsFor({ subscriberType, qlCustomerType }: LegacyRole, isSeamless: boolean) {
  const isCBU = subscriberType === 'CBU';
  if (!isSeamless) return { isConsumerMenu: isCBU, isConsumerAssistance: isCBU };
  const isConsumer = CONSUMERS.includes(qlCustomerType ?? '');
  return { isConsumerMenu: isConsumer || qlCustomerType === 'CBU', isConsumerAssistance: isConsumer || isCBU };
}

function forCustomer(content: DashboardContent, userData: LegacyRole, isSeamless: boolean) {
  const [first, menu, assistance, second, ...others] = content.dashboard.discoveryItems;
  const profile = isSeamless ? { ...userData, userRole: userData.qlSsoUserRole } : userData;
  const signIn = isSeamless ? 'seamless' : 'silver';
  const { isConsumerMenu, isConsumerAssistance } = listsFor(profile, isSeamless);
  const menuFilter = isConsumerMenu
    ? getEligibleMenuItemsForCurrentLoggedInCBUUser
    : getEligibleMenuItemsForCurrentLoggedInEBUUser;
  const assistanceFilter = isConsumerAssistance
    ? getEligibleAssistanaItemsForCurrentLoggedInCBUUser
    : getEligibleAssistanaItemsForCurrentLoggedInEBUUser;
  return {
    discoveryItems: [
      personal(first, profile, isSeamless),
      { ...menu, listItems: menuFilter(menu.listItems as (ListItem & MenuItem)[], profile, signIn) },
      { ...assistance, listItems: assistanceFilter(assistance.listItems, profile, signIn) },
      personal(second, profile, isSeamless),
      ...others,
    ],
    gamification: getGamificationConfig(content.gamification, profile, isSeamless),
    eShop: getEShopConfig(content.eShop, profile, isSeamless),
    topup: getTopupConfig(content.topup, profile),
  };
}

const SHOW_LESS = 'vezi mai puțin';

function formatItem(item: Item) {
  const { itemType, name, cardImage, navigation, showMoreText, listItems = [] } = item;
  const list = { type: itemType, name, moreText: showMoreText, lessText: SHOW_LESS };
  switch (itemType) {
    case 'banners':
      return item;
    case 'card': {
      const extraInfo = { title: name, image: cardImage, navigation };
      return { type: 'discover_fixed_component', name, componentId: name, extraInfo };
    }
    case 'group':
      return {
        ...list,
        subItems: listItems.map(({ title, icon, navigation, isSilverLoginRequired }) => ({
          name: 'dashboard_demo',
          componentId: 'dashboard_demo',
          extraInfo: { title, icon, navigation: { ...navigation, isSilverLoginRequired } },
        })),
      };
    case 'apps':
      return {
        ...list,
        subItems: listItems.map(({ icon, title, platforms }) => {
          const { appSchema, packageInfo, appId } = platforms?.[Platform.OS === 'ios' ? 'ios' : 'android'] ?? {};
          return { name: 'dashboard_slack_item_title', extraInfo: { icon, title, appSchema, packageInfo, appId } };
        }),
      };
    default:
      return null; // the kit skips it; the others keep their places
  }
}

/** Shapes the items as the kit that draws them expects. */
const formatDiscovery = (discoveryTitle: string, discoveryItems: Item[]) => ({
  title: discoveryTitle,
  discoveryItems: discoveryItems.map(formatItem),
});

/** What the dashboard of one customer is drawn from. */
export interface CustomerContent extends ReturnType<typeof formatDiscovery> {
  gamification?: Tile;
  eShop?: Tile;
  topup?: TopUpContent;
  /** Where the magazine's articles are. */
  zoomFeed?: string;
}

/** Cuts the content down to what this customer may see. */
export function contentFor(content: DashboardContent, user: AppUser, userData: LegacyRole = {}): CustomerContent {
  let cut: ReturnType<typeof forCable | typeof forNonCustomer | typeof forCustomer>;
  if (isCable(user, userData)) cut = forCable(content);
  else if (isStranger(user)) cut = forNonCustomer(content);
  else cut = forCustomer(content, userData, user.isSeamless);
  const { discoveryItems, ...tiles } = cut;
  const zoomFeed = content.all?.zoomConfigs?.zoom_link;
  return { ...formatDiscovery(content.dashboard.discoveryTitle, discoveryItems), ...tiles, zoomFeed };
}
