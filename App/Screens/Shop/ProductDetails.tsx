import { Image } from 'expo-image';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { CompactText } from '../../Components/Controls/CompactText';
import { getImageSource, getPriceTexts } from '../../Components/Shop/skuDetails';
import { shopTexts as texts } from '../../Localisation/shopTexts';
import type { ImageSizes, Product } from '../../Store/catalog';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { BuyButtons } from './BuyButtons';
import { Carousel } from './Carousel';
import { ContractChoice } from './ContractChoice';
import { StockLine } from './StockLine';
import { StrikethroughPrice } from './StrikethroughPrice';
import { usePlanChoice } from './usePlanChoice';
import { VariantPickers } from './VariantPickers';

const NO_IMAGES: ImageSizes[] = [{}];

export function ProductDetails({ product }: { product: Product }) {
  const { width, height } = useWindowDimensions();
  const planChoice = usePlanChoice();
  const { manufacturer = '', name, defaultSku } = product;
  const { price, originalPrice } = getPriceTexts(defaultSku);
  const images = defaultSku?.imageUrls?.length ? defaultSku.imageUrls : NO_IMAGES;
  return (
    <View style={styles.box}>
      <View style={styles.phone}>
        <Carousel
          data={images}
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
        <CompactText style={typography.figure}>{price}</CompactText>
        {originalPrice && <StrikethroughPrice price={originalPrice} />}
      </View>
      <Text accessibilityRole="header" style={styles.heading}>
        {texts.configuration}
      </Text>
      <VariantPickers sku={defaultSku} />
      <ContractChoice sku={defaultSku} planChoice={planChoice} />
      <BuyButtons sku={defaultSku} planChoice={planChoice} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { paddingVertical: Spacing.screen, gap: Spacing.screen, backgroundColor: Colors.qlWhite },
  phone: { alignItems: 'center', gap: 4 },
  name: { ...typography.title, textAlign: 'center', paddingHorizontal: Spacing.screen },
  heading: { ...typography.heading, paddingHorizontal: Spacing.screen },
});
