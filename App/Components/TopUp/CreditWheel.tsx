import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useIsRoomScarce } from 'rn-qlx-foundation/Components/textSize';
import {
  type RenderWheelItem,
  WHEEL_TEXT_MARGIN,
  WheelScroller,
} from 'rn-qlx-foundation/Components/Wheel/WheelScroller';
import { topUpTexts } from '../../Localisation/topUpTexts';
import { Colors, Fonts, IS_IOS_DEVICE } from '../../Theme/AppTheme';
import { CompactText } from '../Controls/CompactText';

interface Amount {
  value: number;
}

interface Props<T> {
  wheelValues: readonly T[];
  selectedIndex: number;
  currency?: string;
  currencyAccessibilityLabel?: string;
  /** Called when the user picks an amount, not when `selectedIndex` moves the wheel. */
  onValueChange?: (item: T, index: number) => void;
  onTurning?: (isTurning: boolean) => void;
}

const ROW = 50;
const MAX_FONT_SCALE = 1; // because the rows have a fixed height
/** In a low window or with large text, fewer amounts are visible, so that users also see the card that pays. */
const VISIBLE_ROWS = 5;
const VISIBLE_ROWS_IN_LOW_WINDOW = 3;
const MIN_VISIBLE_ROWS = 2.6;
const LOW_WINDOW_HEIGHT = 760;
/** Below this width, the label would wrap. */
const NARROW_WINDOW_WIDTH = 340;
/** Horizontal offset of the currency in points, keyed by the number of digits in the amount. */
const CURRENCY_OFFSETS = { 1: -14, 2: 0, 3: 18 };

export function CreditWheel<T extends Amount>({
  wheelValues,
  selectedIndex,
  currency,
  currencyAccessibilityLabel,
  onValueChange,
  onTurning,
}: Props<T>) {
  const { width, height: windowHeight } = useWindowDimensions();
  const digits = String(wheelValues[selectedIndex]?.value ?? 10).length;
  const left = (CURRENCY_OFFSETS[digits as keyof typeof CURRENCY_OFFSETS] ?? 0) - width / 6;
  const rowCount = windowHeight < LOW_WINDOW_HEIGHT ? VISIBLE_ROWS_IN_LOW_WINDOW : VISIBLE_ROWS;
  const height = ROW * (useIsRoomScarce() ? MIN_VISIBLE_ROWS : rowCount);
  return (
    <View style={[styles.wheel, { height }]}>
      <View style={styles.side}>
        <CompactText
          maxFontScale={MAX_FONT_SCALE}
          style={[styles.label, { fontSize: width < NARROW_WINDOW_WIDTH ? 18 : 22 }]}
        >
          {topUpTexts.credit}
        </CompactText>
      </View>
      <View style={styles.rows}>
        <WheelScroller
          key={height} // it ignores later changes
          isWide
          dataSource={wheelValues}
          selectedIndex={selectedIndex}
          onValueChange={onValueChange}
          onTurning={onTurning}
          accessibilityLabel={topUpTexts.credit}
          describeItem={({ value }) => `${value} ${currency ?? ''}`}
          renderItem={renderAmount}
          itemHeight={ROW}
          wrapperHeight={height}
        />
      </View>
      <View style={styles.side}>
        <CompactText
          maxFontScale={MAX_FONT_SCALE}
          accessibilityLabel={currencyAccessibilityLabel}
          style={[styles.currency, { left }]}
        >
          {currency}
        </CompactText>
      </View>
    </View>
  );
}

const renderAmount: RenderWheelItem<Amount> = ({ value }, index, selectedIndex = 0) => (
  <AmountRow value={value} distance={Math.min(2, Math.abs(index - selectedIndex))} />
);

/** Memoized, so that only rows whose distance has changed render again. */
const AmountRow = memo(({ value, distance }: { value: number; distance: number }) => (
  <CompactText
    maxFontScale={MAX_FONT_SCALE}
    accessibilityLabel="TPamountSum"
    style={[styles.amount, STYLES_BY_DISTANCE[distance]]}
  >
    {value}
  </CompactText>
));

const LARGE = IS_IOS_DEVICE ? 49.9 : 48;
const STYLES_BY_DISTANCE = [
  { fontSize: LARGE },
  { fontSize: 37.4, opacity: 0.4, letterSpacing: -0.41 },
  { fontSize: 31.2, opacity: 0.2, letterSpacing: -0.41 },
];

const styles = StyleSheet.create({
  wheel: { flexDirection: 'row', alignItems: 'center' },
  side: { flex: 2 },
  rows: { flex: 6 },
  label: { ...Fonts.quorvel.regular, color: Colors.qlMineshaft },
  amount: {
    ...Fonts.quorvel.bold,
    width: 90,
    marginVertical: WHEEL_TEXT_MARGIN,
    textAlign: 'center',
    color: Colors.qlBlueLagoon,
  },
  currency: { ...Fonts.quorvel.bold, fontSize: LARGE, color: Colors.qlBlueLagoon },
});
