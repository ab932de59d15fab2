import { useEffect, useRef } from 'react';
import { FlatList, RefreshControl, StyleSheet, View } from 'react-native';
import { renderPageScrollView } from 'rn-qlx-foundation/Components/PageScrollView';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { LoadingPlaceholder } from '../../Components/Shop/LoadingPlaceholder';
import { TAB_BAR_HEIGHT } from '../../Components/Shop/tabBarHeight';
import { useCardSize } from '../../Components/Shop/useCardSize';
import { useTabBarScrollProps } from '../../Components/Shop/useTabBarScrollProps';
import { shopTexts as texts } from '../../Localisation/shopTexts';
import type { Product } from '../../Store/catalog';
import { Spacing } from '../../Theme/AppTheme';
import { ProductCard } from './ProductCard';

interface Props {
  products: Product[];
  onRefresh: () => void;
  onTapProduct: (name: string) => void;
  isShowMoreVisible: boolean;
  /** Whether the next page is loading. Its placeholders appear at the end of the list. */
  isLoadingMore: boolean;
  showNext: () => void;
}

export function ProductList(props: Props) {
  const { products, onRefresh, onTapProduct, isShowMoreVisible, isLoadingMore, showNext } = props;
  const card = useCardSize();
  const length = card.height + Spacing.tiles;
  const list = useRef<FlatList<Product>>(null);
  const [first] = products;
  // Scroll to the top when the list is replaced, but not when another page is added.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when another phone comes first
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [first]);

  return (
    <FlatList
      ref={list}
      testID="shop_products"
      data={products}
      numColumns={2}
      keyExtractor={({ id, name }, index) => `${id ?? name}-${index}`}
      getItemLayout={(_, row) => ({ length, offset: Spacing.screen + length * row, index: row })}
      renderScrollComponent={renderPageScrollView}
      initialNumToRender={3}
      maxToRenderPerBatch={2} // in rows, because more would drop frames on slow phones
      windowSize={5}
      refreshControl={<RefreshControl refreshing={false} onRefresh={onRefresh} />}
      {...useTabBarScrollProps()}
      showsVerticalScrollIndicator={false}
      columnWrapperStyle={styles.row}
      contentContainerStyle={styles.content}
      renderItem={({ item }) => <ProductCard product={item} {...card} onTapProduct={onTapProduct} />}
      ListFooterComponent={
        <View style={[styles.footer, { paddingBottom: TAB_BAR_HEIGHT }]}>
          {isLoadingMore && <LoadingPlaceholder number={4} />}
          {isShowMoreVisible && !isLoadingMore && (
            <ActionButton
              text={texts.more}
              type="secondary"
              mode="outlined"
              maxWidth="80%"
              marginTop={8}
              onPress={showNext}
            />
          )}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  row: { gap: Spacing.tiles, marginBottom: Spacing.tiles },
  content: { padding: Spacing.screen },
  footer: { alignItems: 'center' },
});
