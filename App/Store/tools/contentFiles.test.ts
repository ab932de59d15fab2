import { type AppUser, createAppUser, type LegacyRole } from '../../Customer/appUser';
import { getVisibleContent } from '../../Customer/dashboardContent';
import { createPlaceholderTray, getCustomerTray } from '../../Customer/trayContent';
import { dashboardFile, trayFile } from './contentFiles';

const visibility = { availableFor: ['silver'], isSilverLoginRequired: false };
const card = (cardImage: string) => ({ cardImage, navigation: { type: 'inapp', screenName: 'RoamingScreen' } });
const banners = { banners: [{ title: 'banner', imageURL: 'banner.png' }] };
const cards = {
  itemType: 'card',
  name: 'DiscoveryCard',
  eligibleUsers: {
    prepaid: { ResSub: card('prepaid') },
    orb: { orb: [card('cable'), banners] },
    nonquorvel: { nonquorvel: [card('others'), banners] },
  },
};
const entry = (title: string) => ({
  title,
  icon: 'eShop',
  navigation: { type: 'inapp' },
  eligibleUsers: { prepaid: { order: 1, ResSub: visibility }, orb: { order: 1 }, nonquorvel: ['nonquorvel'] },
});
const help = { title: 'help', eligibleUsers: { prepaid: ['ResSub'], orb: ['orb'] } };
const dashboard = {
  dashboard: {
    discoveryTitle: 'Descoperă',
    discoveryItems: [
      cards,
      { itemType: 'group', name: 'Meniu', listItems: [entry('first'), entry('second')] },
      { itemType: 'group', name: 'Asistență', listItems: [help] },
      cards,
      { itemType: 'apps', name: 'Aplicații', listItems: [{ title: 'app', platforms: { ios: { appSchema: 'a' } } }] },
    ],
  },
  gamification: { prepaid: { title: 'game' }, orb: { title: 'club' } },
  eShop: { prepaid: { title: 'shop' }, orb: { title: 'shop' } },
  topup: { prepaid: { isNewTopUpOn: true } },
};
const group = (...pages: string[]) => ({
  title: 'Servicii',
  subTray: { subTrayItems: pages.map((pageName) => ({ itemTitle: pageName, navigation: { pageName } })) },
});
const tray = {
  prepaid: { products: group('associateServices'), account: group('updateProfile', 'logOut'), optionalItems: [] },
  nonquorvel: { products: group(), account: group('logOut') },
};

const user = (legacyRole?: LegacyRole) =>
  createAppUser({
    ...{ accessToken: '', refreshToken: '', isSeamless: false, legacyRole },
    ...{ legacyUser: { qlContactID: '1' }, webUser: { contact_id: '1' } },
  });
const CUSTOMERS = [
  user({ qlCustomerType: 'prepaid', subscriberType: 'CBU', userRole: 'ResSub', qlSsoUserRole: 'ResSub' }),
  user({ qlCustomerType: 'postpaid', subscriberType: 'orb', qlCRMRole: 'FixedContractOwner' }),
  user(),
];

type Path = (string | number)[];
const getFieldPaths = (value: unknown, path: Path = []): Path[] =>
  typeof value === 'object' && value !== null
    ? Object.entries(value).flatMap(([name, inner]) => [[...path, name], ...getFieldPaths(inner, [...path, name])])
    : [];
function copyWithChange(file: object, path: Path, value: unknown) {
  const copy = JSON.parse(JSON.stringify(file));
  const parent = path.slice(0, -1).reduce((inner, name) => inner[name], copy);
  if (value === undefined && !Array.isArray(parent)) delete parent[path.at(-1) as string];
  else parent[path.at(-1) as string] = value ?? null;
  return copy;
}
/** Returns copies of the file that each have one missing or invalid field. */
const createFaultyFiles = (file: object) =>
  getFieldPaths(file).flatMap((path) =>
    [undefined, 7, 'text', [], { other: 1 }].map((value) => ({ path, file: copyWithChange(file, path, value) })),
  );

const getContent = (file: object, customer: AppUser) =>
  getVisibleContent(dashboardFile(file, 'file'), customer, customer.legacyRole).discoveryItems.map((item) =>
    JSON.stringify(item),
  );

test('shows all other dashboard items if one field is missing or invalid', () => {
  for (const customer of CUSTOMERS) {
    const allItems = getContent(dashboard, customer);
    for (const { path, file } of createFaultyFiles(dashboard)) {
      const content = getContent(file, customer);
      const missingItems = allItems.filter((item) => !content.includes(item));
      const maxMissing = path.length > 2 ? 2 : allItems.length; // the first item may contain banners and a card
      expect([path, missingItems.length > maxMissing]).toEqual([path, false]);
    }
  }
});

test('always names the tray tabs, even if a field is missing or invalid', () => {
  const auth = { selectedEntity: [], subscribers: [], previousSubscribers: [], identityHierarchy: null };
  for (const { path, file } of createFaultyFiles(tray)) {
    const { products, account } =
      getCustomerTray(trayFile(file, 'file'), CUSTOMERS[0], auth) ?? createPlaceholderTray(false, CUSTOMERS[0]);
    const titles = [products, account].flatMap(({ title, subTray }) => [title, subTray.subTrayTitle ?? title]);
    expect([path, titles.filter((title) => typeof title === 'string' && title)]).toEqual([path, titles]);
  }
});
