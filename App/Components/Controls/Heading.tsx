import type { PropsWithChildren } from 'react';
import { Text } from 'react-native';
import { typography } from '../../Theme/AppTheme';

type Props = PropsWithChildren<{ size?: 'title' | 'heading' | 'subheading' }>;

/** A screen reader goes from one to the next. */
export const Heading = ({ size = 'heading', children }: Props) => (
  <Text accessibilityRole="header" style={typography[size]}>
    {children}
  </Text>
);
