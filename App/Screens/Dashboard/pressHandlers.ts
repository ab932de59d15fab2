import { sendEventWithNetwork } from '../../Analytics/connectionEvents';
import { dashboardEvents } from '../../Analytics/dashboardEvents';
import { type LoyaltyPlace, onLoyaltyBannerEventFB, onLoyaltyBannerEventFirebase } from '../../Analytics/loyaltyEvents';
import { runSafely } from '../../Analytics/runSafely';
import { TAGGING_CONSTANTS } from '../../Analytics/taggingConstants';
import { trayTagging } from '../../Analytics/trayTagging';
import { appConfig } from '../../Config/appConfig';
import type { LegacyRole } from '../../Customer/appUser';
import type { ContentItem, Tile } from '../../Customer/dashboardContent';
import { getUserVisitorType } from '../../Customer/kinds';
import type { SubTrayItem } from '../../Customer/trayContent';
import { createIdentityRequest } from '../../Customer/trayLines';
import { getContentTarget, getTrayTarget, type Target } from '../../Navigation/contentTarget';
import { nativeBridge } from '../../Platform/nativeBridge';
import { AuthActions } from '../../Store/auth';
import { IdentityActions } from '../../Store/identity';
import { PegaPlatformActions } from '../../Store/pegaPlatform';
import { selectArticle } from '../../Store/quoZoomPlatform';
import { store } from '../../Store/store';
import { IS_ANDROID_DEVICE } from '../../Theme/device';

export type OpenTarget = (target: Target | undefined) => void;

const CLUB_TITLE = 'Quorvel Club';
function trackClubClick(place: LoyaltyPlace) {
  onLoyaltyBannerEventFB(place);
  onLoyaltyBannerEventFirebase(place);
}

const isGame = ({ navigation }: Tile) => navigation?.screenName === 'DashboardWebviewGamificationScreen';

function trackTileClick(tile: Tile) {
  const { title = '' } = tile;
  if (isGame(tile)) {
    dashboardEvents.onMysteryBoxTileClick('Banner 1', getUserVisitorType(store.getState().auth.user ?? undefined));
    return;
  }
  if (title === CLUB_TITLE) trackClubClick('Banner 1');
  dashboardEvents.onMagazineBoxTileClick(title === CLUB_TITLE ? 'Banner 1' : 'eShop tile', title);
}

export function handleTilePress(tile: Tile, openTarget: OpenTarget) {
  const { user } = store.getState().auth;
  trackTileClick(tile);
  if (isGame(tile))
    openTarget({ game: true }); // needs no password sign-in, whatever the content asks for
  else if (user)
    openTarget(getContentTarget({ ...tile, extraInfo: { navigation: tile.navigation } }, 'tile', { user }));
}

/** Opens the item's target. Items with certain titles also open the FAQ or ask for the location permission. */
function openContentItem(item: ContentItem, isNewTopUpOn: boolean, openTarget: OpenTarget) {
  const { title = '', navigation } = item.extraInfo;
  const { user } = store.getState().auth;
  if (!user) return;
  const target = getContentTarget(item, 'discovery', { user, isNewTopUpOn });
  const needsSignIn = target !== undefined && 'signInFor' in target;
  if (!needsSignIn) {
    if (title.toLowerCase() === 'support') openTarget({ questions: {} });
    if (title === 'Întrebări frecvente') openTarget({ questions: { seeFaqsOnly: navigation?.seeFaqsOnly } });
    if (title === 'Magazine Quorvel' && navigation?.type === 'webview' && IS_ANDROID_DEVICE)
      runSafely(nativeBridge.checkAndAskForLocationPermisionIfNeed);
  }
  openTarget(target);
}

/** Handles a tap on a list row of the discovery section. */
export function handleRowPress(item: ContentItem, isNewTopUpOn: boolean, openTarget: OpenTarget) {
  const { title = '' } = item.extraInfo;
  dashboardEvents.onRapidMenuItemClick(title);
  if (title === CLUB_TITLE) trackClubClick('Meniu rapid');
  openContentItem(item, isNewTopUpOn, openTarget);
}

