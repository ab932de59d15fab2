import type { DashboardContent, ItemNavigation } from '../../App/Customer/dashboardContent.ts';
import { apps } from './apps.ts';

const CONSUMER_ROLES = ['ResSub', 'ResCorp', 'PrepaidUser'];
const BUSINESS_ROLES = ['Chooser', 'DelegatedChooser', 'AuthorizedPerson', 'PowerUser', 'SubUser'];
const ROLES = {
  prepaid: CONSUMER_ROLES,
  postpaid: CONSUMER_ROLES,
  hybrid: CONSUMER_ROLES,
  quoFlex: CONSUMER_ROLES,
  EBU: BUSINESS_ROLES,
};
type Kind = keyof typeof ROLES;
const KINDS = Object.keys(ROLES) as Kind[];
const CONSUMERS: Kind[] = ['prepaid', 'postpaid', 'hybrid', 'quoFlex'];

const byRole = <T>(kind: Kind, value: T) => Object.fromEntries(ROLES[kind].map((role) => [role, value]));
const byKind = <T>(kinds: Kind[], value: (kind: Kind) => T) =>
  Object.fromEntries(kinds.map((kind) => [kind, value(kind)]));

const inApp = (screenName: string, details: ItemNavigation = {}): ItemNavigation => ({
  type: 'inapp',
  screenName,
  ...details,
});

/** Shown to everyone. */
interface Entry {
  title: string;
  icon: string;
  navigation: ItemNavigation;
}

interface MenuEntry extends Entry {
  kinds?: Kind[];
  /** Also shown to cable customers, and with `isForOthers` to people who aren't customers. */
  isForCable?: boolean;
  isForOthers?: boolean;
  needsPassword?: boolean;
}

const menuEntry = ({ title, icon, navigation, ...audience }: MenuEntry, order: number) => {
  const access = { availableFor: ['silver', 'seamless'], isSilverLoginRequired: audience.needsPassword ?? false };
  return {
    title,
    icon,
    navigation,
    eligibleUsers: {
      ...byKind(audience.kinds ?? KINDS, (kind) => ({ order, ...byRole(kind, access) })),
      ...(audience.isForCable && { orb: { order } }),
      ...(audience.isForOthers && { nonquorvel: ['nonquorvel'] }),
    },
  };
};

const assistanceEntry = ({ title, icon, navigation }: Entry) => ({
  title,
  icon,
  navigation,
  eligibleUsers: { ...byKind(KINDS, (kind) => ROLES[kind]), orb: ['orb'], nonquorvel: ['nonquorvel'] },
});

const toClub = inApp('DashboardWebviewScreenLoyalty', { url: '/', refreshTokenRoute: 'token-is-expired' });

