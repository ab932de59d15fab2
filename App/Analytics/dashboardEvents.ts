import { trackClick, trackRecord } from './trackClick';

const trackDashboardClick = (category: string, label: string, section = 'Dashboard', page = 'Dashboard') =>
  trackClick(category, label, { journey_type: page, page_name: page, page_section: section });

const trackSignInClick = (label: string) => trackDashboardClick('Button', label, 'Login/Register', 'Login/Register');

const BANNER_TARGETS: Record<string, string> = {
  QuoFlexListScreen: 'Quorvel Flex',
  DashboardWebviewScreenLoyalty: 'Quorvel Club',
};
const ASSISTANCE = ['Magazine Quorvel', 'Întrebări frecvente'];

/** Taps on the dashboard and on the sign-in screen. `visitor` is the result of `getVisitorType`. */
export const dashboardEvents = {
  onFacturaTileClick: (visitor: string, label = 'Factura ta') =>
    trackDashboardClick('Tile', label, `Dashboard: ${visitor}`),
  onCreditTileClick: () => trackDashboardClick('Tile', 'Reincarca'),
  onMysteryBoxTileClick: (banner: string, visitor: string) =>
    trackDashboardClick('Tile', `${banner}: Quorvel Mystery box`, `Dashboard: ${visitor}`),
  onMagazineBoxTileClick(kind: string, title: string) {
    const name = title === 'Program de loialitate' ? 'Quorvel Club' : title;
    trackDashboardClick('Tile', kind === 'eShop tile' ? name : `${kind}: ${name}`);
  },
  onDiscoveryBannerClick(banner: string, target: string) {
    const label = `${banner}: ${Object.hasOwn(BANNER_TARGETS, target) ? BANNER_TARGETS[target] : target}`;
    if (banner === 'Banner 2') trackDashboardClick('Link', label, 'Dashboard:Asistenta');
    else trackDashboardClick('Tile', label);
  },
  onRechargeTileClick: (visitor: string) => trackDashboardClick('Tile', 'Reincarca', `Dashboard: ${visitor}`),
  onRapidMenuItemClick(title: string) {
    if (ASSISTANCE.includes(title)) trackDashboardClick('Button', title, 'Dashboard:Asistenta');
    else trackDashboardClick('Tile', title, 'Dashboard: Meniu rapid');
  },
  /** `kind` is the allowance that the user has swiped to. */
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
  onshortBalanceListItemClick: (visitor: string) =>
    trackDashboardClick('Tile', 'Consumption tile', `Dashboard: ${visitor}`),
  onRefreshClick: () => trackDashboardClick('Button', 'Refresh'),
  onServiceTaleClick: () => trackDashboardClick('Tile', 'Serviciile Tale', 'Dashboard: business'),
  onLoginWithUsernameAndPassword: () => trackSignInClick('Intra in cont cu user si parola'),
  onLoginSeamless: () => trackSignInClick('Conecteaza-te fara parola'),
};
