import { StyleSheet, Text, View } from 'react-native';
import { Colors, Fonts, Spacing, typography } from '../../Theme/AppTheme';

interface Props {
  name: string;
  price: string;
  isTotal?: boolean;
}

export const PriceLine = ({ name, price, isTotal }: Props) => (
  <View style={[styles.line, isTotal && styles.total]}>
    <Text style={[typography.body, styles.name, isTotal && Fonts.quorvel.bold]}>{name}</Text>
    <Text style={[typography.body, isTotal && Fonts.quorvel.bold]}>{price}</Text>
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: Spacing.tiles, paddingVertical: 6 },
  name: { flex: 1 },
  total: { marginTop: 6, paddingTop: 12, borderTopWidth: 1, borderTopColor: Colors.qlBorder },
});
