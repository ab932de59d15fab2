import { StyleSheet } from 'react-native';
import { Fonts, Spacing, surface, typography } from '../../Theme/AppTheme';

export const tileStyles = StyleSheet.create({
  tile: surface,
  /** For half-width tiles. */
  small: { padding: Spacing.tiles },
  title: { ...typography.body, ...Fonts.quorvel.bold },
});
