import type { Ref } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet } from 'react-native';
import { useSpaceBelow } from './spaceBelow';

/** Scroll view for a page. Its content continues behind the system's navigation bar, and ends above it. */
export function PageScrollView({
  style,
  contentContainerStyle,
  ...props
}: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const space = useSpaceBelow();
  const {
    padding = 0,
    paddingVertical = padding,
    paddingBottom = paddingVertical,
  } = StyleSheet.flatten(contentContainerStyle) ?? {};
  return (
    <ScrollView
      {...props}
      style={[style, { marginBottom: -space }]}
      contentContainerStyle={[contentContainerStyle, { paddingBottom: Number(paddingBottom) + space }]}
    />
  );
}

/** For the `renderScrollComponent` of a `FlatList`. */
export const renderPageScrollView = (props: ScrollViewProps) => <PageScrollView {...props} />;
