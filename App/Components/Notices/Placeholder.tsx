import type { PropsWithChildren } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';

/** Goes around all shimmering boxes of one place, so that a screen reader says "loading" once. */
export const Placeholder = ({ style, children }: PropsWithChildren<{ style?: StyleProp<ViewStyle> }>) => (
  <View accessible accessibilityRole="progressbar" accessibilityLabel={useAccessibilityLabels().loading} style={style}>
    {children}
  </View>
);