/** `url` is a path on the operator's site. */
const MENU: MenuEntry[] = [
  // For prepaid customers, "topup" opens the form for other numbers. Their own is on the credit tile.
  { title: 'Reîncarcă alt număr', icon: 'icCreditback', navigation: inApp('topup'), kinds: ['prepaid', 'quoFlex'] },
  { title: 'Reîncarcă', icon: 'icCreditback', navigation: inApp('topup'), kinds: ['hybrid'] },
  { title: 'Plătește factura', icon: 'payBill', navigation: inApp('goToPayBillOwn'), kinds: ['postpaid', 'EBU'] },
  {
    title: 'Amână plata',
    icon: 'offersInAdvance',
    navigation: inApp('PaymentAgreementScreen'),
    kinds: ['postpaid', 'EBU'],
  },
  { title: 'Facturile mele', icon: 'payBill', navigation: inApp('BillingScreen'), kinds: [], isForCable: true },
  { title: 'Roaming', icon: 'airplane2', navigation: inApp('RoamingScreen') },
  { title: 'Bonusuri și opțiuni', icon: 'icRedeemedUnlockedRewards', navigation: inApp('bonusesAndOptions') },
  { title: 'Oferte pentru tine', icon: 'offer', navigation: inApp('showOffersForYou'), kinds: CONSUMERS },
  {
    title: 'Credit în avans',
    icon: 'offersInAdvance',
    navigation: inApp('OfferInAdvanceScreen'),
    kinds: ['prepaid', 'quoFlex'],
  },
  { title: 'Redirecționare apeluri', icon: 'callLogs', navigation: inApp('VoLTEScreen') },
  {
    title: 'Schimbă numărul',
    icon: 'changeNumber',
    navigation: inApp('ChangeYourNumberScreen'),
    kinds: ['prepaid', 'quoFlex'],
    needsPassword: true,
  },
  { title: 'Schimbă SIM-ul', icon: 'simswap', navigation: inApp('SimReplacementScreen'), needsPassword: true },
  {
    title: 'Quorvel Club',
    icon: 'shake',
    navigation: toClub,
    kinds: CONSUMERS,
    isForCable: true,
    needsPassword: true,
  },
  {
    title: 'Opțiuni Quorvel TV',
    icon: 'orbTv',
    navigation: inApp('AvailableQtvOptionsScreen'),
    kinds: ['prepaid', 'postpaid', 'hybrid'],
  },
  { title: 'Despre Quorvel TV', icon: 'quorveltvImage', navigation: inApp('QtvWebviewScreen'), isForCable: true },
  {
    title: 'Reîncarcă alt număr',
    icon: 'mobileIcon',
    navigation: inApp('topuptoanother'),
    kinds: ['postpaid', 'hybrid', 'EBU'],
    isForOthers: true,
  },
  {
    title: 'Înregistrează o cartelă',
    icon: 'signedin',
    navigation: inApp('PrepaidStartScreen'),
    kinds: ['prepaid'],
    isForOthers: true,
  },
  {
    title: 'Înregistrează altă cartelă',
    icon: 'mobileIcon',
    navigation: inApp('EnrollNewPhoneNumberScreen'),
    kinds: ['prepaid'],
  },
  {
    title: 'Scanează certificatul firmei',
    icon: 'paybillAnonymous',
    navigation: inApp('CameraScreenScanRegCode'),
    kinds: ['prepaid'],
  },
  {
    title: 'Sfaturi utile',
    icon: 'settings',
    navigation: inApp('DashboardWebviewScreen', { url: '/articole/sfaturi' }),
    isForCable: true,
    isForOthers: true,
  },
];

const ASSISTANCE: Entry[] = [
  { title: 'Întrebări frecvente', icon: 'messages', navigation: { seeFaqsOnly: true } },
  { title: 'Magazine Quorvel', icon: 'eShop', navigation: inApp('ShopsMapScreen') },
  { title: 'Solicită service', icon: 'serviceClaim', navigation: inApp('RequireServiceScreen') },
  { title: 'Acoperire', icon: 'international', navigation: { type: 'webview', url: '/articole/acoperire' } },
  { title: 'Comunitate', icon: 'callLogs', navigation: { type: 'link', url: '/articole/comunitate' } },
];

