import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { FoundationTheme, PercentageIndicator } from 'rn-qlx-foundation';
import { getThemeColors } from '../theme';
import { BarChartDetails } from './BarChartDetails';
import { type Bar, shouldShowYear } from './bars';
import { ChartText } from './ChartText';
import type { BarStyle } from './selection';

interface Props {
  data: readonly Bar[];
  currentActiveIndex?: number;
  isLastOutLined: boolean;
  hasNegativeValues: boolean;
  getBillAnimatedStyle: (index: number) => BarStyle;
  onBillBarPress: (index: number) => void;
  onBarDetailsPress?: (bar: Bar) => void;
}

/** Height of every negative bar, in percent of its slot. */
const NEGATIVE_BAR = 28;

export function Bars({
  data,
  currentActiveIndex,
  isLastOutLined,
  hasNegativeValues,
  getBillAnimatedStyle,
  onBillBarPress,
  onBarDetailsPress,
}: Props) {
  const theme = FoundationTheme.useTheme();
  const largest = Math.max(...data.map(({ value }) => value ?? 0));
  return (
    <View style={styles.row}>
      {data.map((bar, index) => {
        const { value } = bar;
        const isSelected = index === currentActiveIndex;
        const isNegative = Number(value) < 0;
        const { paddingRight, opacity } = getBillAnimatedStyle(index);
        const appearance = {
          isFaded: currentActiveIndex !== undefined && !isSelected,
          isOutlined: isLastOutLined && index === data.length - 1,
          delay: 50 * (data.length - 1 - index),
        };
        return (
          <Animated.View
            key={`Bar#${index}`}
            testID={`BarID${index}`}
            style={[
              styles.slot,
              hasNegativeValues && styles.lifted,
              isNegative && styles.negative,
              { paddingRight: paddingRight as number },
            ]}
          >
            {shouldShowYear(data, index) && (
              <ChartText
                fontSize={14.6}
                aria-hidden
                i18nKey={bar.year}
                color={getThemeColors(theme.name).yearColor}
                style={styles.year}
              />
            )}
            <Pressable
              // Screen readers use the month's label below the bar instead.
              aria-hidden
              accessible={false}
              tabIndex={-1}
              disabled={typeof value !== 'number'}
              onPress={() => onBillBarPress(index)}
              style={styles.touched}
            >
              {value === 0 && <Dash {...appearance} />}
              {value ? <Column {...appearance} share={isNegative ? NEGATIVE_BAR : (100 * value) / largest} /> : null}
            </Pressable>
            {isSelected && (
              <BarChartDetails
                bar={bar}
                opacity={opacity}
                onPress={onBarDetailsPress}
                bottom={isNegative ? 28 : hasNegativeValues ? 14 : 0}
              />
            )}
          </Animated.View>
        );
      })}
    </View>
  );
}

interface BarAppearance {
  isFaded: boolean;
  isOutlined: boolean;
  delay: number;
}

function Column({ share, isFaded, isOutlined, delay }: BarAppearance & { share: number }) {
  const { borderColorEight, fillColor, inputIconColor } = FoundationTheme.useTheme().colors;
  return (
    <PercentageIndicator
      type="vertical"
      animationType="scaleUp"
      animate
      duration={500}
      delay={delay}
      value={share}
      borderRadius={6}
      fillColor="transparent"
      color={isOutlined ? 'transparent' : isFaded ? fillColor : inputIconColor}
      style={isOutlined && { borderWidth: 1, borderColor: isFaded ? borderColorEight : inputIconColor }}
    />
  );
}

const { qlRed, veryLightPinkTwo } = FoundationTheme.Colors;
const Dash = ({ isFaded }: BarAppearance) => (
  <View style={[styles.dash, { backgroundColor: isFaded ? veryLightPinkTwo : qlRed }]} />
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'flex-end',
    height: 129,
    marginBottom: 18,
    paddingLeft: 10,
  },
  slot: { height: 86 },
  lifted: { marginBottom: 15 },
  negative: { height: 43, top: 12 },
  touched: { width: 28, height: '100%', alignItems: 'center', justifyContent: 'flex-end' },
  dash: { width: 8, height: 1, borderRadius: 6 },
  year: {
    position: 'absolute',
    left: -38,
    bottom: 22,
    width: 58,
    transform: [{ rotate: '-90deg' }],
  },
});
