import { StyleSheet } from 'react-native';

export const layoutStyles = StyleSheet.create({
  rns_display_row_between: { flexDirection: 'row', justifyContent: 'space-between' },
  rns_display_column_between: { flexDirection: 'column', justifyContent: 'space-between' },
});
