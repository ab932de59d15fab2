import { StyleSheet, Text } from 'react-native';
import { Colors, typography } from '../../Theme/AppTheme';

export const StrikethroughPrice = ({ price }: { price: string }) => <Text style={styles.price}>{price}</Text>;

const styles = StyleSheet.create({
  price: { ...typography.body, color: Colors.qlSteel, textDecorationLine: 'line-through' },
});
