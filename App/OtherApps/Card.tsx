import type { PropsWithChildren } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { shadow } from '../Theme/shadow';

export const Card = ({ style, children }: PropsWithChildren<{ style?: StyleProp<ViewStyle> }>) =>
  children ? <View style={[styles.card, style]}>{children}</View> : null;

const styles = StyleSheet.create({
  card: {
    margin: 16,
    padding: 16,
    borderWidth: 1,
    borderColor: '#ddd',
    borderRadius: 6,
    backgroundColor: '#fff',
    ...shadow({ opacity: 0.1, radius: 6, offset: 2, elevation: 1 }),
  },
});
