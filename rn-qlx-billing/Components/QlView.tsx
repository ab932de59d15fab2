import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';

interface Props extends ViewProps {
  row?: boolean;
  justify?: ViewStyle['justifyContent'];
  alignItems?: ViewStyle['alignItems'];
  /** Width in twelfths of the parent's width. */
  xs?: number;
}

export const QlView = ({ row, justify, alignItems, xs, style, ...rest }: Props) => (
  <View
    {...rest}
    style={[
      row && styles.row,
      { justifyContent: justify, alignItems },
      xs ? { width: `${(100 * xs) / 12}%` } : null,
      style,
    ]}
  />
);

const styles = StyleSheet.create({ row: { flexDirection: 'row' } });