/** dashboardcmsconfig_v11.json. `pictures` is the URL of the image folder. */
export function dashboardContent(pictures: string): DashboardContent {
  const image = (name: string) => `${pictures}/${name}.svg`;
  const resolveUrl = <Item extends { navigation: ItemNavigation }>({ navigation, ...item }: Item) => {
    const { url } = navigation;
    return { ...item, navigation: url ? { ...navigation, url: new URL(url, pictures).href } : navigation };
  };
  const card = (name: string, navigation: ItemNavigation) => ({
    name: 'DiscoveryCard',
    cardImage: image(name),
    navigation,
  });
  const banner = (name: string, title: string, navigation: ItemNavigation) => ({
    imageURL: image(name),
    title,
    navigation,
  });

  const roaming = card('roaming', inApp('RoamingScreen'));
  const phones = card('phones', inApp('EshopDashboardScreen'));
  const flex = banner('flex', 'Quorvel Flex', inApp('QuoFlexListScreen'));
  const join = banner('join', 'Vino la Quorvel', inApp('EshopDashboardScreen'));
  const television = banner('television', 'Quorvel TV', inApp('QuorvelTvScreen'));
  const internet = banner('internet', 'Fibră', inApp('EshopDashboardScreen'));

  const club = resolveUrl(banner('club', 'Quorvel Club', { ...toClub, isSilverLoginRequired: true }));
  const games = {
    imageURL: image('games'),
    title: 'Mystery box',
    navigation: inApp('DashboardWebviewGamificationScreen'),
  };
  const bigGames = { ...games, imageURL: image('bigGames') };
  const services = { imageURL: image('services'), title: 'Serviciile tale', navigation: inApp('bonusesAndOptions') };
  const shop = { imageURL: image('shop'), title: 'Magazin', navigation: inApp('EshopDashboardScreen') };
  // Businesses can't order anything in the app's shop.
  const toBusinessOffers = { type: 'webview', url: new URL('/articole/firme', pictures).href };
  const businessShop = {
    title: 'Magazin',
    subTitle: 'Vezi ofertele pentru firma ta',
    icon: 'eShop',
    navigation: toBusinessOffers,
  };
  // Use the app's own top-up instead of the host's.
  const topup = { isNewTopUpOn: true };

  return {
    dashboard: {
      discoveryTitle: 'Descoperă',
      discoveryItems: [
        {
          itemType: 'card',
          name: 'DiscoveryCard',
          eligibleUsers: {
            ...byKind(KINDS, (kind) => byRole(kind, roaming)),
            orb: { orb: [phones, { banners: [television, internet] }] },
            nonquorvel: { nonquorvel: [phones, { banners: [flex, join] }] },
          },
        },
        {
          itemType: 'group',
          name: 'Meniu rapid',
          showMoreText: 'vezi mai mult',
          listItems: MENU.map(menuEntry).map(resolveUrl),
        },
        {
          itemType: 'group',
          name: 'Asistență',
          showMoreText: 'vezi mai mult',
          listItems: ASSISTANCE.map(assistanceEntry).map(resolveUrl),
        },
        {
          itemType: 'card',
          name: 'DiscoveryCard',
          eligibleUsers: {
            ...byKind(CONSUMERS, (kind) => byRole(kind, phones)),
            EBU: byRole('EBU', card('phones', toBusinessOffers)),
            orb: { orb: roaming },
            nonquorvel: { nonquorvel: roaming },
          },
        },
        { itemType: 'card', name: 'DashboardZoomCard' },
        {
          itemType: 'card',
          name: 'DashboardPegaCard',
          cardImage: image('recommended'),
          navigation: {
            cardText: 'Recomandat pentru tine',
            fallBackCardImage: image('plans'),
            fallbackRedirectLink: new URL('/articole/abonamente', pictures).href,
          },
        },
        {
          itemType: 'apps',
          name: 'Aplicațiile Quorvel',
          showMoreText: 'vezi mai mult',
          listItems: Object.entries(apps).map(([appSchema, { title, icon, ...stores }]) => {
            const app = { appSchema, ...stores };
            return { title, icon, platforms: { android: app, ios: app } };
          }),
        },
      ],
    },
    gamification: {
      prepaid: club,
      postpaid: games,
      hybrid: bigGames,
      quoFlex: club,
      EBU: services,
      orb: club,
      nonquorvel: bigGames,
    },
    eShop: {
      prepaid: shop,
      postpaid: shop,
      hybrid: shop,
      quoFlex: shop,
      EBU: businessShop,
      orb: shop,
      nonquorvel: shop,
    },
    topup: { prepaid: topup, hybrid: topup, quoFlex: topup, postpaid: {}, EBU: {}, nonquorvel: {} },
    all: { zoomConfigs: { zoom_link: `${pictures}/../zoom.json` } },
  };
}
