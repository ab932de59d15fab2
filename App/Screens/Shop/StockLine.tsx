import { StyleSheet, Text } from 'react-native';
import { shopTexts as texts } from '../../Localisation/shopTexts';
import type { Product } from '../../Store/catalog';
import { Colors, typography } from '../../Theme/AppTheme';

export const isPreorder = ({ productAttributes = [] }: Product) =>
  productAttributes.some(({ attributeName }) => attributeName === 'preorder');

export function StockLine({ product }: { product: Product }) {
  const isAvailable = product.defaultSku?.active;
  if (isPreorder(product)) return <Text style={[styles.line, styles.preorder]}>{texts.preorder}</Text>;
  if (isAvailable === undefined) return null;
  return isAvailable ? (
    <Text style={[styles.line, styles.inStock]}>{texts.inStock}</Text>
  ) : (
    <Text style={[styles.line, styles.soldOut]}>{texts.soldOut}</Text>
  );
}

const styles = StyleSheet.create({
  line: typography.body,
  preorder: { color: Colors.qlVividViolet },
  inStock: { color: Colors.qlForestOff },
  soldOut: { color: Colors.qlRed },
});
