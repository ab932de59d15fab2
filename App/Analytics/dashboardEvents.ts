import { trackClick, trackRecord } from './trackClick';

/** A press on the dashboard, or on the page that is named. */
export const click = (category: string, label: string, section = 'Dashboard', page = 'Dashboard') =>
  trackClick(category, label, { journey_type: page, page_name: page, page_section: section });

const signIn = (label: string) => click('Button', label, 'Login/Register', 'Login/Register');

const BANNER_TARGETS: Record<string, string> = {
  QuoFlexListScreen: 'Quorvel Flex',
  DashboardWebviewScreenLoyalty: 'Quorvel Club',
};
const ASSISTANCE = ['Magazine Quorvel', 'Întrebări frecvente'];

/** What the analysts follow on the dashboard and on the sign-in screen. `visitor`: see `getVisitorType`. */
export const dashboardEvents = {
  onFacturaTileClick: (visitor: string, label = 'Factura ta') => click('Tile', label, `Dashboard: ${visitor}`),
  onCreditTileClick: () => click('Tile', 'Reincarca'),
  onMysteryBoxTileClick: (banner: string, visitor: string) =>
    click('Tile', `${banner}: Quorvel Mystery box`, `Dashboard: ${visitor}`),
  onMagazineBoxTileClick(kind: string, title: string) {
    const name = title === 'Program de loialitate' ? 'Quorvel Club' : title;
    click('Tile', kind === 'eShop tile' ? name : `${kind}: ${name}`);
  },
  onDiscoveryBannerClick(banner: string, target: string) {
    const label = `${banner}: ${Object.hasOwn(BANNER_TARGETS, target) ? BANNER_TARGETS[target] : target}`;
    if (banner === 'Banner 2') click('Link', label, 'Dashboard:Asistenta');
    else click('Tile', label);
  },
  onRechargeTileClick: (visitor: string) => click('Tile', 'Reincarca', `Dashboard: ${visitor}`),
  onRapidMenuItemClick(title: string) {
    if (ASSISTANCE.includes(title)) click('Button', title, 'Dashboard:Asistenta');
    else click('Tile', title, 'Dashboard: Meniu rapid');
  },
  /** The carousel of what is left shows this kind now. */
  shortBalanceListSwipe: (kind: string, visitor: string) =>
    trackRecord({
      page_name: 'Dashboard',
      page_name_alternative: 'Dashboard Screen',
      event_action: 'Swipe',
      event_label: kind,
      event_category: 'Carousel',
      journey_type: 'Dashboard',
      page_section: `Dashboard: ${visitor}: ${kind}`,
    }),
  onshortBalanceListItemClick: (visitor: string) => click('Tile', 'Consumption tile', `Dashboard: ${visitor}`),
  onRefreshClick: () => click('Button', 'Refresh'),
  onServiceTaleClick: () => click('Tile', 'Serviciile Tale', 'Dashboard: business'),
  onLoginWithUsernameAndPassword: () => signIn('Intra in cont cu user si parola'),
  onLoginSeamless: () => signIn('Conecteaza-te fara parola'),
};
