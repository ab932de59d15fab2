import { StyleSheet } from 'react-native';
import { Colors, Spacing } from '../../Theme/AppTheme';

export const orderStyles = StyleSheet.create({
  foot: { flexGrow: 1, padding: Spacing.screen, paddingVertical: Spacing.page, backgroundColor: Colors.qlWhite },
});
