import { StyleSheet } from 'react-native';
import { TileText } from '../../Components/Controls/TileText';
import { shopTexts as texts } from '../../Localisation/shopTexts';
import type { Product } from '../../Store/catalog';
import { Colors, typography } from '../../Theme/AppTheme';

export const isPreorder = ({ productAttributes = [] }: Product) =>
  productAttributes.some(({ attributeName }) => attributeName === 'preorder');

export function StockLine({ product }: { product: Product }) {
  const isAvailable = product.defaultSku?.active;
  if (isPreorder(product)) return <TileText style={[styles.line, styles.preorder]}>{texts.preorder}</TileText>;
  if (isAvailable === undefined) return null;
  return isAvailable ? (
    <TileText style={[styles.line, styles.inStock]}>{texts.inStock}</TileText>
  ) : (
    <TileText style={[styles.line, styles.soldOut]}>{texts.soldOut}</TileText>
  );
}

const styles = StyleSheet.create({
  line: typography.body,
  preorder: { color: Colors.qlVividViolet },
  inStock: { color: Colors.qlForestOff },
  soldOut: { color: Colors.qlRed },
});
