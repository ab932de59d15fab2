import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { FoundationTheme } from 'rn-qlx-foundation';
import { useAnimatedStyle } from 'rn-qlx-foundation/Components/animation';
import { timing } from 'rn-qlx-foundation/Components/motion';
import { DateFormatters } from '../helpers';
import { Bars } from './Bars';
import { type Bar, type Bill, type Formatters, getDataFormatted } from './bars';
import { createSelection, getBillAnimatedStyle, toggleSelection } from './selection';
import { VerticalLabels } from './VerticalLabels';

export interface AnimationEnd {
  finished: boolean;
  currentActiveIndex?: number;
  previousActiveIndex?: number;
  data: readonly Bill[];
  barsData: readonly Bar[];
}

export interface BillBarChartProps extends Partial<Formatters> {
  /** Oldest first. */
  data: readonly Bill[];
  /** If there are fewer bills, the chart starts with empty months. */
  minNumberOfBars?: number;
  /** Shows only the newest bills. 0 shows all. */
  maxNumberOfBars?: number;
  isLastOutLined?: boolean;
  isLastBarExpanded?: boolean;
  /** Called when the user taps the link in the details. Omit it for no link. */
  onBarPress?: (bar: Bar) => void;
  onActiveIndexChange?: (index: number, duration: number, data: readonly Bill[], bars: readonly Bar[]) => void;
  onBarAnimationEnd?: (end: AnimationEnd) => void;
  /** Whether bills without an issue date are named after their start date instead of their end date. */
  isStartDateBillDate?: boolean;
}

const DURATION_MS = 300;

export function BillBarChart({
  data,
  minNumberOfBars = 12,
  maxNumberOfBars = 24,
  isLastOutLined = true,
  isLastBarExpanded = false,
  onBarPress,
  onActiveIndexChange,
  onBarAnimationEnd,
  isStartDateBillDate = false,
  getTimePeriod = DateFormatters.getTimePeriod,
  getYear = DateFormatters.getYear,
  getMonth = DateFormatters.getMonth,
  getShortMonth = DateFormatters.getShortMonth,
  getMonthNumber = DateFormatters.getMonthNumber,
}: BillBarChartProps) {
  const { cardBackgroundColorThree, fillColor } = FoundationTheme.useTheme().colors;
  const bars = useMemo(() => {
    const formatters = { getTimePeriod, getYear, getMonth, getShortMonth, getMonthNumber };
    return getDataFormatted(data, minNumberOfBars, maxNumberOfBars, { ...formatters, isStartDateBillDate });
  }, [
    data,
    minNumberOfBars,
    maxNumberOfBars,
    isStartDateBillDate,
    getTimePeriod,
    getYear,
    getMonth,
    getShortMonth,
    getMonthNumber,
  ]);

  const opensLast = isLastBarExpanded && bars.length > 0;
  const [selection, setSelection] = useState(() =>
    opensLast ? toggleSelection(createSelection(), bars.length - 1) : createSelection(),
  );
  const { current, previous, progress } = selection;
  const reportSelection = (index: number) => onActiveIndexChange?.(index, DURATION_MS, data, bars);
  const select = (index: number) => {
    setSelection(toggleSelection(selection, index));
    reportSelection(index);
  };
  const reportLast = useEffectEvent(() => {
    if (opensLast) reportSelection(bars.length - 1);
  });
  useEffect(() => reportLast(), []);

  const handleAnimationEnd = useEffectEvent((finished: boolean) =>
    onBarAnimationEnd?.({ finished, currentActiveIndex: current, previousActiveIndex: previous, data, barsData: bars }),
  );
  const isOpen = current !== undefined;
  useEffect(() => {
    const config = { toValue: isOpen ? 1 : 0, duration: DURATION_MS, useNativeDriver: false };
    const animation = timing(progress, config);
    animation.start(({ finished }) => handleAnimationEnd(finished));
    return () => animation.stop();
  }, [isOpen, progress]);

  const slideStyle = useAnimatedStyle({
    run: true,
    start: 400,
    duration: 300,
    interpolateValues: { inputRange: [0, 1], outputRange: [-75, 0], effect: 'translateX' },
  });
  const fadeStyle = useAnimatedStyle({ run: true, start: 300, duration: 500, effect: 'opacity' });

  const sharedProps = {
    data: bars,
    currentActiveIndex: current,
    getBillAnimatedStyle: (index: number) => getBillAnimatedStyle(selection, bars, index),
    onBillBarPress: select,
  };
  return (
    <View testID="BarChartView" style={[styles.chart, { backgroundColor: cardBackgroundColorThree }]}>
      <Animated.View style={slideStyle}>
        <Bars
          {...sharedProps}
          isLastOutLined={isLastOutLined}
          hasNegativeValues={data.some(({ value }) => Number(value) < 0)}
          onBarDetailsPress={onBarPress}
        />
      </Animated.View>
      <View style={{ height: 1, backgroundColor: fillColor }} />
      <Animated.View style={[slideStyle, fadeStyle]}>
        <VerticalLabels {...sharedProps} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({ chart: { flexGrow: 1, overflow: 'hidden' } });
