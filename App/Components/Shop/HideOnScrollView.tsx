import { ScrollView, type ScrollViewProps } from 'react-native';
import { getFocusScrollPadding } from '../Frame/getFocusScrollPadding';
import { TAB_BAR_HEIGHT } from './tabBarHeight';
import { useTabBarScrollProps } from './useTabBarScrollProps';

/** The scroll container of the shop's screens, with which its tab bar moves. */
export const HideOnScrollView = (props: ScrollViewProps) => (
  <ScrollView
    bounces={false}
    showsVerticalScrollIndicator={false}
    style={getFocusScrollPadding(TAB_BAR_HEIGHT)}
    {...props}
    {...useTabBarScrollProps()}
  />
);
