import { useEffect, useState } from 'react';
import {
  Animated,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { timing } from 'rn-qlx-foundation/Components/motion';
import { CompactText } from '../Components/Controls/CompactText';
import { useAccessibilityLabels } from '../Localisation/accessibilityLabels';
import { Colors, Fonts } from '../Theme/AppTheme';

interface BarChartBar {
  value: number;
  timePeriod: string;
  currency: string;
  isCurrencyFirst?: boolean;
  year: number | string;
  shortMonth: string;
}

interface Props<B extends BarChartBar> {
  /** Oldest first. */
  data: readonly B[];
  width: number;
  height: number;
  /** `paddingRight` is the distance of the first bar from the left edge. */
  style?: { paddingTop?: number; paddingRight?: number };
  limit?: number;
  limitLabel?: string;
  /** Called when the user taps the link in a bar's details. The link also needs `seeBillLabel`. */
  onBarPress?: (bar: B) => void;
  seeBillLabel?: string;
  /** Shows the year only next to bars of the current year. */
  withCurrentYearLabel?: boolean;
  verticalLabelRotation?: number;
  chartConfig?: {
    barPercentage?: number;
    propsForBackgroundLines?: StyleProp<ViewStyle>;
    propsForLabels?: StyleProp<TextStyle>;
  };
}

const BAR_SIZE = 30;
/** Gap after the selected bar, for its details. */
const DETAILS_WIDTH = 72;
const SPACE_BELOW = 70;
const EMPTY_BAR = { value: 0, timePeriod: '', currency: '', year: '', shortMonth: '' };

/** Bar chart of monthly amounts. A tap on a bar shows its details. */
export function BarChart<B extends BarChartBar>({
  data,
  width,
  height,
  style: { paddingTop = 40, paddingRight = 50 } = {},
  limit,
  limitLabel = 'Plan limit',
  onBarPress,
  seeBillLabel,
  withCurrentYearLabel = false,
  verticalLabelRotation = 0,
  chartConfig: { barPercentage = 0.35, propsForBackgroundLines, propsForLabels } = {},
}: Props<B>) {
  const [selected, setSelected] = useState<number>();
  const bars: readonly BarChartBar[] = data.length > 0 ? data : [EMPTY_BAR];
  const values = bars.map(({ value }) => value);
  const range = Math.max(0, ...values) - Math.min(0, ...values) || 1;
  const getBarHeight = (value: number) => 0.75 * (0.8 * (Math.max(0, value) / range) * height + BAR_SIZE);
  const step = (width - paddingRight) / bars.length;
  const isAnySelected = selected !== undefined;
  const extraWidth = limit !== undefined ? 65 : isAnySelected && selected >= bars.length - 5 ? 80 : 0;
  const thisYear = String(new Date().getFullYear());
  const hasYear = (index: number) =>
    (index === 0 || bars[index].year !== bars[index - 1].year) &&
    (!withCurrentYearLabel || String(bars[index].year) === thisYear);

  return (
    <View style={{ width: width + extraWidth, height: height + SPACE_BELOW, paddingTop }}>
      <View style={styles.bars}>
        {bars.map((bar, index) => (
          <Bar
            key={`${bar.year} ${bar.shortMonth}`}
            bar={bar}
            height={getBarHeight(bar.value)}
            width={BAR_SIZE * barPercentage}
            left={paddingRight + step * index}
            highlight={{ isSelected: index === selected, isFaded: isAnySelected && index !== selected }}
            isLast={index === bars.length - 1}
            isShifted={isAnySelected && index > selected}
            animationOrder={bars.length - 1 - index}
            year={hasYear(index) ? bar.year : undefined}
            labelStyle={[{ transform: [{ rotate: `${verticalLabelRotation}deg` }] }, propsForLabels]}
            onPress={() => setSelected(index === selected ? undefined : index)}
            seeBillLabel={seeBillLabel}
            onDetailsPress={onBarPress && data[index] && (() => onBarPress(data[index]))}
          />
        ))}
        <View style={[styles.base, propsForBackgroundLines]} />
        {limit !== undefined && (
          <View style={[styles.limit, { bottom: LABEL_HEIGHT + getBarHeight(limit) }]}>
            <View style={styles.dashes} />
            <View style={styles.tip} />
            <Text style={styles.tag}>{limitLabel}</Text>
          </View>
        )}
      </View>
    </View>
  );
}

interface BarProps {
  bar: BarChartBar;
  height: number;
  width: number;
  /** Centre of the bar. */
  left: number;
  highlight: { isSelected: boolean; isFaded: boolean };
  isLast: boolean;
  /** Whether the bar moves right, to make room for the details of a previous one. */
  isShifted: boolean;
  /** The bar with 0 grows first. */
  animationOrder: number;
  year?: number | string;
  labelStyle: StyleProp<TextStyle>;
  onPress: () => void;
  seeBillLabel?: string;
  onDetailsPress?: () => void;
}

function Bar({
  bar,
  height,
  width,
  left,
  highlight,
  isLast,
  isShifted,
  animationOrder,
  year,
  labelStyle,
  ...rest
}: BarProps) {
  const labels = useAccessibilityLabels();
  const { isSelected, isFaded } = highlight;
  const [growth] = useState(() => new Animated.Value(0));
  const [shift] = useState(() => new Animated.Value(0));
  const [detailsOpacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const config = {
      toValue: 1,
      delay: 500 + animationOrder * (1000 / 60),
      duration: 1000 / 3,
      useNativeDriver: false,
    };
    const animation = timing(growth, config);
    animation.start();
    return () => animation.stop();
  }, [growth, animationOrder]);
  useEffect(() => {
    timing(shift, { toValue: isShifted ? DETAILS_WIDTH : 0, duration: 200, useNativeDriver: false }).start();
  }, [shift, isShifted]);
  useEffect(() => {
    timing(detailsOpacity, { toValue: isSelected ? 1 : 0, duration: 350, useNativeDriver: false }).start();
  }, [detailsOpacity, isSelected]);

  const amount = bar.isCurrencyFirst ? `${bar.currency} ${bar.value}` : `${bar.value} ${bar.currency}`;
  const fill = isLast ? styles.outlined : { backgroundColor: isFaded ? Colors.qlSlightGrey : Colors.qlRed };
  return (
    <Animated.View style={[styles.column, { left: left - TOUCH_WIDTH / 2, transform: [{ translateX: shift }] }]}>
      {year !== undefined && (
        <CompactText aria-hidden maxFontScale={MAX_LABEL_SCALE} style={styles.year}>
          {year}
        </CompactText>
      )}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${bar.shortMonth} ${bar.year}, ${amount}${isSelected ? `, ${labels.chosen}` : ''}`}
        onPress={rest.onPress}
        style={styles.touched}
      >
        <Animated.View
          style={[styles.bar, fill, isFaded && styles.faded, { width, height: Animated.multiply(growth, height) }]}
        />
        <CompactText
          maxFontScale={MAX_LABEL_SCALE}
          numberOfLines={1}
          style={[
            styles.month,
            isLast && styles.last,
            isSelected && styles.selected,
            isFaded && styles.pale,
            labelStyle,
          ]}
        >
          {bar.shortMonth}
        </CompactText>
      </Pressable>
      {isSelected && (
        <Animated.View style={[styles.details, { opacity: detailsOpacity }]}>
          <Text numberOfLines={1} style={styles.period}>
            {bar.timePeriod}
          </Text>
          <Text style={styles.amount}>{amount}</Text>
          {rest.seeBillLabel && rest.onDetailsPress && (
            <Text accessibilityRole="link" onPress={rest.onDetailsPress} style={styles.link}>
              {rest.seeBillLabel}
            </Text>
          )}
        </Animated.View>
      )}
    </Animated.View>
  );
}

const TOUCH_WIDTH = 32;
const LABEL_HEIGHT = 30;
/** Larger labels don't fit into their space. */
const MAX_LABEL_SCALE = 1.15;

const styles = StyleSheet.create({
  bars: { flex: 1 },
  column: { position: 'absolute', bottom: 0, width: TOUCH_WIDTH },
  touched: { alignItems: 'center' },
  bar: { borderRadius: 4 },
  outlined: { borderWidth: 1, borderColor: Colors.qlRed, backgroundColor: Colors.qlWhite },
  faded: { opacity: 0.6 },
  base: { position: 'absolute', left: 0, right: 0, bottom: LABEL_HEIGHT - 2, height: 2, backgroundColor: '#f4f4f4' },
  month: { height: LABEL_HEIGHT, paddingTop: 8, ...Fonts.quorvel.regular, fontSize: 14, color: Colors.qlSteel },
  last: { color: Colors.qlMineshaft },
  selected: { ...Fonts.quorvel.bold, color: Colors.qlMineshaft },
  pale: { opacity: 0.5 },
  year: {
    position: 'absolute',
    left: -22,
    bottom: LABEL_HEIGHT + 16,
    width: 40,
    transform: [{ rotate: '-90deg' }],
    ...Fonts.quorvel.regular,
    fontSize: 13,
    color: Colors.qlMineshaft,
    opacity: 0.7,
  },
  details: { position: 'absolute', left: TOUCH_WIDTH - 4, bottom: LABEL_HEIGHT + 6, width: DETAILS_WIDTH + 12, gap: 4 },
  period: { ...Fonts.quorvel.regular, fontSize: 11, color: Colors.qlSteel },
  amount: { ...Fonts.quorvel.bold, fontSize: 14, color: Colors.qlMineshaft },
  link: { ...Fonts.quorvel.regular, fontSize: 14, color: Colors.qlRed },
  limit: { position: 'absolute', left: 0, right: 0, flexDirection: 'row', alignItems: 'center', height: 0 },
  dashes: { flex: 1, borderTopWidth: 2, borderStyle: 'dashed', borderColor: Colors.qlMineshaft },
  tip: { width: 12, height: 12, marginRight: -7, transform: [{ rotate: '45deg' }], backgroundColor: '#000000' },
  tag: {
    marginVertical: -20, // otherwise, phones would cut it off, because the line has no height
    paddingHorizontal: 6,
    paddingVertical: 3,
    ...Fonts.quorvel.regular,
    fontSize: 12,
    color: Colors.qlWhite,
    backgroundColor: '#000000',
  },
});
