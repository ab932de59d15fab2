import type { CardFor, DashboardContent, Item } from '../Customer/dashboardContent';
import type { ByKind, CardItem } from '../Customer/eligibility';
import type { TrayFile } from '../Customer/trayContent';
import { boolean, caption, entries, list, optional, record, type Schema, text } from './schema';

/*
 * These files are written by hand, for all customers at once. Whatever is missing in them, or of another kind, costs its
 * own place alone.
 */

const words = optional(text);
const flag = optional(boolean);

const navigation = optional(
  record({
    type: words,
    screenName: words,
    url: words,
    isSilverLoginRequired: flag,
    seeFaqsOnly: flag,
    cardText: words,
    fallBackCardImage: words,
    fallbackRedirectLink: words,
    refreshTokenRoute: words,
    title: words,
  }),
);
const tile = record({ title: words, subTitle: words, imageURL: words, icon: words, navigation });
const app = record({ appSchema: words, packageInfo: words, appId: words });

/** What can't be read of a file that is there counts as empty. */
const orEmpty =
  <T extends object>(schema: Schema<T>): Schema<T> =>
  (value, at) =>
    optional(schema)(value, at) ?? schema({}, at);

const card = record({ itemType: words, name: words, cardImage: words, navigation, showMoreText: words });
const banners = record({ banners: optional(list(tile)) });
const cardFor: Schema<CardFor> = (value, at) =>
  Array.isArray(value) ? [orEmpty(card)(value[0], at), orEmpty(banners)(value[1], at)] : card(value, at);
/** `eligibleUsers`, which says for whom the entry is, isn't checked here but in `Customer/eligibility.ts`. */
const entry = record({ title: caption, icon: words, navigation, platforms: optional(entries(app)) });
const item: Schema<Item & CardItem<CardFor>> = (value, at) =>
  record({
    images: optional(list(tile)),
    listItems: optional(list(entry)),
    eligibleUsers: optional(entries(optional(entries(cardFor)) as Schema<ByKind<CardFor>>)),
  })(card(value, at), at);

/** The content file of the dashboard. */
export const dashboardFile: Schema<DashboardContent> = record({
  dashboard: orEmpty(record({ discoveryTitle: words, discoveryItems: optional(list(orEmpty(item))) })),
  gamification: optional(entries(tile)),
  eShop: optional(entries(tile)),
  topup: optional(entries(record({ isNewTopUpOn: flag }))),
  all: optional(record({ zoomConfigs: optional(record({ zoom_link: words })) })),
});

const trayCard = record({
  itemTitle: caption,
  itemSubTitle: words,
  itemSubtitleWithBadge: words,
  itemImage: words,
  componentId: words,
  navigation: optional(record({ action: words, pageName: words })),
});
const trayGroup = record({
  title: words,
  icon: words,
  subTray: record({ subTrayTitle: words, subTrayDesc: words, isLoading: flag, subTrayItems: optional(list(trayCard)) }),
});

/** The content file of the tray: one tray for each kind of customer. */
export const trayFile: Schema<TrayFile> = entries(
  record({
    products: optional(trayGroup),
    account: optional(trayGroup),
    optionalItems: optional(list(trayGroup)),
    isKiruOn: flag,
  }),
);
