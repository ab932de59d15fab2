import { StyleSheet } from 'react-native';
import { Fonts, Spacing, surface, typography } from '../../Theme/AppTheme';

/** What the tiles of the dashboard have in common. */
export const tileStyles = StyleSheet.create({
  tile: surface,
  /** One of two beside each other. */
  small: { padding: Spacing.tiles },
  title: { ...typography.body, ...Fonts.quorvel.bold },
});
