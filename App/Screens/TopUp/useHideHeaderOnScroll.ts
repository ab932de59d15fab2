import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { hideHeaderOnScroll } from './hideHeaderOnScroll';

const setShown = (isShown: boolean) => store.dispatch(TopUpActions.setTopUpProps('showTopUpDashboardHeader', isShown));

/**
 * Scroll props for a list of the top-up dashboard, which hide the header while the user scrolls down. Inactive tabs get
 * none, because their lists also scroll when their height changes.
 */
export function useHideHeaderOnScroll(tab: 0 | 1 | 2) {
  const isShown = useAppSelector(({ topUp }) => topUp.showTopUpDashboardHeader);
  const isActiveTab = useAppSelector(({ topUp }) => (topUp.customScene ?? 0) === tab);
  return isActiveTab ? hideHeaderOnScroll(isShown, setShown) : undefined;
}
