import { Image } from 'expo-image';
import { memo, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { offerTopUpTagging } from '../../Analytics/topUpEvents';
import { Touchable } from '../../Components/Controls/Touchable';
import { useFirstSections } from '../../Components/Frame/GrowingScrollView';
import { formatEuros } from '../../Localisation/amounts';
import { costControlTexts as texts } from '../../Localisation/costControlTexts';
import type { Category, Option } from '../../Store/prepaidOffers';
import { Colors, Fonts, Spacing, surface, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { getChipIcon, getOfferIcon } from './offerIcons';

interface SectionProps {
  handleOptionSelect?: (option: Option) => void;
  /** Font size of the section titles. */
  customFontSize?: number;
  isTvaIncluded?: boolean;
}

interface Props extends SectionProps {
  availableOffersSubCategory: readonly (Category | undefined)[];
  /** Shows a chip for each category, which filters the sections. */
  showFilters?: boolean;
}

const ALL: Category = { category: texts.allOffers, categoryStrCode: 'Toate' };

export function OptionsTab({ availableOffersSubCategory: categories, showFilters = false, ...sectionProps }: Props) {
  const [selectedCategory, setSelectedCategory] = useState(ALL.category);
  const isShown = (category?: Category): category is Category =>
    category !== undefined &&
    !category.isHidden &&
    (!showFilters || selectedCategory === ALL.category || category.category === selectedCategory);
  return (
    <View style={styles.whole}>
      {showFilters && (
        <Filters categories={categories} selectedCategory={selectedCategory} onChoose={setSelectedCategory} />
      )}
      {/* The key starts again at the top of another category. */}
      <Sections key={selectedCategory} categories={categories.filter(isShown)} {...sectionProps} />
    </View>
  );
}

const ROWS_PER_STEP = 40;

function Sections({
  categories,
  handleOptionSelect,
  customFontSize = 22,
  isTvaIncluded = false,
}: SectionProps & { categories: Category[] }) {
  const sections = useFirstSections(
    categories.map(({ category = '', eligibleOffersList = [] }) => ({ category, rows: eligibleOffersList })),
    ROWS_PER_STEP,
  );
  return sections.map(({ category, rows }, i) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: two categories may have the same name
    <View key={i} style={styles.section}>
      <Text
        accessibilityRole="header"
        style={[typography.heading, { fontSize: customFontSize, lineHeight: 1.3 * customFontSize }]}
      >
        {category}
      </Text>
      {rows.map((option) => (
        <OptionRow
          key={option.offerId}
          option={option}
          category={category}
          isTvaIncluded={isTvaIncluded}
          onSelect={handleOptionSelect}
        />
      ))}
    </View>
  ));
}

interface OptionRowProps {
  option: Option;
  category: string;
  isTvaIncluded: boolean;
  onSelect?: (option: Option) => void;
}

const OptionRow = memo(({ option, category, isTvaIncluded, onSelect }: OptionRowProps) => (
  <Touchable
    onPress={() => {
      onSelect?.(option);
      offerTopUpTagging.onOfferClick(option, category);
    }}
    style={[surface, styles.row]}
  >
    <Image source={getOfferIcon(option.offerCategoryStrCode)} tintColor={Colors.qlMineshaft} style={styles.icon} />
    <View style={styles.texts}>
      <Text style={styles.name}>{option.offerName}</Text>
      <Text style={typography.note}>
        {`${formatEuros(option.offerPrice)}${isTvaIncluded ? ` ${texts.vatIncluded}` : ''}`}
      </Text>
    </View>
    <Image source={Images.icChevronRightRed} style={styles.arrow} />
  </Touchable>
));

interface FiltersProps {
  categories: Props['availableOffersSubCategory'];
  selectedCategory?: string;
  onChoose: (category?: string) => void;
}

const Filters = ({ categories, selectedCategory, onChoose }: FiltersProps) => (
  <ScrollView
    horizontal
    nestedScrollEnabled // otherwise, Android scrolls to the next tab instead
    accessibilityRole="radiogroup"
    showsHorizontalScrollIndicator={false}
    style={styles.chips}
    contentContainerStyle={styles.chipRow}
  >
    {[ALL, ...categories].map((category, i) => {
      if (!category || category.category === 'Hidden') return null;
      const isChosen = category.category === selectedCategory;
      const icon = getChipIcon(category.categoryStrCode);
      const color = isChosen ? Colors.qlWhite : Colors.qlMineshaft;
      return (
        <Touchable
          // biome-ignore lint/suspicious/noArrayIndexKey: two categories may have the same name
          key={i}
          accessibilityRole="radio"
          aria-checked={isChosen}
          onPress={() => {
            onChoose(category.category);
            offerTopUpTagging.onTabClick(category);
          }}
          style={[styles.chip, isChosen && styles.chosen]}
        >
          {icon && <Image source={icon} tintColor={color} style={styles.chipIcon} />}
          <Text style={[typography.body, { color }]}>{category.category}</Text>
        </Touchable>
      );
    })}
  </ScrollView>
);

const styles = StyleSheet.create({
  whole: { gap: Spacing.page },
  section: { gap: Spacing.tiles },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.tiles },
  icon: { width: 32, height: 32 },
  texts: { flex: 1, gap: 2 },
  name: { ...typography.body, ...Fonts.quorvel.bold },
  arrow: { width: 24, height: 24 },
  /** Extends to the edges of the screen. */
  chips: { flexGrow: 0, marginHorizontal: -Spacing.screen },
  chipRow: { gap: 8, paddingHorizontal: Spacing.screen },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 16,
    borderRadius: 22,
    backgroundColor: Colors.qlLilyWhite,
  },
  chosen: { backgroundColor: Colors.qlBlueLagoon },
  chipIcon: { width: 24, height: 24 },
});
