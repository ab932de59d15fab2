import type { ReactElement } from 'react';
import { FlatList, useWindowDimensions, View } from 'react-native';
import { useScrollSettled } from '../../Components/Controls/useScrollSettled';
import { places } from './layout';

interface Props<T> {
  items: T[];
  renderPage: (item: T, page: number) => ReactElement;
  /** The finger has left this page in front. */
  onSettled?: (page: number) => void;
}

/** Tiles across the screen, through which a finger leafs. */
export function Pages<T>({ items, renderPage, onSettled }: Props<T>) {
  const { width } = useWindowDimensions();
  const settled = useScrollSettled(({ x }) =>
    onSettled?.(Math.max(0, Math.min(items.length - 1, Math.round(x / width)))),
  );
  return (
    <FlatList
      horizontal
      pagingEnabled
      // The others follow one by one, while nobody waits.
      initialNumToRender={1}
      maxToRenderPerBatch={1}
      showsHorizontalScrollIndicator={false}
      {...settled}
      data={items}
      keyExtractor={(_, page) => String(page)}
      getItemLayout={(_, index) => ({ length: width, offset: width * index, index })}
      renderItem={({ item, index }) => <View style={[places.page, { width }]}>{renderPage(item, index)}</View>}
    />
  );
}
