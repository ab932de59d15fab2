import type { ReactElement } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, View } from 'react-native';
import { useScreenWidth } from 'rn-qlx-foundation/Components/useScreenWidth';
import { useScrollSettled } from 'rn-qlx-foundation/Components/useScrollSettled';
import { layoutStyles } from './layout';
import { useOffscreenContent } from './useOffscreenContent';

interface Props<T> {
  items: T[];
  renderPage: (item: T, page: number) => ReactElement;
  onPageSettled?: (page: number) => void;
}

export function TileCarousel<T>({ items, renderPage, onPageSettled }: Props<T>) {
  const width = useScreenWidth();
  const { onScroll, ...scrollHandlers } = useScrollSettled(({ x }) =>
    onPageSettled?.(Math.max(0, Math.min(items.length - 1, Math.round(x / width)))),
  );
  const [shouldRenderAll, renderAll] = useOffscreenContent();
  const handleScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    renderAll();
    onScroll(event);
  };
  return (
    <ScrollView
      horizontal
      pagingEnabled
      showsHorizontalScrollIndicator={false}
      {...scrollHandlers}
      onScroll={handleScroll}
    >
      {items.map((item, page) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: pages are identified by their position
        <View key={page} style={[layoutStyles.page, { width }]}>
          {(page === 0 || shouldRenderAll) && renderPage(item, page)}
        </View>
      ))}
    </ScrollView>
  );
}
