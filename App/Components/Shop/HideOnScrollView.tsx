import { ScrollView, type ScrollViewProps } from 'react-native';
import { focusAbove } from '../Frame/focusAbove';
import { TAB_BAR_ROOM } from './tabBarRoom';
import { useTabBarByScroll } from './useTabBarByScroll';

/** The scroll container of the shop's screens, with which its tab bar moves. */
export const HideOnScrollView = (props: ScrollViewProps) => (
  <ScrollView
    bounces={false}
    showsVerticalScrollIndicator={false}
    style={focusAbove(TAB_BAR_ROOM)}
    {...props}
    {...useTabBarByScroll()}
  />
);
