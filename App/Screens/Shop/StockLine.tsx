import { StyleSheet } from 'react-native';
import { CompactText } from '../../Components/Controls/CompactText';
import { shopTexts as texts } from '../../Localisation/shopTexts';
import type { Product } from '../../Store/catalog';
import { Colors, typography } from '../../Theme/AppTheme';

export const isPreorder = ({ productAttributes = [] }: Product) =>
  productAttributes.some(({ attributeName }) => attributeName === 'preorder');

export function StockLine({ product }: { product: Product }) {
  const isAvailable = product.defaultSku?.active;
  if (isPreorder(product))
    return (
      <CompactText maxFontScale={1.4} style={[styles.line, styles.preorder]}>
        {texts.preorder}
      </CompactText>
    );
  if (isAvailable === undefined) return null;
  return isAvailable ? (
    <CompactText style={[styles.line, styles.inStock]}>{texts.inStock}</CompactText>
  ) : (
    <CompactText style={[styles.line, styles.soldOut]}>{texts.soldOut}</CompactText>
  );
}

const styles = StyleSheet.create({
  line: typography.body,
  preorder: { color: Colors.qlVividViolet },
  inStock: { color: Colors.qlForestOff },
  soldOut: { color: Colors.qlRed },
});
