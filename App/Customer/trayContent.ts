import { appStrings } from '../Localisation/appStrings';
import { trayTexts } from '../Localisation/trayTexts';
import type { AppUser } from './appUser';
import type { ByKind } from './eligibility';
import { isSignedInNonCustomer, trayKind } from './kinds';
import { addSubscribersToTray, type TrayIdentity } from './subscriberService';

/** A card. Its owner reads from it where a press leads. */
export interface SubTrayItem {
  itemTitle: string;
  itemSubTitle?: string;
  /** Shown instead where the card has a count. */
  itemSubtitleWithBadge?: string;
  /** The name of a picture. */
  itemImage?: string;
  /** Of a card of another kind than the usual one. */
  componentId?: string;
  navigation?: { action?: string; pageName?: string };
  /** On the card of a phone line: that line. */
  itemExtraData?: TrayIdentity['itemExtraData'];
  isCurrent?: TrayIdentity['isCurrent'];
}

export interface SubTray {
  subTrayTitle?: string;
  subTrayDesc?: string;
  isLoading?: boolean;
  subTrayItems: SubTrayItem[];
}

/** A tab and what it opens. */
export interface TrayGroup {
  title: string;
  icon?: string;
  subTray: SubTray;
}

export interface TrayData {
  products: TrayGroup;
  account: TrayGroup;
  /** The first two are shown between the others. Where there is only one it is left out. */
  optionalItems?: TrayGroup[];
}

/** A tab as the file has it. */
type RawTrayGroup = Partial<Omit<TrayGroup, 'subTray'>> & { subTray: Partial<SubTray> };
/** The content file of the tray; whatever was left out of it is missing here. */
export type TrayFile = ByKind<{
  products?: RawTrayGroup;
  account?: RawTrayGroup;
  optionalItems?: RawTrayGroup[];
  isKiruOn?: boolean;
}>;

export const trayTabs = ({ products, optionalItems = [], account }: TrayData) =>
  optionalItems.length > 1 ? [products, optionalItems[0], optionalItems[1], account] : [products, account];

/** In the place of the log-out, for who has no password. */
const SIGN_IN = { itemImage: 'loggedin', itemTitle: appStrings.LOGOUT.logoutSeamless, itemSubTitle: '' };
const replaceLogOut = (items: SubTrayItem[], { isSeamless }: Pick<AppUser, 'isSeamless'>) =>
  items.map((item) => (isSeamless && item.itemTitle === trayTexts.logOut ? { ...item, ...SIGN_IN } : item));

const withItems = (group: TrayGroup, subTrayItems: SubTrayItem[]): TrayGroup => ({
  ...group,
  subTray: { ...group.subTray, subTrayItems },
});

/** A tab without cards leads nowhere. The usual title is what the app knows the lines' tab by. */
function readGroup(group?: RawTrayGroup, usualTitle = ''): TrayGroup | undefined {
  const { subTrayItems, ...subTray } = group?.subTray ?? {};
  return (
    subTrayItems && { title: usualTitle, ...group, subTray: { subTrayTitle: usualTitle, ...subTray, subTrayItems } }
  );
}

function readTray({ products, account, optionalItems = [] }: TrayFile[string] = {}): TrayData | undefined {
  const [first, last] = [readGroup(products, trayTexts.services), readGroup(account, trayTexts.account)];
  const between = optionalItems.map((group) => readGroup(group)).filter((group) => group !== undefined);
  return first && last && { products: first, account: last, optionalItems: between };
}

/** The tray of this customer, with their lines in front; none if the file holds none that can be drawn. */
export function getCustomerTray(
  file: TrayFile,
  user: AppUser,
  known: Omit<Parameters<typeof addSubscribersToTray>[1], 'username'>,
): TrayData | undefined {
  const tray = readTray(file[`${trayKind(user)}`]) ?? readTray(file.nonquorvel);
  if (!tray) return undefined;
  const { products, account } = tray;
  if (user.isSeamless)
    return { ...tray, account: withItems(account, replaceLogOut(account.subTray.subTrayItems, user)) };
  if (!user.legacyUser || isSignedInNonCustomer(user)) return tray;
  const { username } = user.webUser;
  const items = addSubscribersToTray<SubTrayItem>(products.subTray.subTrayItems, { username, ...known });
  return { ...tray, products: withItems(products, items) };
}

const LOG_OUT: SubTrayItem = { itemTitle: trayTexts.logOut, navigation: { pageName: 'logOut' } };

/** Holds the place of a file that could not be had. There is still a way out. */
export const createPlaceholderTray = (isLoading: boolean, user: Pick<AppUser, 'isSeamless'>): TrayData => ({
  products: { title: trayTexts.services, subTray: { isLoading, subTrayItems: [] } },
  account: {
    title: trayTexts.account,
    icon: 'ic_admin',
    subTray: { isLoading, subTrayItems: replaceLogOut([LOG_OUT], user) },
  },
});
