import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { FoundationTheme, translate } from 'rn-qlx-foundation';
import { createCollapsedProps } from 'rn-qlx-foundation/Components/collapsedState';
import { type Bar, formatAmount } from './bars';
import { ChartText } from './ChartText';
import type { BarStyle } from './selection';

interface Props {
  data: readonly Bar[];
  currentActiveIndex?: number;
  getBillAnimatedStyle: (index: number) => BarStyle;
  onBillBarPress: (index: number) => void;
}

const getAccessibilityLabel = (bar: Bar) => {
  const amount = bar.value === null ? translate('billing_chart_unavailable_bill') : formatAmount(bar);
  return `${bar.month} ${bar.year}, ${amount}`;
};

/** Month labels below the bars. */
export function VerticalLabels({ data, currentActiveIndex, getBillAnimatedStyle, onBillBarPress }: Props) {
  const { textColorThree, textColorTwo } = FoundationTheme.useTheme().colors;
  return (
    <View style={styles.row}>
      {data.map((bar, index) => {
        const isSelected = index === currentActiveIndex;
        return (
          <Animated.View
            key={`Bar#${index}`}
            style={{ paddingRight: getBillAnimatedStyle(index).paddingRight as number }}
          >
            <Pressable
              testID={`VerticalLabels${index}`}
              accessibilityRole="button"
              accessibilityLabel={getAccessibilityLabel(bar)}
              aria-expanded={isSelected}
              {...createCollapsedProps(isSelected)}
              disabled={bar.value === undefined}
              hitSlop={14}
              onPress={() => onBillBarPress(index)}
              style={styles.touched}
            >
              <ChartText
                fontSize={14.6}
                i18nKey={bar.shortMonth}
                numberOfLines={1}
                align="center"
                weight={isSelected ? 'bold' : 'regular'}
                color={isSelected ? textColorThree : textColorTwo}
              />
            </Pressable>
          </Animated.View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'flex-end',
    height: 35,
    marginBottom: 14.8,
    paddingLeft: 10,
  },
  /** Extends into the gaps, because "sept." is wider than a bar's slot. */
  touched: { width: 44, marginHorizontal: -8 },
});
