import { useCallback, useState } from 'react';
import { runSafely } from '../../Analytics/runSafely';
import { openLink } from '../../Components/Web/openLink';
import type { Target } from '../../Navigation/contentTarget';
import { handleLoggedInUserDeepLinkNavigation } from '../../Navigation/deepLinks';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { nativeBridge } from '../../Platform/nativeBridge';
import { DeepLinkActions } from '../../Store/deeplink';
import { FlowActions } from '../../Store/flow';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { openTopUp } from '../../Store/topUpSheet';
import { openGame } from './game';
import { refresh } from './loadDashboard';

const { navigate } = rootNavigationService;

interface Help {
  visible: boolean;
  seeFaqsOnly?: boolean;
}

/** Opens whatever stands outside the dashboard. */
function leave(target: Target) {
  if ('host' in target) runSafely(() => nativeBridge[target.host]());
  else if ('entryPoint' in target) store.dispatch(FlowActions.handlePrimeEntryPoints(target.entryPoint));
  else if ('link' in target) openLink(target.link);
  else if ('topUp' in target) openTopUp(target.topUp);
  else if ('topUpTab' in target) {
    store.dispatch(TopUpActions.setCustomScene(target.topUpTab));
    navigate('TopUpDashboardScreen');
  } else if ('deepLink' in target) {
    store.dispatch(DeepLinkActions.resetDeepLink());
    handleLoggedInUserDeepLinkNavigation(true, target.deepLink);
  } else if ('route' in target && target.route === 'DashboardWebviewGamificationScreen') openGame();
  else if ('route' in target)
    navigate(target.route, target.route === 'BillingScreen' ? { reloadDashboard: refresh } : target.params);
}

/** Opens what the dashboard leads to, and holds the three layers of its own that some of it opens in. */
export function useOpen() {
  // They keep what they show while they slide away.
  const [wish, setWish] = useState({ isVisible: false, feature: '', title: '' });
  const [page, setPage] = useState({ isVisible: false, uri: '' });
  const [help, setHelp] = useState<Help>();

  const open = useCallback((target: Target | undefined) => {
    if (!target) return;
    if ('signInFor' in target) {
      const { signInFor: feature, title = feature } = target;
      setWish({ isVisible: true, feature, title });
    } else if ('page' in target) setPage({ isVisible: true, uri: target.page });
    else if ('questions' in target) setHelp({ visible: true, seeFaqsOnly: target.questions.seeFaqsOnly });
    else leave(target);
  }, []);

  const signInSheet = {
    isVisible: wish.isVisible,
    onClose: () => setWish({ ...wish, isVisible: false }),
    needToSilverLoginScreenName: wish.feature,
    needToSilverLoginScreenTitle: wish.title,
  };
  return {
    open,
    signInSheet,
    webPage: { ...page, onClose: () => setPage({ ...page, isVisible: false }) },
    /** Absent until it is first asked for. */
    help: help && { ...help, closeModal: () => setHelp({ ...help, visible: false }) },
  };
}
