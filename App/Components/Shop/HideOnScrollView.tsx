import type { ScrollViewProps } from 'react-native';
import { PageScrollView } from 'rn-qlx-foundation/Components/PageScrollView';
import { getFocusScrollPadding } from '../Frame/getFocusScrollPadding';
import { TAB_BAR_HEIGHT } from './tabBarHeight';
import { useTabBarScrollProps } from './useTabBarScrollProps';

/** Scroll view for the shop's screens. Scrolling shows or hides the tab bar. */
export const HideOnScrollView = (props: ScrollViewProps) => (
  <PageScrollView
    bounces={false}
    showsVerticalScrollIndicator={false}
    style={getFocusScrollPadding(TAB_BAR_HEIGHT)}
    {...props}
    {...useTabBarScrollProps()}
  />
);
