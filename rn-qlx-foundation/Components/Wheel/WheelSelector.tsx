// Used only by the operator's other apps.
import { Platform, StyleSheet, View } from 'react-native';
import { Colors, Fonts, getThemeImages, useTheme } from '../FoundationTheme';
import { Icon, type ImageSource } from '../Icon';
import { labels } from '../labels';
import { QLText } from '../QLText';
import { useLimitedTextSize } from '../textSize';
import { type RenderWheelItem, WHEEL_TEXT_MARGIN, WheelScroller } from './WheelScroller';

export interface WheelItem {
  value: string | number;
  gift?: boolean;
}

interface Props<T extends WheelItem> {
  wheelValues: readonly T[];
  /** Whether to show a single, fixed value. */
  singleValue?: boolean;
  currency?: string;
  onValueChange?: (item: T, index: number) => void;
  renderItem?: RenderWheelItem<T>;
  giftIcon?: ImageSource;
  currencyAccessibilityLabel?: string;
  /** Despite its name, later changes move the wheel as well. */
  defaultSelectedIndex?: number;
  accessibilityLabel?: string;
}

const ROW = 50;

export function WheelSelector<T extends WheelItem>({
  wheelValues,
  defaultSelectedIndex,
  renderItem = renderRow,
  giftIcon,
  ...rest
}: Props<T>) {
  const { ic_rewards } = getThemeImages(useTheme().name);
  return (
    <View style={styles.centred}>
      <WheelScroller
        {...rest}
        dataSource={wheelValues}
        selectedIndex={defaultSelectedIndex}
        describeItem={({ value }) => (rest.currency ? `${value} ${rest.currency}` : `${value}`)}
        renderItem={renderItem}
        giftIcon={giftIcon ?? ic_rewards}
        itemHeight={ROW}
        wrapperHeight={rest.singleValue ? ROW : 5 * ROW}
      />
    </View>
  );
}

/** Indexed by the distance from the selected row. */
const STYLES_BY_DISTANCE = [
  { gift: { size: 33, opacity: 1, marginTop: 3 }, fontSize: Platform.OS === 'ios' ? 49.9 : 48, opacity: 1 },
  { gift: { size: 24, opacity: 0.4 }, fontSize: 37.4, opacity: 0.4 },
  { gift: { size: 20, opacity: 0.2 }, fontSize: 31.2, opacity: 0.2 },
];

const renderRow: RenderWheelItem<WheelItem> = (item, index, selectedIndex, singleValue, giftIcon) => (
  <Row {...item} {...{ index, selectedIndex, singleValue, giftIcon }} />
);

interface RowProps extends WheelItem {
  index: number;
  selectedIndex?: number;
  singleValue: boolean;
  giftIcon?: ImageSource;
}

function Row({ value, gift, index, selectedIndex, singleValue, giftIcon }: RowProps) {
  const distance = selectedIndex === undefined ? 2 : Math.min(2, Math.abs(index - selectedIndex));
  const {
    gift: { size, ...giftStyle },
    fontSize,
    opacity,
  } = STYLES_BY_DISTANCE[distance];
  const colorStyle = distance === 0 ? { color: Colors.ocean } : { color: Colors.light_grey, letterSpacing: -0.41 };
  // All rows have the same height, so larger text wouldn't fit.
  const valueSize = useLimitedTextSize(1, [styles.value, colorStyle, { fontSize, opacity }]);
  return (
    <View style={styles.row}>
      {(gift || !singleValue) && (
        <View style={styles.part}>
          {gift && (
            <Icon
              name={giftIcon}
              size={size}
              testID="TPmainGiftIcon"
              accessibilityLabel={labels.gift}
              style={giftStyle}
            />
          )}
        </View>
      )}
      <View style={!singleValue && styles.part}>
        <QLText localize={false} i18nKey={String(value)} testID="TPamountSum" {...valueSize} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { flexDirection: 'row', justifyContent: 'center' },
  row: { flexDirection: 'row', alignItems: 'center' },
  part: { minWidth: 60 },
  value: { ...Fonts.type.bold, marginVertical: WHEEL_TEXT_MARGIN },
});
