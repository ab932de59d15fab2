import { useCallback, useState } from 'react';
import { dashboardEvents } from '../../Analytics/dashboardEvents';
import { visitorOf } from '../../Analytics/visitor';
import { openLink } from '../../Components/Web/openLink';
import type { Tile } from '../../Customer/dashboardContent';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { isRouteName } from '../../Navigation/routeNames';
import { nativeBridge } from '../../Platform/nativeBridge';
import { FlowActions } from '../../Store/flow';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { refresh } from './load';
import type { Target } from './targets';

const { navigate } = rootNavigationService;
const COST_CONTROL_TAB = 0;

/** Screens that open once the shop's back end knows the customer. */
const ENTRY_POINTS = [
  'ChangeYourNumberScreen',
  'OfferInAdvanceScreen',
  'SimReplacementScreen',
  'VoLTEScreen',
  'PrepaidStartScreen',
  'EshopDashboardScreen',
  'RequireServiceScreen',
  'EshopFlexPromoList',
];

function openTile(tile: Tile) {
  const { type, screenName = '', url } = tile.navigation ?? {};
  if (type !== 'inapp') {
    if (url) openLink(url);
  } else if (ENTRY_POINTS.includes(screenName)) store.dispatch(FlowActions.handlePrimeEntryPoints(screenName));
  else if (isRouteName(screenName))
    navigate(screenName, { item: { ...tile, extraInfo: { navigation: tile.navigation } } });
}

function reportTile({ title = '', navigation }: Tile) {
  if (navigation?.screenName === 'DashboardWebviewGamificationScreen') {
    dashboardEvents.onMysteryBoxTileClick('Banner 1', visitorOf(store.getState().auth.user ?? undefined));
  } else dashboardEvents.onMagazineBoxTileClick(title === 'Quorvel Club' ? 'Banner 1' : 'eShop tile', title);
}

/** Opens what the dashboard's tiles lead to. */
export function useOpen() {
  /** The feature that asks for a sign-in with a password, or none. It stays while its sheet slides away. */
  const [wish, setWish] = useState({ isVisible: false, screenName: '', title: '' });
  const askToSignIn = useCallback(
    (screenName = '', title = screenName) => setWish({ isVisible: true, screenName, title }),
    [],
  );

  const open = useCallback(
    (target: Target) => {
      if ('host' in target) nativeBridge[target.host]();
      else if ('topUp' in target) {
        store.dispatch(TopUpActions.setModalContent(target.topUp));
        store.dispatch(TopUpActions.showTopUpModal(true));
      } else if ('signInFor' in target) askToSignIn(target.signInFor);
      else if (target.route === 'BillingScreen') navigate(target.route, { reloadDashboard: refresh });
      else {
        store.dispatch(TopUpActions.setCustomScene(COST_CONTROL_TAB));
        navigate(target.route);
      }
    },
    [askToSignIn],
  );

  const openItem = useCallback(
    (tile: Tile) => {
      const { navigation, title = '' } = tile;
      reportTile(tile);
      if (store.getState().auth.user?.isSeamless && navigation?.isSilverLoginRequired)
        askToSignIn(navigation.screenName, title);
      else openTile(tile);
    },
    [askToSignIn],
  );

  const signInSheet = {
    isVisible: wish.isVisible,
    onClose: () => setWish({ ...wish, isVisible: false }),
    needToSilverLoginScreenName: wish.screenName,
    needToSilverLoginScreenTitle: wish.title,
  };
  return { open, openItem, signInSheet };
}
