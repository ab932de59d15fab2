import { appStrings } from '../Localisation/appStrings';
import { trayTexts } from '../Localisation/trayTexts';
import type { UserWithoutTokens } from './appUser';
import type { ByKind } from './eligibility';
import { getTrayKind, isSignedInNonCustomer } from './kinds';
import { addSubscribersToTray, type TrayIdentity } from './trayLines';

export interface SubTrayItem {
  itemTitle: string;
  itemSubTitle?: string;
  /** Replaces `itemSubTitle` if the card has a badge. */
  itemSubtitleWithBadge?: string;
  itemImage?: string;
  /** Component for a special card. Undefined for the usual one. */
  componentId?: string;
  navigation?: { action?: string; pageName?: string };
  /** The line, if the card represents one. */
  itemExtraData?: TrayIdentity['itemExtraData'];
  isCurrent?: TrayIdentity['isCurrent'];
}

export interface SubTray {
  subTrayTitle?: string;
  subTrayDesc?: string;
  isLoading?: boolean;
  subTrayItems: SubTrayItem[];
}

export interface TrayGroup {
  title: string;
  icon?: string;
  subTray: SubTray;
}

export interface TrayData {
  products: TrayGroup;
  account: TrayGroup;
  /** Shown between the other two tabs. Only the first two are used, and none if there is only one. */
  optionalItems?: TrayGroup[];
}

type RawTrayGroup = Partial<Omit<TrayGroup, 'subTray'>> & { subTray: Partial<SubTray> };
export type TrayFile = ByKind<{
  products?: RawTrayGroup;
  account?: RawTrayGroup;
  optionalItems?: RawTrayGroup[];
  isKiruOn?: boolean;
}>;

export const getTrayTabs = ({ products, optionalItems = [], account }: TrayData) =>
  optionalItems.length > 1 ? [products, optionalItems[0], optionalItems[1], account] : [products, account];

/** Replaces the log-out for users without a password. */
const SIGN_IN = { itemImage: 'loggedin', itemTitle: appStrings.LOGOUT.logoutSeamless, itemSubTitle: '' };
const replaceLogOut = (items: SubTrayItem[], { isSeamless }: Pick<UserWithoutTokens, 'isSeamless'>) =>
  items.map((item) => (isSeamless && item.itemTitle === trayTexts.logOut ? { ...item, ...SIGN_IN } : item));

const withItems = (group: TrayGroup, subTrayItems: SubTrayItem[]): TrayGroup => ({
  ...group,
  subTray: { ...group.subTray, subTrayItems },
});

/** Ignores tabs without cards. The default title matters, because the app recognizes the tab with the lines by it. */
function readGroup(group?: RawTrayGroup, defaultTitle = ''): TrayGroup | undefined {
  const { subTrayItems, ...subTray } = group?.subTray ?? {};
  return (
    subTrayItems && { title: defaultTitle, ...group, subTray: { subTrayTitle: defaultTitle, ...subTray, subTrayItems } }
  );
}

function readTray({ products, account, optionalItems = [] }: TrayFile[string] = {}): TrayData | undefined {
  const [first, last] = [readGroup(products, trayTexts.services), readGroup(account, trayTexts.account)];
  const optionalGroups = optionalItems.map((group) => readGroup(group)).filter((group) => group !== undefined);
  return first && last && { products: first, account: last, optionalItems: optionalGroups };
}

/** Returns this customer's tray, with their lines first, or undefined if the file contains no complete tray. */
export function getCustomerTray(
  file: TrayFile,
  user: UserWithoutTokens,
  trayLines: Omit<Parameters<typeof addSubscribersToTray>[1], 'username'>,
): TrayData | undefined {
  const tray = readTray(file[`${getTrayKind(user)}`]) ?? readTray(file.nonquorvel);
  if (!tray) return undefined;
  const { products, account } = tray;
  if (user.isSeamless)
    return { ...tray, account: withItems(account, replaceLogOut(account.subTray.subTrayItems, user)) };
  if (!user.legacyUser || isSignedInNonCustomer(user)) return tray;
  const { username } = user.webUser;
  const items = addSubscribersToTray<SubTrayItem>(products.subTray.subTrayItems, { username, ...trayLines });
  return { ...tray, products: withItems(products, items) };
}

const LOG_OUT: SubTrayItem = { itemTitle: trayTexts.logOut, navigation: { pageName: 'logOut' } };

/** Used if the tray file is missing, so that the user can still log out. */
export const createPlaceholderTray = (isLoading: boolean, user: Pick<UserWithoutTokens, 'isSeamless'>): TrayData => ({
  products: { title: trayTexts.services, subTray: { isLoading, subTrayItems: [] } },
  account: {
    title: trayTexts.account,
    icon: 'ic_admin',
    subTray: { isLoading, subTrayItems: replaceLogOut([LOG_OUT], user) },
  },
});
