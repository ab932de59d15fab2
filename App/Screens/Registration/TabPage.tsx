import type { PropsWithChildren } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { Spacing, typography } from '../../Theme/AppTheme';

/** What stands under a tab of the choice. */
export const TabPage = ({ children }: PropsWithChildren) => (
  <ScrollView tabIndex={0} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
    {children}
  </ScrollView>
);

export const TabHeading = ({ children }: PropsWithChildren) => (
  <Text accessibilityRole="header" style={typography.subheading}>
    {children}
  </Text>
);

const styles = StyleSheet.create({ page: { padding: Spacing.screen, paddingBottom: 40 } });
