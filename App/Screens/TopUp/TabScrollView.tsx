import type { ComponentProps } from 'react';
import { GrowingScrollView } from '../../Components/Frame/GrowingScrollView';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { hideHeaderOnScroll } from './hideHeaderOnScroll';

const setShown = (isShown: boolean) => store.dispatch(TopUpActions.setTopUpProps('showTopUpDashboardHeader', isShown));

/**
 * Content of a tab of the top-up dashboard. Hides the header while the user scrolls down. Inactive tabs don't, because
 * they also scroll when their height changes.
 */
export function TabScrollView({ tab, ...props }: ComponentProps<typeof GrowingScrollView> & { tab: 0 | 1 | 2 }) {
  const isHeaderShown = useAppSelector(({ topUp }) => topUp.showTopUpDashboardHeader);
  const isActive = useAppSelector(({ topUp }) => (topUp.customScene ?? 0) === tab);
  return <GrowingScrollView {...(isActive && hideHeaderOnScroll(isHeaderShown, setShown))} {...props} />;
}
