import { useRoute } from '@react-navigation/native';
import { useMemo, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { store } from '../../Store/store';
import { TabBarActions } from '../../Store/tabBar';

/** Props for the scroll views of the shop. Scrolling down shows the tab bar, scrolling up hides it. */
export function useTabBarScrollProps() {
  const { name } = useRoute();
  const offset = useRef(0);
  const height = useRef(0);
  return useMemo(
    () => ({
      scrollEventThrottle: 16,
      onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
        const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
        // Ignore overscroll.
        const y = Math.max(0, Math.min(contentOffset.y, contentSize.height - layoutMeasurement.height));
        const isScrollingDown = y > offset.current;
        const isMoved = y !== offset.current;
        // When the content gets shorter, the offset can change without the user scrolling.
        const isShortened = contentSize.height < height.current;
        offset.current = y;
        height.current = contentSize.height;
        if (!isMoved || isShortened) return;
        if (store.getState().tabBar.isShown === isScrollingDown) return;
        if (rootNavigationService.getCurrentRoute()?.name === name)
          store.dispatch(TabBarActions.toggleTabBar(isScrollingDown));
      },
    }),
    [name],
  );
}
