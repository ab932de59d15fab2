import { ScrollView, type ScrollViewProps } from 'react-native';
import { useTabBarByScroll } from './useTabBarByScroll';

/** The scroll container of the shop's screens, with which its tab bar moves. */
export const HideOnScrollView = (props: ScrollViewProps) => (
  <ScrollView bounces={false} showsVerticalScrollIndicator={false} {...props} {...useTabBarByScroll()} />
);
