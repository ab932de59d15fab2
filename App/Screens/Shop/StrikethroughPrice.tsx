import { StyleSheet, Text } from 'react-native';
import { insteadOf } from '../../Localisation/amounts';
import { Colors, typography } from '../../Theme/AppTheme';

export const StrikethroughPrice = ({ price }: { price: string }) => (
  <Text accessibilityLabel={insteadOf(price)} style={styles.price}>
    {price}
  </Text>
);

const styles = StyleSheet.create({
  price: { ...typography.body, color: Colors.qlSteel, textDecorationLine: 'line-through' },
});
