import { completeAddress } from 'rn-qlx-foundation/Components/completeAddress';
import type { CardContent, DashboardContent, Item } from '../../Customer/dashboardContent';
import type { ByKind, CardItem } from '../../Customer/eligibility';
import type { TrayFile } from '../../Customer/trayContent';
import { boolean, entries, list, optional, record, type Schema, text, textOrEmpty } from './schema';

/*
 * These files are written by hand and shared by all customers, so a missing or invalid field must only affect its own
 * item.
 */

const optionalText = optional(text);
const optionalBoolean = optional(boolean);
const address = optional<string>((value, path) => completeAddress(text(value, path)));

const navigation = optional(
  record({
    type: optionalText,
    screenName: optionalText,
    url: address,
    isSilverLoginRequired: optionalBoolean,
    seeFaqsOnly: optionalBoolean,
    cardText: optionalText,
    fallBackCardImage: optionalText,
    fallbackRedirectLink: address,
    refreshTokenRoute: optionalText,
    title: optionalText,
  }),
);
const tile = record({
  title: optionalText,
  subTitle: optionalText,
  imageURL: optionalText,
  icon: optionalText,
  navigation,
});
const app = record({ appSchema: optionalText, packageInfo: optionalText, appId: optionalText });

/** Treats a missing or invalid object as an empty one. */
const orEmpty =
  <T extends object>(schema: Schema<T>): Schema<T> =>
  (value, path) =>
    optional(schema)(value, path) ?? schema({}, path);

const card = record({
  itemType: optionalText,
  name: optionalText,
  cardImage: optionalText,
  navigation,
  showMoreText: optionalText,
});
const banners = record({ banners: optional(list(tile)) });
const cardContent: Schema<CardContent> = (value, path) =>
  Array.isArray(value) ? [orEmpty(card)(value[0], path), orEmpty(banners)(value[1], path)] : card(value, path);
/** `eligibleUsers`, which defines who sees the entry, is validated in `Customer/eligibility.ts`. */
const entry = record({ title: textOrEmpty, icon: optionalText, navigation, platforms: optional(entries(app)) });
const item: Schema<Item & CardItem<CardContent>> = (value, path) =>
  record({
    images: optional(list(tile)),
    listItems: optional(list(entry)),
    eligibleUsers: optional(entries(optional(entries(cardContent)) as Schema<ByKind<CardContent>>)),
  })(card(value, path), path);

export const dashboardFile: Schema<DashboardContent> = record({
  dashboard: orEmpty(record({ discoveryTitle: optionalText, discoveryItems: optional(list(orEmpty(item))) })),
  gamification: optional(entries(tile)),
  eShop: optional(entries(tile)),
  topup: optional(entries(record({ isNewTopUpOn: optionalBoolean }))),
  all: optional(record({ zoomConfigs: optional(record({ zoom_link: optionalText })) })),
});

const trayCard = record({
  itemTitle: textOrEmpty,
  itemSubTitle: optionalText,
  itemSubtitleWithBadge: optionalText,
  itemImage: optionalText,
  componentId: optionalText,
  navigation: optional(record({ action: optionalText, pageName: optionalText })),
});
const trayGroup = record({
  title: optionalText,
  icon: optionalText,
  subTray: record({
    subTrayTitle: optionalText,
    subTrayDesc: optionalText,
    isLoading: optionalBoolean,
    subTrayItems: optional(list(trayCard)),
  }),
});

/** Keyed by customer type. */
export const trayFile: Schema<TrayFile> = entries(
  record({
    products: optional(trayGroup),
    account: optional(trayGroup),
    optionalItems: optional(list(trayGroup)),
    isKiruOn: optionalBoolean,
  }),
);
