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
    <Text style={[typography.body, styles.price, isTotal && Fonts.quorvel.bold]}>{price}</Text>
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', columnGap: Spacing.tiles, paddingVertical: 6 },
  name: { flexShrink: 1 },
  price: { marginLeft: 'auto' }, // on the right, also below a long name
  total: { marginTop: 6, paddingTop: 12, borderTopWidth: 1, borderTopColor: Colors.qlBorder },
});
