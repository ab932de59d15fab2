import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { hideHeaderOnScroll } from '../Controls/hideHeaderOnScroll';

const setShown = (isShown: boolean) => store.dispatch(TopUpActions.setTopUpProps('showTopUpDashboardHeader', isShown));

/**
 * For the lists of the top-up dashboard, by tab: its header makes room for whoever reads on. A list beside the one that
 * is read moves too, when its height changes, and has no say.
 */
export function useHideHeaderOnScroll(tab: 0 | 1 | 2) {
  const isShown = useAppSelector(({ topUp }) => topUp.showTopUpDashboardHeader);
  const isActiveTab = useAppSelector(({ topUp }) => (topUp.customScene ?? 0) === tab);
  return isActiveTab ? hideHeaderOnScroll(isShown, setShown) : undefined;
}
