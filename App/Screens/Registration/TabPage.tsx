import type { PropsWithChildren } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Spacing } from '../../Theme/AppTheme';

/** Content of a tab in `ChooseDocumentModal`. */
export const TabPage = ({ children }: PropsWithChildren) => (
  <ScrollView tabIndex={0} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({ page: { padding: Spacing.screen, paddingBottom: 40 } });
