/*
 * Lays out a heading and its content in one column with a gap of 12, and marks the title as a
 * header for screen readers.
 */
import type { PropsWithChildren } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { typography } from '../../Theme/AppTheme';

/** What belongs together stands closer than what doesn't. */
export const Section = ({ title, children }: PropsWithChildren<{ title: string }>) => (
  <View style={styles.section}>
    <Text accessibilityRole="header" style={typography.heading}>
      {title}
    </Text>
    {children}
  </View>
);

const styles = StyleSheet.create({ section: { gap: 12 } });
