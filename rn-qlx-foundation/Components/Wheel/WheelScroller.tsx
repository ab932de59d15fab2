import { type ReactNode, useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  type AccessibilityActionEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Platform,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Colors, Fonts, Metrics } from '../FoundationTheme';
import type { ImageSource } from '../Icon';
import { labels } from '../labels';
import { QLText } from '../QLText';
import { useLimitedTextSize } from '../textSize';
import { useScrollSettled } from '../useScrollSettled';

export type RenderWheelItem<T> = (
  item: T,
  index: number,
  selectedIndex: number | undefined,
  singleValue: boolean,
  giftIcon?: ImageSource,
) => ReactNode;

interface Props<T> {
  dataSource: readonly T[];
  /** The wheel scrolls to this row on mount and when the value changes. */
  selectedIndex?: number;
  /** Called when the user picks a value, not when `selectedIndex` moves the wheel. */
  onValueChange?: (item: T, index: number) => void;
  /**
   * Called with true while the user turns the wheel, and with false when it stops. In between, the selection isn't
   * final.
   */
  onTurning?: (isTurning: boolean) => void;
  /** Describes the wheel to screen readers; `describeItem` describes the selected row. */
  accessibilityLabel?: string;
  describeItem?: (item: T) => string;
  renderItem?: RenderWheelItem<T>;
  itemHeight?: number;
  wrapperHeight?: number;
  currency?: string;
  currencyAccessibilityLabel?: string;
  singleValue?: boolean;
  giftIcon?: ImageSource;
  /** Whether the wheel takes the full width, so that the user can turn it anywhere. Hides `currency`. */
  isWide?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Large digits have room in a row, but not their line. Phones cut off a text that is higher than its row. */
export const WHEEL_TEXT_MARGIN = -10;

const HIDDEN_FROM_TALKBACK = { importantForAccessibility: 'no-hide-descendants' } as const;

const KEYS: Partial<Record<string, 1 | -1>> = { ArrowDown: 1, ArrowRight: 1, ArrowUp: -1, ArrowLeft: -1 };

/** Wheel behind a fixed band. The row that stops in the band is selected. */
export function WheelScroller<T>({
  dataSource,
  selectedIndex,
  onValueChange,
  onTurning,
  accessibilityLabel = labels.value,
  describeItem = String,
  renderItem,
  itemHeight = 30,
  wrapperHeight,
  currency,
  currencyAccessibilityLabel,
  singleValue = false,
  giftIcon,
  isWide = false,
  style,
}: Props<T>) {
  const { width = Metrics.screenWidth, height } = StyleSheet.flatten(style) ?? {};
  const [{ row, wheel }] = useState(() => ({
    row: itemHeight,
    wheel: wrapperHeight ?? (typeof height === 'number' ? height : 5 * itemHeight),
  }));
  const bandTop = (wheel - row) / 2;
  const currencySize = useLimitedTextSize(1, styles.currency);

  const [selected, setSelected] = useState(selectedIndex);
  const scroll = useRef<ScrollView>(null);
  const restingIndex = useRef(0);
  /** Target row while the wheel scrolls programmatically. An interrupted scroll resumes. */
  const targetIndex = useRef<number>(undefined);
  const scrollToIndex = useCallback(
    (index: number, animated = true) => {
      targetIndex.current = index;
      scroll.current?.scrollTo({ y: index * row, animated });
    },
    [row],
  );
  const hasOpened = useRef(!selectedIndex);
  useEffect(() => {
    if (selectedIndex === undefined) return;
    setSelected(selectedIndex);
    if (selectedIndex === (targetIndex.current ?? restingIndex.current)) return;
    // Jump to the first value, animate to later ones.
    const timer = setTimeout(() => {
      scrollToIndex(selectedIndex, hasOpened.current);
      hasOpened.current = true;
    }, 0);
    return () => clearTimeout(timer);
  }, [selectedIndex, scrollToIndex]);

  const stopTurning = useEffectEvent(() => onTurning?.(false));
  useEffect(() => () => stopTurning(), []);

  const selectRow = (index: number) => {
    if (index === selected || !dataSource[index]) return;
    setSelected(index);
    onValueChange?.(dataSource[index], index);
  };
  const settleHandlers = useScrollSettled(({ y }) => {
    const index = targetIndex.current ?? Math.max(0, Math.min(dataSource.length - 1, Math.round(y / row)));
    const wasProgrammatic = targetIndex.current !== undefined;
    restingIndex.current = index;
    targetIndex.current = undefined;
    if (Math.abs(y - index * row) > 1) scrollToIndex(index);
    if (!wasProgrammatic) selectRow(index);
    onTurning?.(false);
  });
  /** Touching the wheel or using a mouse wheel cancels a programmatic scroll. */
  const scrollHandlers = {
    ...settleHandlers,
    onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => {
      if (targetIndex.current === undefined) onTurning?.(true);
      settleHandlers.onScroll(event);
    },
    onTouchStart: () => {
      targetIndex.current = undefined;
      settleHandlers.onTouchStart();
    },
    onWheel: () => {
      targetIndex.current = undefined;
    },
  };
  const moveSelection = (offset: 1 | -1) => {
    const index = (selected ?? 0) + offset;
    if (!dataSource[index]) return;
    scrollToIndex(index);
    selectRow(index);
  };

  const slider =
    !singleValue &&
    ({
      accessible: true,
      tabIndex: 0,
      accessibilityRole: 'adjustable',
      accessibilityLabel,
      'aria-valuemin': 1,
      'aria-valuemax': dataSource.length,
      'aria-valuenow': (selected ?? 0) + 1,
      'aria-valuetext': dataSource[selected ?? 0] && describeItem(dataSource[selected ?? 0]),
      accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
      onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
        moveSelection(nativeEvent.actionName === 'increment' ? 1 : -1),
      // Browsers only.
      onKeyDown: (event: KeyboardEvent) => {
        const offset = KEYS[event.key];
        if (!offset) return;
        event.preventDefault();
        moveSelection(offset);
      },
    } as const);
  // On phones, screen readers don't read the value of a scroll view. In browsers, only the scroll view receives key
  // events. TalkBack must not find the rows: it would stop at each, and scroll on after the last visible one, which selects
  // another value.
  const [wrapperProps, scrollViewProps] =
    Platform.OS === 'web' ? [undefined, slider] : [slider, slider && HIDDEN_FROM_TALKBACK];

  return (
    <View style={[styles.wheel, { height: wheel }]}>
      {!isWide && <View style={[styles.band, { top: bandTop, height: row, width }]} />}
      <View {...wrapperProps} style={isWide && styles.fill}>
        <ScrollView
          ref={scroll}
          testID="WheelSelector"
          {...scrollHandlers}
          {...scrollViewProps}
          bounces={false}
          nestedScrollEnabled
          scrollEnabled={!singleValue}
          showsVerticalScrollIndicator={false}
          style={{ height: wheel, flexGrow: 0 }}
          contentContainerStyle={{ paddingVertical: bandTop }}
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
      </View>
      {!isWide && (
        <View style={[styles.currencyBox, !singleValue && styles.wide]}>
          {currency !== undefined && (
            <QLText
              localize={false}
              i18nKey={currency}
              accessibilityLabel={currencyAccessibilityLabel}
              {...currencySize}
            />
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  wheel: { flexDirection: 'row', alignItems: 'center' },
  fill: { flexGrow: 1 },
  band: { position: 'absolute' },
  row: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  item: { color: Colors.ocean },
  currencyBox: { height: 50, justifyContent: 'center' },
  wide: { minWidth: 60 },
  currency: {
    ...Fonts.type.bold,
    fontSize: Platform.OS === 'ios' ? 49.9 : 48,
    marginVertical: WHEEL_TEXT_MARGIN,
    color: Colors.ocean,
  },
});
