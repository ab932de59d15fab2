import { sendEventWithNetwork } from '../../Analytics/connectionEvents';
import { dashboardEvents } from '../../Analytics/dashboardEvents';
import { type LoyaltyPlace, onLoyaltyBannerEventFB, onLoyaltyBannerEventFirebase } from '../../Analytics/loyaltyEvents';
import { runSafely } from '../../Analytics/runSafely';
import { TAGGING_CONSTANTS } from '../../Analytics/taggingConstants';
import { trayTagging } from '../../Analytics/trayTagging';
import { appConfig } from '../../Config/appConfig';
import type { LegacyRole } from '../../Customer/appUser';
import type { Tile } from '../../Customer/dashboardContent';
import { getUserVisitorType } from '../../Customer/kinds';
import { createIdentityRequest } from '../../Customer/subscriberService';
import type { SubTrayItem } from '../../Customer/trayContent';
import { type ContentItem, getContentTarget, getTrayTarget, type Target } from '../../Navigation/contentTarget';
import { nativeBridge } from '../../Platform/nativeBridge';
import { AuthActions } from '../../Store/auth';
import { IdentityActions } from '../../Store/identity';
import { PegaPlatformActions } from '../../Store/pegaPlatform';
import { selectArticle } from '../../Store/quoZoomPlatform';
import { store } from '../../Store/store';
import { IS_ANDROID_DEVICE } from '../../Theme/device';

export type Open = (target: Target | undefined) => void;

const CLUB = 'Quorvel Club';
function reportClub(place: LoyaltyPlace) {
  onLoyaltyBannerEventFB(place);
  onLoyaltyBannerEventFirebase(place);
}

const GAME = 'DashboardWebviewGamificationScreen';
const isGame = ({ navigation }: Tile) => navigation?.screenName === GAME;

function reportTile(tile: Tile) {
  const { title = '' } = tile;
  if (isGame(tile)) {
    dashboardEvents.onMysteryBoxTileClick('Banner 1', getUserVisitorType(store.getState().auth.user ?? undefined));
    return;
  }
  if (title === CLUB) reportClub('Banner 1');
  dashboardEvents.onMagazineBoxTileClick(title === CLUB ? 'Banner 1' : 'eShop tile', title);
}

export function pressTile(tile: Tile, open: Open) {
  const { user } = store.getState().auth;
  reportTile(tile);
  if (isGame(tile))
    open({ route: GAME }); // everybody may play, also without a password
  else if (user) open(getContentTarget({ ...tile, extraInfo: { navigation: tile.navigation } }, 'tile', { user }));
}

/** Some titles ask for more than their item's navigation says. */
function follow(item: ContentItem, isNewTopUpOn: boolean, open: Open) {
  const { title = '', navigation } = item.extraInfo;
  const { user } = store.getState().auth;
  if (!user) return;
  const target = getContentTarget(item, 'discovery', { user, isNewTopUpOn });
  const isRefused = target !== undefined && 'signInFor' in target;
  if (!isRefused) {
    if (title.toLowerCase() === 'support') open({ questions: {} });
    if (title === 'Întrebări frecvente') open({ questions: { seeFaqsOnly: navigation?.seeFaqsOnly } });
    if (title === 'Magazine Quorvel' && navigation?.type === 'webview' && IS_ANDROID_DEVICE)
      runSafely(nativeBridge.checkAndAskForLocationPermisionIfNeed);
  }
  open(target);
}

/** A row of one of the discovery area's lists. */
export function pressRow(item: ContentItem, isNewTopUpOn: boolean, open: Open) {
  const { title = '' } = item.extraInfo;
  dashboardEvents.onRapidMenuItemClick(title);
  if (title === CLUB) reportClub('Meniu rapid');
  follow(item, isNewTopUpOn, open);
}

/** The plan that the banner shows, or the page that stands for it. */
function pressRecommended({ navigation }: ContentItem['extraInfo'], open: Open) {
  dashboardEvents.onDiscoveryBannerClick('Banner 4', 'Quorvel Pega');
  const [offer] = store.getState().pegaPlatform.pegaOffers ?? [];
  const page = navigation?.fallbackRedirectLink;
  if (offer) store.dispatch(PegaPlatformActions.navigateToSubscriptionScreenFromPegaOffer(offer.name));
  else if (page) open({ page });
}

export function pressCard(componentName: string | undefined, item: ContentItem, isNewTopUpOn: boolean, open: Open) {
  if (componentName === 'DashboardPegaCard') return pressRecommended(item.extraInfo, open);
  if (componentName === 'DashboardZoomCard') {
    dashboardEvents.onDiscoveryBannerClick('Banner 3', 'Quorvel Zoom');
    open({ page: selectArticle(store.getState())?.link ?? appConfig.zoom_url });
    return;
  }
  if (componentName === 'DiscoveryCard') {
    const { screenName = '' } = item.extraInfo.navigation ?? {};
    if (screenName === 'DashboardWebviewScreenLoyalty') reportClub('Banner 2');
    dashboardEvents.onDiscoveryBannerClick('Banner 2', screenName);
  }
  follow(item, isNewTopUpOn, open);
}

const TRAY_EVENTS = new Map([
  ['logOut', trayTagging.onLogoutTileClick],
  ['updateProfile', trayTagging.onProfileTileClick],
  ['associateServices', trayTagging.onAssociateServiceTileClick],
  ['showCreditCard', trayTagging.onCreditCardTileClick],
  ['showQuorvelTV', trayTagging.onQuorvelTvTileClick],
]);

export const isLine = ({ navigation, itemExtraData }: SubTrayItem) =>
  navigation?.action === 'selectedEntityRequest' && itemExtraData !== undefined;

/** The button below the tray's lines was pressed. */
export function askForIdentity() {
  trayTagging.onSelectIdentityButtonClick();
  store.dispatch(IdentityActions.showSelector());
}

function reportTrayCard({ itemTitle }: SubTrayItem, { customerType = '' }: LegacyRole = {}) {
  const { tray_change_selection_click, tray_account_card_click } = TAGGING_CONSTANTS.dashboard;
  if (/^\d+$/.test(itemTitle)) sendEventWithNetwork(tray_change_selection_click, { customerType });
  else sendEventWithNetwork(tray_account_card_click, { customerType, item_title: itemTitle });
}

/** A card of the tray: a line, the choice of another, or a page by its name. */
export function pressTrayCard(item: SubTrayItem, open: Open) {
  const { user, selectedEntity } = store.getState().auth;
  if (!user) return;
  reportTrayCard(item, user.legacyRole);
  const { navigation: { action, pageName } = {}, itemExtraData } = item;
  if (action === 'showIdentity') {
    trayTagging.onIdentityLinkClick();
    store.dispatch(IdentityActions.showSelector());
  } else if (itemExtraData && isLine(item)) {
    trayTagging.onSelectIdentityTileClick();
    const choice = createIdentityRequest(itemExtraData, selectedEntity, user.webUser.username);
    store.dispatch(AuthActions.selectedIdentityRequest(choice));
  } else if (pageName) {
    (TRAY_EVENTS.get(pageName) ?? trayTagging.onSettingsTileClick)();
    open(getTrayTarget(pageName, user));
  }
}
