import { Animated, Pressable, StyleSheet } from 'react-native';
import { FoundationTheme } from 'rn-qlx-foundation';
import { QlText } from '../QlText';
import { amountOf, type Bar } from './bars';

interface Props {
  bar: Bar;
  opacity: Animated.Animated | number;
  /** Without it there is no link. */
  onPress?: (bar: Bar) => void;
  /** How far above the foot of its bar it stands. */
  bottom: number;
}

/** What stands beside the selected bar. */
export function BarChartDetails({ bar, opacity, onPress, bottom }: Props) {
  const { seeBillColor, textColorThree, textColorTwo } = FoundationTheme.useTheme().colors;
  const isKnown = bar.value !== null;
  return (
    <Animated.View style={[styles.details, { opacity: opacity as number, bottom }]}>
      <QlText color={textColorTwo} i18nKey={bar.timePeriod} numberOfLines={1} style={styles.period} />
      <QlText
        testID="BillAmount"
        size="footnote"
        weight="bold"
        color={textColorThree}
        i18nKey={isKnown ? amountOf(bar) : 'billing_chart_unavailable_bill'}
        style={[styles.amount, !isKnown && styles.unknown]}
      />
      {isKnown && onPress && (
        <Pressable accessibilityRole="link" testID="SeeBillTestID" hitSlop={12} onPress={() => onPress(bar)}>
          <QlText size="footnote" color={seeBillColor} i18nKey="billing_chart_see_bill" />
        </Pressable>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  details: { position: 'absolute', left: 27, width: 95 },
  /** The longest, "1 sept. - 30 sept.", just fits. */
  period: { marginBottom: 5, fontSize: 12 },
  amount: { marginBottom: 12 },
  unknown: { fontSize: 13 },
});
