import type { ReactElement } from 'react';
import { FlatList, useWindowDimensions, View } from 'react-native';
import { useScrollSettled } from 'rn-qlx-foundation/Components/useScrollSettled';
import { layoutStyles } from './layout';

interface Props<T> {
  items: T[];
  renderPage: (item: T, page: number) => ReactElement;
  onPageSettled?: (page: number) => void;
}

export function TileCarousel<T>({ items, renderPage, onPageSettled }: Props<T>) {
  const { width } = useWindowDimensions();
  const scrollHandlers = useScrollSettled(({ x }) =>
    onPageSettled?.(Math.max(0, Math.min(items.length - 1, Math.round(x / width)))),
  );
  return (
    <FlatList
      horizontal
      pagingEnabled
      // Renders the first page at once, and the others later, one by one.
      initialNumToRender={1}
      maxToRenderPerBatch={1}
      showsHorizontalScrollIndicator={false}
      {...scrollHandlers}
      data={items}
      keyExtractor={(_, page) => String(page)}
      getItemLayout={(_, index) => ({ length: width, offset: width * index, index })}
      renderItem={({ item, index }) => <View style={[layoutStyles.page, { width }]}>{renderPage(item, index)}</View>}
    />
  );
}
