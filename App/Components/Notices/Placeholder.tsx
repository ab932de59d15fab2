import type { PropsWithChildren } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useSpoken } from '../../Localisation/spoken';

/** Around all that shimmers in one place: to a screen reader it is one thing that loads. */
export const Placeholder = ({ style, children }: PropsWithChildren<{ style?: StyleProp<ViewStyle> }>) => (
  <View accessible accessibilityRole="progressbar" accessibilityLabel={useSpoken().loading} style={style}>
    {children}
  </View>
);
