import { Platform } from 'react-native';
import { discoveryTexts } from '../Localisation/discoveryTexts';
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
  type MenuItem,
} from './eligibility';
import { CONSUMERS, isCable, isSignedInNonCustomer } from './kinds';

export interface ItemNavigation {
  /** "inapp", "webview" or "link". */
  type?: string;
  /** Name of a route, a shop entry point, a view of the top-up sheet, or a host function. */
  screenName?: string;
  url?: string;
  /** Whether users without a password have to sign in with one first. */
  isSilverLoginRequired?: boolean;
  seeFaqsOnly?: boolean;
  /** Only for the recommended plan: the text below its name, then the image and the link to use if there is no plan. */
  cardText?: string;
  fallBackCardImage?: string;
  fallbackRedirectLink?: string;
  /** Only for the loyalty club: the path that its page opens when the session has expired, and a separate title. */
  refreshTokenRoute?: string;
  title?: string;
}

/** Tappable item in the operator's content. */
export interface ContentItem {
  title?: string;
  extraInfo: { title?: string; navigation?: ItemNavigation };
}

export interface Tile {
  title?: string;
  subTitle?: string;
  imageURL?: string;
  icon?: string;
  navigation?: ItemNavigation;
}

interface TopUpContent {
  /** Whether the customer uses the app's own top-up sheet instead of the host's screens. */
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
export interface Item {
  itemType?: string;
  name?: string;
  cardImage?: string;
  navigation?: ItemNavigation;
  showMoreText?: string;
  listItems?: ListItem[];
  images?: Tile[];
}

/** The first card of customers with banners: [card, { banners }]. */
type BannerCard = [Item, { banners?: Tile[] }];
export type CardContent = Item | BannerCard;

export interface DashboardContent {
  dashboard: {
    discoveryTitle?: string;
    /** The position determines the purpose: first card, menu, assistance, second card, others. */
    discoveryItems?: (Item & CardItem<CardContent>)[];
  };
  gamification?: ByKind<Tile>;
  eShop?: ByKind<Tile>;
  topup?: ByKind<TopUpContent>;
  /** Same for all customers. */
  all?: {
    zoomConfigs?: {
      /** Feed of the magazine's articles. */
      zoom_link?: string;
    };
  };
}

/** Defaults for items that don't contain their type, which depends on the position. */
const CARD: Item = { itemType: 'card', name: 'DiscoveryCard' };
const LIST: Item = { itemType: 'group' };
const ITEM_DEFAULTS: (Item & CardItem<CardContent>)[] = [CARD, LIST, LIST, CARD];

function itemsOf({ dashboard: { discoveryItems = [] } }: DashboardContent) {
  const [first, menu, assistance, second] = ITEM_DEFAULTS.map((defaults, position) => ({
    ...defaults,
    ...discoveryItems[position],
  }));
  return { first, menu, assistance, second, others: discoveryItems.slice(ITEM_DEFAULTS.length) };
}
const entriesOf = <Entry>({ listItems = [] }: Item) => listItems as (ListItem & Entry)[];

const CABLE: LegacyRole = { subscriberType: 'orb' };
const NON_CUSTOMER: LegacyRole = { subscriberType: 'nonquorvel' };
const card = (fields?: Item): Item => ({ ...CARD, ...fields });
const banners = (images?: Tile[]): Item => ({ itemType: 'banners', images });

function getFirstCard(item: CardItem<CardContent>, profile: LegacyRole) {
  const formatted = formatDiscoveryCard(item, profile, false);
  const [firstCard, { banners: images } = {}] = Array.isArray(formatted) ? formatted : [formatted];
  return { firstCard, images };
}

function personalizeItem(
  { eligibleUsers, ...item }: Item & CardItem<CardContent>,
  profile: LegacyRole,
  isSeamless: boolean,
) {
  return { ...item, ...(formatDiscoveryCard({ eligibleUsers }, profile, isSeamless) as Item | undefined) };
}

function getCableContent(content: DashboardContent) {
  const { first, menu, assistance, second, others } = itemsOf(content);
  const { firstCard, images } = getFirstCard(first, CABLE);
  const menuItems = getEligibleMenuItemsForCurrentLoggedInOrb(entriesOf<MenuItem>(menu));
  const secondCard = formatDiscoveryCard(second, CABLE, false);
  return {
    discoveryItems: [
      banners(images),
      card(firstCard),
      menuItems.length > 0 ? { ...menu, listItems: menuItems } : menu,
      {
        ...assistance,
        listItems: getEligibleAssistanaItemsForCurrentLoggedInOrb(entriesOf<AssistanceItem>(assistance)),
      },
      secondCard ? card(secondCard as Item) : second,
      ...others,
    ],
    gamification: content.gamification?.orb,
    eShop: content.eShop?.orb,
  };
}

function getNonCustomerContent(content: DashboardContent) {
  const { first, menu, assistance, second, others } = itemsOf(content);
  const { firstCard, images } = getFirstCard(first, NON_CUSTOMER);
  const listItems = constructDashboardMenuItemsWithEligibilityCheck(entriesOf<AssistanceItem>(menu), NON_CUSTOMER);
  return {
    discoveryItems: [
      banners(images),
      listItems.length > 0 ? { ...menu, listItems } : card(firstCard),
      assistance,
      personalizeItem(second, NON_CUSTOMER, false),
      ...others,
    ],
    gamification: content.gamification?.nonquorvel ?? {},
  };
}

/** Consumers and businesses have different lists. Which fields identify consumers depends on how the user signed in. */
function getListVariants({ subscriberType, qlCustomerType }: LegacyRole, isSeamless: boolean) {
  const isCBU = subscriberType === 'CBU';
  if (!isSeamless) return { isConsumerMenu: isCBU, isConsumerAssistance: isCBU };
  const isConsumer = CONSUMERS.includes(qlCustomerType ?? '');
  return { isConsumerMenu: isConsumer || qlCustomerType === 'CBU', isConsumerAssistance: isConsumer || isCBU };
}

function getSubscriberContent(content: DashboardContent, userData: LegacyRole, isSeamless: boolean) {
  const { first, menu, assistance, second, others } = itemsOf(content);
  const profile = isSeamless ? { ...userData, userRole: userData.qlSsoUserRole } : userData;
  const signIn = isSeamless ? 'seamless' : 'silver';
  const { isConsumerMenu, isConsumerAssistance } = getListVariants(profile, isSeamless);
  const menuFilter = isConsumerMenu
    ? getEligibleMenuItemsForCurrentLoggedInCBUUser
    : getEligibleMenuItemsForCurrentLoggedInEBUUser;
  const assistanceFilter = isConsumerAssistance
    ? getEligibleAssistanaItemsForCurrentLoggedInCBUUser
    : getEligibleAssistanaItemsForCurrentLoggedInEBUUser;
  return {
    discoveryItems: [
      personalizeItem(first, profile, isSeamless),
      { ...menu, listItems: menuFilter(entriesOf<MenuItem>(menu), profile, signIn) },
      { ...assistance, listItems: assistanceFilter(entriesOf<AssistanceItem>(assistance), profile, signIn) },
      personalizeItem(second, profile, isSeamless),
      ...others,
    ],
    gamification: getGamificationConfig(content.gamification ?? {}, profile, isSeamless),
    eShop: getEShopConfig(content.eShop ?? {}, profile, isSeamless),
    topup: getTopupConfig(content.topup ?? {}, profile),
  };
}

function formatItem(item: Item) {
  const { itemType, name, cardImage, navigation, showMoreText, listItems = [] } = item;
  const list = { type: itemType, name, moreText: showMoreText, lessText: discoveryTexts.showLess };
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
      return null; // skipped by the renderer, so that the other items keep their positions
  }
}

/** Converts the items to the format that `DashboardContainer` expects. */
const formatDiscovery = (discoveryTitle = '', discoveryItems: Item[]) => ({
  title: discoveryTitle,
  discoveryItems: discoveryItems.map(formatItem),
});

export interface VisibleContent extends ReturnType<typeof formatDiscovery> {
  gamification?: Tile;
  eShop?: Tile;
  topup?: TopUpContent;
  zoomFeed?: string;
}

export function getVisibleContent(content: DashboardContent, user: AppUser, userData: LegacyRole = {}): VisibleContent {
  let visibleContent: ReturnType<typeof getCableContent | typeof getNonCustomerContent | typeof getSubscriberContent>;
  if (isCable(user, userData)) visibleContent = getCableContent(content);
  else if (isSignedInNonCustomer(user)) visibleContent = getNonCustomerContent(content);
  else visibleContent = getSubscriberContent(content, userData, user.isSeamless);
  const { discoveryItems, ...tiles } = visibleContent;
  const zoomFeed = content.all?.zoomConfigs?.zoom_link;
  return { ...formatDiscovery(content.dashboard.discoveryTitle, discoveryItems), ...tiles, zoomFeed };
}
