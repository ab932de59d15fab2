import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { type QtvIdentity, type QtvModalContent, QuorvelTvActions } from '../../Store/quorvelTv';
import { store } from '../../Store/store';

export function openSheet(content: QtvModalContent) {
  store.dispatch(QuorvelTvActions.setModalContent(content));
  store.dispatch(QuorvelTvActions.toggleModalQtv(true));
}

export function closeSheet() {
  store.dispatch(QuorvelTvActions.toggleModalQtv(false));
  store.dispatch(QuorvelTvActions.setModalContent(''));
}

export function leaveTv() {
  closeSheet();
  rootNavigationService.navigate('DashboardScreen');
}

/** Leaves the TV screen if no identity is selected, because there is nothing to show behind the sheet. */
export const dismissSheet = () => (store.getState().quorvelTv.selectedIdentity ? closeSheet() : leaveTv());

export function chooseIdentity(identity: QtvIdentity) {
  store.dispatch(QuorvelTvActions.setSelectedIdentityQtv(identity));
  store.dispatch(QuorvelTvActions.getDevicesAttempt());
}
