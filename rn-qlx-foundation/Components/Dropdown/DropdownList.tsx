// Used only by the operator's other apps.
import type { Ref } from 'react';
import {
  Pressable,
  ScrollView,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { createThemedStyles, type ThemeOverrides, useTheme } from '../FoundationTheme';
import { QLText, type QLTextProps } from '../QLText';
import { Divider } from './Divider';

export interface DropdownOption {
  value: string;
  label?: string;
  disabled?: boolean;
}

/** `label` is null until an option is selected. */
export type SelectedOption = { label: string | null; value: string | null };

interface ItemsProps<T extends DropdownOption> {
  items: readonly T[];
  selectedItem: SelectedOption;
  onSelectItem: (item: T) => void;
  /** Returns the option's text key. */
  getLabel: (item: T) => string;
  /** Each row stores its y position here, so that the caller can scroll to it. */
  dropdownCoordinates: Record<number, number>;
  labelProps?: QLTextProps;
  itemStyle?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  activeItemStyle?: StyleProp<ViewStyle>;
  activeLabelStyle?: StyleProp<TextStyle>;
  theme?: ThemeOverrides;
}

interface Props<T extends DropdownOption> extends ItemsProps<T> {
  flatListProps?: ScrollViewProps;
  flatListRef?: Ref<ScrollView>;
}

export function DropdownList<T extends DropdownOption>({ flatListProps, flatListRef, ...rest }: Props<T>) {
  const styles = listStyles(useTheme(rest.theme));
  return (
    <View style={styles.shadow}>
      <ScrollView ref={flatListRef} nestedScrollEnabled style={styles.card} {...flatListProps}>
        {rest.items.map((item, index) => (
          <DropdownItem key={item.value} {...rest} item={item} index={index} />
        ))}
      </ScrollView>
    </View>
  );
}

export function DropdownItem<T extends DropdownOption>({
  item,
  index,
  items,
  selectedItem,
  onSelectItem,
  getLabel,
  dropdownCoordinates,
  labelProps,
  itemStyle,
  labelStyle,
  activeItemStyle,
  activeLabelStyle,
  theme: themeOverrides,
}: ItemsProps<T> & { item: T; index: number }) {
  const theme = useTheme(themeOverrides);
  const styles = listStyles(theme);
  const isSelected = item.value === selectedItem.value;
  return (
    <View
      onLayout={({ nativeEvent }) => {
        dropdownCoordinates[index] = nativeEvent.layout.y;
      }}
    >
      <Pressable
        accessibilityRole="radio"
        aria-checked={isSelected}
        disabled={item.disabled}
        onPress={() => onSelectItem(item)}
        style={({ pressed }) => [
          styles.item,
          pressed && styles.pressed,
          item.disabled && styles.disabled,
          itemStyle,
          isSelected && activeItemStyle,
        ]}
      >
        <View style={styles.labelBox}>
          <QLText
            i18nKey={getLabel(item)}
            {...labelProps}
            style={[styles.label, labelStyle, isSelected && activeLabelStyle]}
          />
        </View>
      </Pressable>
      {index < items.length - 1 && (
        <Divider width="100%" height={1} color={theme.colors.picker.dropdownActiveItem} theme={themeOverrides} />
      )}
    </View>
  );
}

const listStyles = createThemedStyles(({ colors }) =>
  StyleSheet.create({
    shadow: {
      flexShrink: 1,
      width: '100%',
      borderRadius: 5,
      boxShadow: `0 4px 10px ${colors.shadowColorTwo}`,
      marginTop: 10,
    },
    card: { borderRadius: 5, backgroundColor: colors.cardBackgroundColor },
    item: { flexDirection: 'row', alignItems: 'center', width: '100%', paddingVertical: 8, paddingHorizontal: 15 },
    pressed: { backgroundColor: colors.picker.dropdownActiveItem },
    disabled: { opacity: 0.3 },
    labelBox: { flexShrink: 1, paddingVertical: 10 },
    label: { fontSize: 16, color: colors.picker.itemColor },
  }),
);
