import { Image } from 'expo-image';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { CompactText } from '../../Components/Controls/CompactText';
import { Touchable } from '../../Components/Controls/Touchable';
import { getImageSource, getSkuDetails } from '../../Components/Shop/skuDetails';
import { NO_PRICE } from '../../Localisation/amounts';
import type { Product } from '../../Store/catalog';
import { Colors, Fonts, Spacing, surface, typography } from '../../Theme/AppTheme';
import { isPreorder, StockLine } from './StockLine';

interface Props {
  product: Product;
  width: number;
  height: number;
  onTapProduct: (name: string) => void;
}

/** Folder of the images that show a phone from the front. */
const FRONT = '/010';

export const ProductCard = memo(function ProductCard({ product, width, height, onTapProduct }: Props) {
  const { manufacturer = '', name, defaultSku } = product;
  const { amount, currencySymbol } = getSkuDetails(defaultSku);
  const currency = ` ${currencySymbol}`;
  const front = defaultSku?.imageUrls?.find((sizes) => sizes['40x40']?.startsWith(FRONT));
  return (
    <Touchable
      onPress={() => onTapProduct(name)}
      style={[styles.card, { width, height }, isPreorder(product) && styles.preorder]}
    >
      <Image source={getImageSource(front)} contentFit="contain" recyclingKey={name} style={styles.image} />
      <CompactText numberOfLines={3} style={styles.name}>
        {`${manufacturer} ${name}`.trim()}
      </CompactText>
      <StockLine product={product} />
      {defaultSku?.salePrice ? (
        <CompactText numberOfLines={1} adjustsFontSizeToFit style={styles.amount}>
          {amount}
          <CompactText style={styles.currency}>{currency}</CompactText>
        </CompactText>
      ) : (
        <CompactText style={styles.unknown}>{NO_PRICE}</CompactText>
      )}
    </Touchable>
  );
});

const styles = StyleSheet.create({
  card: { ...surface, alignItems: 'center', padding: Spacing.tiles },
  preorder: { borderWidth: 2, borderColor: Colors.qlVividViolet, padding: Spacing.tiles - 2 },
  image: { width: 140, height: 140, marginBottom: 8 },
  name: { ...typography.subheading, ...Fonts.quorvel.regular, lineHeight: 22, textAlign: 'center' },
  amount: { ...Fonts.quorvel.bold, fontSize: 28, lineHeight: 34, color: Colors.qlMineshaft, marginTop: 'auto' },
  currency: { fontSize: 20 },
  unknown: { ...typography.note, marginTop: 'auto' },
});
