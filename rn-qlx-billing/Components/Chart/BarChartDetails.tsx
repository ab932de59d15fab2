import { Animated, Pressable, StyleSheet } from 'react-native';
import { FoundationTheme } from 'rn-qlx-foundation';
import { type Bar, formatAmount } from './bars';
import { ChartText } from './ChartText';

interface Props {
  bar: Bar;
  opacity: Animated.Animated | number;
  /** Shows a link to the bill. */
  onPress?: (bar: Bar) => void;
  bottom: number;
}

export function BarChartDetails({ bar, opacity, onPress, bottom }: Props) {
  const { seeBillColor, textColorThree, textColorTwo } = FoundationTheme.useTheme().colors;
  const isKnown = bar.value !== null;
  return (
    <Animated.View style={[styles.details, { opacity: opacity as number, bottom }]}>
      {/* The longest text, "1 sept. - 30 sept.", just fits. */}
      <ChartText fontSize={12} color={textColorTwo} i18nKey={bar.timePeriod} numberOfLines={1} style={styles.period} />
      <ChartText
        testID="BillAmount"
        fontSize={isKnown ? 14 : 13}
        weight="bold"
        color={textColorThree}
        i18nKey={isKnown ? formatAmount(bar) : 'billing_chart_unavailable_bill'}
        style={styles.amount}
      />
      {isKnown && onPress && (
        <Pressable accessibilityRole="link" testID="SeeBillTestID" hitSlop={12} onPress={() => onPress(bar)}>
          <ChartText fontSize={14} color={seeBillColor} i18nKey="billing_chart_see_bill" />
        </Pressable>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  details: { position: 'absolute', left: 27, width: 95 },
  period: { marginBottom: 5 },
  amount: { marginBottom: 12 },
});
