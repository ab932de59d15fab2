import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Platform, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors, Fonts, Metrics } from '../FoundationTheme';
import type { Picture } from '../Icon';
import { QLText } from '../QLText';
import { useScrollSettled } from '../useScrollSettled';

export type RenderWheelItem<T> = (
  item: T,
  index: number,
  selectedIndex: number | undefined,
  singleValue: boolean,
  giftIcon?: Picture,
) => ReactNode;

interface Props<T> {
  dataSource: readonly T[];
  selectedIndex?: number;
  onValueChange?: (item: T, index: number) => void;
  renderItem?: RenderWheelItem<T>;
  itemHeight?: number;
  wrapperHeight?: number;
  currency?: string;
  currencyAccessibilityLabel?: string;
  singleValue?: boolean;
  giftIcon?: Picture;
  style?: StyleProp<ViewStyle>;
}

/** Turns under a fixed band; the row that comes to rest there is the selected one. */
export function WheelScroller<T>({
  dataSource,
  selectedIndex: firstIndex,
  onValueChange,
  renderItem,
  itemHeight = 30,
  wrapperHeight,
  currency,
  currencyAccessibilityLabel,
  singleValue = false,
  giftIcon,
  style,
}: Props<T>) {
  const { width = Metrics.screenWidth, height } = StyleSheet.flatten(style) ?? {};
  const [{ row, wheel }] = useState(() => ({
    row: itemHeight,
    wheel: wrapperHeight ?? (typeof height === 'number' ? height : 5 * itemHeight),
  }));
  const edge = (wheel - row) / 2;

  const [selected, setSelected] = useState(firstIndex);
  const scroll = useRef<ScrollView>(null);
  useEffect(() => {
    if (!firstIndex) return;
    const timer = setTimeout(() => scroll.current?.scrollTo({ y: firstIndex * row, animated: true }), 0);
    return () => clearTimeout(timer);
  }, [firstIndex, row]);

  const settled = useScrollSettled(({ y }) => {
    const index = Math.max(0, Math.min(dataSource.length - 1, Math.round(y / row)));
    if (Math.abs(y - index * row) > 1) scroll.current?.scrollTo({ y: index * row, animated: true });
    if (index === selected || !dataSource.length) return;
    setSelected(index);
    onValueChange?.(dataSource[index], index);
  });

  return (
    <View style={[styles.wheel, { height: wheel }]}>
      <View style={[styles.band, { top: edge, height: row, width }]} />
      <ScrollView
        ref={scroll}
        testID="WheelSelector"
        {...settled}
        bounces={false}
        nestedScrollEnabled
        scrollEnabled={!singleValue}
        showsVerticalScrollIndicator={false}
        style={{ height: wheel, flexGrow: 0 }}
        contentContainerStyle={[styles.rows, { paddingVertical: edge }]}
      >
        {dataSource.map((item, index) => (
          <View key={`row-${index}`} style={[styles.row, { height: row }]}>
            {renderItem ? (
              renderItem(item, index, selected, singleValue, giftIcon)
            ) : (
              <QLText localize={false} i18nKey={String(item)} style={styles.item} />
            )}
          </View>
        ))}
      </ScrollView>
      <View style={[styles.currencyBox, !singleValue && styles.wide]}>
        {currency !== undefined && (
          <QLText
            localize={false}
            i18nKey={currency}
            accessibilityLabel={currencyAccessibilityLabel}
            style={styles.currency}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  wheel: { flexDirection: 'row', alignItems: 'center' },
  band: { position: 'absolute' },
  rows: { pointerEvents: 'none' },
  row: { alignItems: 'center', justifyContent: 'center' },
  item: { color: Colors.ocean },
  currencyBox: { height: 50, justifyContent: 'center' },
  wide: { minWidth: 60 },
  currency: { ...Fonts.type.bold, fontSize: Platform.OS === 'ios' ? 49.9 : 48, color: Colors.ocean },
});
