import { ScrollView, type ScrollViewProps } from 'react-native';
import { focusAbove } from '../Frame/focusAbove';
import { useTabBarByScroll } from './useTabBarByScroll';
import { useTabBarRoom } from './useTabBarRoom';

/** The scroll container of the shop's screens, with which its tab bar moves. */
export const HideOnScrollView = (props: ScrollViewProps) => (
  <ScrollView
    bounces={false}
    showsVerticalScrollIndicator={false}
    style={focusAbove(useTabBarRoom())}
    {...props}
    {...useTabBarByScroll()}
  />
);
