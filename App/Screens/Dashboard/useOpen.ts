import { useCallback, useState } from 'react';
import { dashboardEvents } from '../../Analytics/dashboardEvents';
import { getVisitorType } from '../../Analytics/visitor';
import { openLink } from '../../Components/openLink';
import { nativeBridge } from '../../Platform/nativeBridge';
import type { Tile } from '../../Services/dashboardContent';
import { rootNavigationService } from '../../Services/rootNavigationService';
import { FlowActions } from '../../Store/flow';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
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
  else navigate(screenName, { item: { ...tile, extraInfo: { navigation: tile.navigation } } });
}

function reportTile({ title = '', navigation }: Tile) {
  if (navigation?.screenName === 'DashboardWebviewGamificationScreen') {
    const { isSeamless, legacyRole } = store.getState().auth.user ?? {};
    const visitor = getVisitorType(legacyRole?.customerType, legacyRole?.qlEBUMigrated, isSeamless);
    dashboardEvents.onMysteryBoxTileClick('Banner 1', visitor);
  } else dashboardEvents.onMagazineBoxTileClick(title === 'Quorvel Club' ? 'Banner 1' : 'eShop tile', title);
}

/** A feature that asks for a sign-in with a password; without a name the whole app does. */
export interface SignInWish {
  screenName: string;
  title: string;
}

/** Opens what the dashboard's tiles lead to. */
export function useOpen(refresh: () => void) {
  const [signInWish, setSignInWish] = useState<SignInWish>();

  const open = useCallback(
    (target: Target) => {
      if ('host' in target) nativeBridge[target.host]();
      else if ('topUp' in target) {
        store.dispatch(TopUpActions.setModalContent(target.topUp));
        store.dispatch(TopUpActions.showTopUpModal(true));
      } else if ('signInFor' in target) setSignInWish({ screenName: target.signInFor, title: target.signInFor });
      else if (target.route === 'BillingScreen') navigate(target.route, { reloadDashboard: refresh });
      else {
        store.dispatch(TopUpActions.setCustomScene(COST_CONTROL_TAB));
        navigate(target.route);
      }
    },
    [refresh],
  );

  const openItem = useCallback((tile: Tile) => {
    const { navigation, title = '' } = tile;
    reportTile(tile);
    if (store.getState().auth.user?.isSeamless && navigation?.isSilverLoginRequired)
      setSignInWish({ screenName: navigation.screenName ?? '', title });
    else openTile(tile);
  }, []);

  return { open, openItem, signInWish, closeSignIn: useCallback(() => setSignInWish(undefined), []) };
}
