import type { PropsWithChildren } from 'react';
import { Text } from 'react-native';
import { typography } from '../../Theme/AppTheme';

type Props = PropsWithChildren<{ size?: 'title' | 'heading' | 'subheading' }>;

export const Heading = ({ size = 'heading', children }: Props) => (
  <Text accessibilityRole="header" style={typography[size]}>
    {children}
  </Text>
);
