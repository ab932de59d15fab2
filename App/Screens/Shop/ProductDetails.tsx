import { Image } from 'expo-image';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Carousel } from '../../Components/Controls/Carousel';
import { StockLine } from '../../Components/Shop/StockLine';
import { getImageSource, getSkuDetails } from '../../Components/Shop/skuDetails';
import type { ImageSizes, Product } from '../../Store/catalog';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';

const NO_PICTURE: ImageSizes[] = [{}];

/** The phone itself: its pictures, name and price. */
export function ProductDetails({ product }: { product: Product }) {
  const { width, height } = useWindowDimensions();
  const { manufacturer = '', name, defaultSku } = product;
  const { amount, retailAmount, currencySymbol } = getSkuDetails(defaultSku);
  const pictures = defaultSku?.imageUrls?.length ? defaultSku.imageUrls : NO_PICTURE;
  return (
    <View style={styles.box}>
      <Carousel
        data={pictures}
        width={width}
        itemWidth={width / 2 + 40}
        renderItem={(sizes) => (
          <Image source={getImageSource(sizes)} contentFit="contain" style={{ height: height / 2 - 100 }} />
        )}
      />
      <Text accessibilityRole="header" style={styles.name}>
        {`${manufacturer} ${defaultSku?.name ?? name}`.trim()}
      </Text>
      <StockLine product={product} />
      <Text style={typography.figure}>{`${amount} ${currencySymbol}`}</Text>
      {retailAmount !== amount && <Text style={styles.former}>{`${retailAmount} ${currencySymbol}`}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', paddingVertical: Spacing.screen, gap: 4, backgroundColor: Colors.qlWhite },
  name: { ...typography.title, textAlign: 'center', paddingHorizontal: Spacing.screen },
  former: { ...typography.body, color: Colors.qlSteel, textDecorationLine: 'line-through' },
});