function handlePegaCardPress({ navigation }: ContentItem['extraInfo'], openTarget: OpenTarget) {
  dashboardEvents.onDiscoveryBannerClick('Banner 4', 'Quorvel Pega');
  const [offer] = store.getState().pegaPlatform.pegaOffers ?? [];
  const page = navigation?.fallbackRedirectLink;
  if (offer) store.dispatch(PegaPlatformActions.navigateToSubscriptionScreenFromPegaOffer(offer.name));
  else if (page) openTarget({ page });
}

export function handleCardPress(
  componentName: string | undefined,
  item: ContentItem,
  isNewTopUpOn: boolean,
  openTarget: OpenTarget,
) {
  if (componentName === 'DashboardPegaCard') return handlePegaCardPress(item.extraInfo, openTarget);
  if (componentName === 'DashboardZoomCard') {
    dashboardEvents.onDiscoveryBannerClick('Banner 3', 'Quorvel Zoom');
    openTarget({ page: selectArticle(store.getState())?.link ?? appConfig.zoom_url });
    return;
  }
  if (componentName === 'DiscoveryCard') {
    const { screenName = '' } = item.extraInfo.navigation ?? {};
    if (screenName === 'DashboardWebviewScreenLoyalty') trackClubClick('Banner 2');
    dashboardEvents.onDiscoveryBannerClick('Banner 2', screenName);
  }
  openContentItem(item, isNewTopUpOn, openTarget);
}

const TRAY_EVENTS = new Map([
  ['logOut', trayTagging.onLogoutTileClick],
  ['updateProfile', trayTagging.onProfileTileClick],
  ['associateServices', trayTagging.onAssociateServiceTileClick],
  ['showCreditCard', trayTagging.onCreditCardTileClick],
  ['showQuorvelTV', trayTagging.onQuorvelTvTileClick],
]);

/** Whether the user has opened the selector. It can also open automatically; its closing isn't reported then. */
let hasOpenedSelector = false;

function showIdentitySelector() {
  hasOpenedSelector = true;
  store.dispatch(IdentityActions.showSelector());
}

export function trackSelectorClosing() {
  if (hasOpenedSelector) trayTagging.onIdentitySelectorClosed();
  hasOpenedSelector = false;
}

/** Handles the button below the lines in the tray. */
export function openIdentitySelector() {
  trayTagging.onSelectIdentityButtonClick();
  showIdentitySelector();
}

function trackTrayCardClick({ itemTitle }: SubTrayItem, { customerType = '' }: LegacyRole = {}) {
  const { tray_change_selection_click, tray_account_card_click } = TAGGING_CONSTANTS.dashboard;
  if (/^\d+$/.test(itemTitle)) sendEventWithNetwork(tray_change_selection_click, { customerType });
  else sendEventWithNetwork(tray_account_card_click, { customerType, item_title: itemTitle });
}

export function handleTrayCardPress(item: SubTrayItem, openTarget: OpenTarget) {
  const { user, selectedEntity } = store.getState().auth;
  if (!user) return;
  trackTrayCardClick(item, user.legacyRole);
  const { navigation: { action, pageName } = {}, itemExtraData } = item;
  if (action === 'showIdentity') {
    trayTagging.onIdentityLinkClick();
    showIdentitySelector();
  } else if (itemExtraData && action === 'selectedEntityRequest') {
    trayTagging.onSelectIdentityTileClick();
    const request = createIdentityRequest(itemExtraData, selectedEntity, user.webUser.username);
    store.dispatch(AuthActions.selectedIdentityRequest(request));
  } else if (pageName) {
    (TRAY_EVENTS.get(pageName) ?? trayTagging.onSettingsTileClick)();
    openTarget(getTrayTarget(pageName, user));
  }
}
