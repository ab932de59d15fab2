import { dashboardEvents } from '../../Analytics/dashboardEvents';
import { quietly } from '../../Analytics/quietly';
import { visitorOf } from '../../Analytics/visitor';
import type { Tile } from '../../Customer/dashboardContent';
import { type ContentItem, contentTarget, type Target } from '../../Navigation/contentTarget';
import { nativeBridge } from '../../Platform/nativeBridge';
import { store } from '../../Store/store';
import { IS_ANDROID_DEVICE } from '../../Theme/device';

type Open = (target: Target | undefined) => void;

function reportTile({ title = '', navigation }: Tile) {
  if (navigation?.screenName === 'DashboardWebviewGamificationScreen') {
    dashboardEvents.onMysteryBoxTileClick('Banner 1', visitorOf(store.getState().auth.user ?? undefined));
  } else dashboardEvents.onMagazineBoxTileClick(title === 'Quorvel Club' ? 'Banner 1' : 'eShop tile', title);
}

export function pressTile(tile: Tile, open: Open) {
  const { user } = store.getState().auth;
  reportTile(tile);
  if (user) open(contentTarget({ ...tile, extraInfo: { navigation: tile.navigation } }, 'tile', { user }));
}

/** Some titles ask for more than their item's navigation says. */
function follow(item: ContentItem, isNewTopUpOn: boolean, open: Open) {
  const { title = '', navigation } = item.extraInfo;
  const { user } = store.getState().auth;
  if (!user) return;
  const target = contentTarget(item, 'discovery', { user, isNewTopUpOn });
  const isRefused = target !== undefined && 'signInFor' in target;
  if (!isRefused) {
    if (title.toLowerCase() === 'support') open({ questions: {} });
    if (title === 'Întrebări frecvente') open({ questions: { seeFaqsOnly: navigation?.seeFaqsOnly } });
    if (title === 'Magazine Quorvel' && navigation?.type === 'webview' && IS_ANDROID_DEVICE)
      quietly(nativeBridge.checkAndAskForLocationPermisionIfNeed);
  }
  open(target);
}

/** A row of one of the discovery area's lists. */
export function pressRow(item: ContentItem, isNewTopUpOn: boolean, open: Open) {
  dashboardEvents.onRapidMenuItemClick(item.extraInfo.title ?? '');
  follow(item, isNewTopUpOn, open);
}

export function pressCard(componentName: string | undefined, item: ContentItem, isNewTopUpOn: boolean, open: Open) {
  if (componentName === 'DiscoveryCard')
    dashboardEvents.onDiscoveryBannerClick('Banner 2', item.extraInfo.navigation?.screenName ?? '');
  follow(item, isNewTopUpOn, open);
}
