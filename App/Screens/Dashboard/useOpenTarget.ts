import { useCallback, useState } from 'react';
import { completeAddress } from 'rn-qlx-foundation/Components/completeAddress';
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
import { refreshDashboard } from './loadDashboard';

const { navigate } = rootNavigationService;

interface FaqSheetState {
  visible: boolean;
  seeFaqsOnly?: boolean;
}

function openOutsideDashboard(target: Target) {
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
  } else if ('game' in target) openGame();
  else if ('route' in target) {
    if (target.route[0] === 'BillingScreen') navigate('BillingScreen', { reloadDashboard: refreshDashboard });
    else navigate(...target.route);
  }
}

/** Opens the targets of the dashboard. Also returns the state of the three layers that the dashboard renders itself. */
export function useOpenTarget() {
  // The content stays during the closing animation.
  const [signInRequest, setSignInRequest] = useState<{ isVisible: boolean; feature: string; title: string }>();
  const [page, setPage] = useState({ isVisible: false, uri: '' });
  const [faqSheet, setFaqSheet] = useState<FaqSheetState>();

  const open = useCallback((target: Target | undefined) => {
    if (!target) return;
    if ('signInFor' in target) {
      const { signInFor: feature, title = feature } = target;
      setSignInRequest({ isVisible: true, feature, title });
    } else if ('page' in target) setPage({ isVisible: true, uri: completeAddress(target.page) });
    else if ('questions' in target) setFaqSheet({ visible: true, seeFaqsOnly: target.questions.seeFaqsOnly });
    else openOutsideDashboard(target);
  }, []);

  const signInSheet = signInRequest && {
    isVisible: signInRequest.isVisible,
    onClose: () => setSignInRequest({ ...signInRequest, isVisible: false }),
    needToSilverLoginScreenName: signInRequest.feature,
    needToSilverLoginScreenTitle: signInRequest.title,
  };
  return {
    open,
    /** Undefined until first opened. */
    signInSheet,
    webPage: { ...page, onClose: () => setPage({ ...page, isVisible: false }) },
    /** Undefined until first opened. */
    faqSheet: faqSheet && { ...faqSheet, closeModal: () => setFaqSheet({ ...faqSheet, visible: false }) },
  };
}
