// Used only by the operator's other apps.
import type { Ref } from 'react';
import {
  type LayoutRectangle,
  Pressable,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { translate } from '../contentTranslation';
import { createThemedStyles, getThemeImages, type ThemeOverrides, useTheme } from '../FoundationTheme';
import { Icon } from '../Icon';
import { QLText, type QLTextProps } from '../QLText';
import type { SelectedOption } from './DropdownList';

interface Props {
  label?: string;
  /** Text key. Screen readers also read the selected option. */
  accessibilityLabel?: string;
  selectedItem: SelectedOption;
  toggle: () => void;
  getLayout?: (layout: LayoutRectangle) => void;
  isVisible?: boolean;
  isDisabled?: boolean;
  isArrowShown?: boolean;
  opacity?: number;
  labelStyle?: StyleProp<TextStyle>;
  placeholderStyle?: StyleProp<TextStyle>;
  selectedLabelStyle?: StyleProp<TextStyle>;
  labelProps?: QLTextProps;
  arrowStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  theme?: ThemeOverrides;
  ref?: Ref<View>;
}

export function DropdownField({
  label,
  accessibilityLabel,
  selectedItem,
  toggle,
  getLayout,
  isVisible = false,
  isDisabled = false,
  isArrowShown = true,
  opacity,
  labelStyle,
  placeholderStyle,
  selectedLabelStyle,
  labelProps,
  arrowStyle,
  style,
  theme: themeOverrides,
  ref,
}: Props) {
  const theme = useTheme(themeOverrides);
  const styles = fieldStyles(theme);
  const { ic_chevron_up, ic_chevron_down } = getThemeImages(theme.name);
  return (
    <Pressable
      ref={ref}
      accessibilityRole="combobox"
      accessibilityLabel={[accessibilityLabel, selectedItem.label]
        .filter(Boolean)
        .map((key) => translate(key))
        .join(', ')}
      aria-expanded={isVisible}
      disabled={isDisabled}
      onPress={toggle}
      onLayout={({ nativeEvent }) => getLayout?.(nativeEvent.layout)}
      style={[styles.field, style]}
    >
      <View style={styles.inside}>
        <QLText
          numberOfLines={1}
          i18nKey={label}
          {...labelProps}
          style={[
            styles.label,
            { opacity },
            labelStyle,
            placeholderStyle,
            selectedItem.label !== null && selectedLabelStyle,
          ]}
        />
        {isArrowShown && (
          <View style={[styles.arrow, { opacity }, arrowStyle]}>
            <Icon
              name={isVisible ? ic_chevron_up : ic_chevron_down}
              size={24}
              testID="dropdownIcon"
              style={{ tintColor: theme.colors.picker.itemColor }}
            />
          </View>
        )}
      </View>
    </Pressable>
  );
}

const fieldStyles = createThemedStyles(({ colors }) =>
  StyleSheet.create({
    field: {
      minHeight: 48,
      marginHorizontal: '3%',
      borderWidth: 1,
      borderRadius: 5,
      borderColor: colors.borderColorSeven,
    },
    inside: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      paddingHorizontal: 8,
      borderRadius: 5,
      backgroundColor: colors.cardBackgroundColor,
    },
    label: { flex: 1, marginLeft: 4, fontSize: 16, color: colors.picker.itemColor },
    arrow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingVertical: 8 },
  }),
);
