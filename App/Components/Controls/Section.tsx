import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { Spacing } from '../../Theme/AppTheme';
import { Heading } from './Heading';

export const Section = ({ title, children }: PropsWithChildren<{ title: string }>) => (
  <View style={styles.section}>
    <Heading>{title}</Heading>
    {children}
  </View>
);

const styles = StyleSheet.create({ section: { gap: Spacing.tiles } });
