import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ErrorScreen, FoundationTheme } from 'rn-qlx-foundation';
import { useScreenWidth } from 'rn-qlx-foundation/Components/useScreenWidth';
import { ContentLoader, Rect } from '../ContentLoader';
import { type AnimationEnd, BillBarChart, type BillBarChartProps } from './BillBarChart';

export interface ChartProps extends Omit<BillBarChartProps, 'onBarAnimationEnd'> {
  isLoading?: boolean;
  loader?: ReactNode;
  isError?: boolean;
  onTryAgainPress?: () => void;
}

/** Bar chart with one bar per month, the newest on the right. Renders nothing without data. */
export function Chart({ isLoading, loader = <LoadingBars />, isError, onTryAgainPress, ...chart }: ChartProps) {
  const { cardBackgroundColorThree: backgroundColor, textColorThree: color } = FoundationTheme.useTheme().colors;
  const width = useScreenWidth();
  const scroll = useRef<ScrollView>(null);
  const offset = useRef<number>(undefined);
  const hasScrolledToNewest = useRef(false);
  const [isScrollable, setScrollable] = useState(false);

  if (isLoading) return <View style={[styles.place, styles.loading, { backgroundColor }]}>{loader}</View>;
  if (isError)
    return (
      <View style={[styles.place, { backgroundColor }]}>
        <ErrorScreen
          iconName="ic_warning_mid"
          text="billing_chart_error_text"
          textButton="billing_chart_error_try_again_button"
          onPress={onTryAgainPress}
          backgroundStyle={styles.error}
          iconStyle={styles.errorIcon}
          textStyle={[styles.errorText, { color }]}
        />
      </View>
    );
  if (chart.data.length === 0) return null;

  const handleSizeChange = (contentWidth: number) => {
    setScrollable(contentWidth > width + 1);
    // Scroll only once, because opening the details also changes the content's size.
    if (!hasScrolledToNewest.current) scroll.current?.scrollTo({ x: contentWidth - width - 10 });
    hasScrolledToNewest.current = true;
  };
  const keepInView = ({ currentActiveIndex, previousActiveIndex, barsData }: AnimationEnd) => {
    if (currentActiveIndex === undefined) {
      if (previousActiveIndex !== undefined && offset.current !== undefined)
        scroll.current?.scrollTo({ x: offset.current });
    } else if (currentActiveIndex >= barsData.length - 2) scroll.current?.scrollToEnd();
  };
  return (
    <ScrollView
      ref={scroll}
      horizontal
      nestedScrollEnabled={isScrollable} // otherwise, Android only scrolls the tabs around it
      testID="ChartView"
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => {
        offset.current = nativeEvent.contentOffset.x;
      }}
      onContentSizeChange={handleSizeChange}
      style={[styles.strip, { backgroundColor }]}
      contentContainerStyle={styles.content}
    >
      <BillBarChart {...chart} onBarAnimationEnd={keepInView} />
    </ScrollView>
  );
}

const HEIGHTS = [70, 50, 70, 60, 77, 70, 82, 65, 67];
const AXIS = 110;
const LoadingBars = () => (
  <ContentLoader width="100%" height={170}>
    {HEIGHTS.map((height, i) => (
      <Rect key={i} x={`${(100 * (i + 0.5)) / HEIGHTS.length}%`} y={AXIS - height} width={8} height={height} rx={5} />
    ))}
    <Rect x={0} y={125} width="100%" height={1} />
  </ContentLoader>
);

const styles = StyleSheet.create({
  /** As high as the chart, so that the layout doesn't jump when it appears. */
  place: { minHeight: 198 },
  strip: { flexGrow: 0 },
  loading: { height: 198, paddingTop: 30 },
  content: { minWidth: '100%' },
  error: { height: 'auto', paddingBottom: 16, backgroundColor: 'transparent' },
  errorIcon: { width: 40, height: 40, marginTop: 36 },
  errorText: { marginBottom: 18.4 },
});
