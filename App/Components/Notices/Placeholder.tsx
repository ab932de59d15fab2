import type { PropsWithChildren } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';

/** Wraps a group of `Shimmer` boxes, so that screen readers announce "loading" only once. */
export const Placeholder = ({ style, children }: PropsWithChildren<{ style?: StyleProp<ViewStyle> }>) => (
  <View accessible accessibilityRole="progressbar" accessibilityLabel={useAccessibilityLabels().loading} style={style}>
    {children}
  </View>
);
