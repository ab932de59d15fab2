// Used only by the operator's other apps.
import { FlatList, Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { createThemedStyles, type ThemeOverrides, useTheme } from './FoundationTheme';
import { QLText } from './QLText';
import { ShimmerPlaceholder } from './ShimmerPlaceholder';
import { type ShimmerRow, setLoadingConfigObject, shimmerPlaceholderConfig } from './shimmerConfig';

type Id = number | string;

interface Category {
  id: Id;
  name: string;
}

interface Choice {
  selectedCategories?: readonly Id[];
  /** Called with the tapped category, or without one for all. The caller updates `selectedCategories`. */
  setSelectedCategories?: (id?: Id) => void;
  theme?: ThemeOverrides;
}

interface Props extends Choice {
  filterData?: readonly Category[];
  isLoading?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

const ALL = { id: undefined, name: 'shop_addons_see_all_categories' };

export function CategoryFilter({ filterData = [], isLoading = false, containerStyle, ...choice }: Props) {
  if (!Array.isArray(filterData)) return null;
  if (isLoading)
    return (
      <ShimmerPlaceholder
        config={filterLoadingConfig}
        shimmerPlaceholderConfig={shimmerPlaceholderConfig}
        theme={choice.theme}
      />
    );
  return (
    <FlatList
      horizontal
      data={[ALL, ...filterData]}
      extraData={choice}
      keyExtractor={(_, index) => String(index)}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={[{ paddingLeft: 16 }, containerStyle]}
      renderItem={({ item }) => <CategoryChip {...item} {...choice} />}
    />
  );
}

export function CategoryChip({
  id,
  name,
  selectedCategories = [],
  setSelectedCategories,
  theme,
}: Partial<Category> & Choice) {
  const styles = chipStyles(useTheme(theme));
  const isSelected = id === undefined ? selectedCategories.length === 0 : selectedCategories.includes(id);
  return (
    <Pressable
      accessibilityRole="checkbox"
      aria-checked={isSelected}
      onPress={() => (id === undefined ? setSelectedCategories?.() : setSelectedCategories?.(id))}
      style={({ pressed }) => [styles.chip, isSelected && styles.selected, pressed && styles.pressed]}
    >
      <QLText i18nKey={name} style={[styles.name, isSelected && styles.selectedName]} />
    </Pressable>
  );
}

const pill = (marginLeft: number) =>
  setLoadingConfigObject('square', 1, undefined, { width: 71, height: 33.3, borderRadius: 16.6, marginLeft });

export const filterLoadingConfig: readonly ShimmerRow[] = [
  { left: ['row', pill(0), pill(12), pill(12)], style: { marginBottom: 24.7, marginLeft: 17.4 } },
];

const chipStyles = createThemedStyles(({ colors }) =>
  StyleSheet.create({
    chip: {
      marginRight: 10,
      marginBottom: 10,
      paddingHorizontal: 15,
      paddingVertical: 10,
      borderRadius: 20,
      backgroundColor: colors.backgroundColorFour,
    },
    selected: { backgroundColor: colors.activeColor },
    pressed: { opacity: 0.7 },
    name: { fontSize: 16.6, textTransform: 'capitalize' },
    selectedName: { color: colors.activeColorTwo },
  }),
);
