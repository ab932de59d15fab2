import { Image } from 'expo-image';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { offerTopUpTagging } from '../../Analytics/topUpEvents';
import { Touchable } from '../../Components/Controls/Touchable';
import { formatEuros } from '../../Localisation/amounts';
import { costControlTexts as texts } from '../../Localisation/costControlTexts';
import type { Category, Option } from '../../Store/prepaidOffers';
import { Colors, Fonts, Spacing, surface, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { getChipIcon, getOfferIcon } from './offerIcons';

interface Props {
  availableOffersSubCategory: readonly (Category | undefined)[];
  handleOptionSelect?: (option: Option) => void;
  /** Font size of the section titles. */
  customFontSize?: number;
  /** Shows a chip for each category, which filters the sections. */
  showFilters?: boolean;
  isTvaIncluded?: boolean;
}

const ALL: Category = { category: texts.allOffers, categoryStrCode: 'Toate' };

export function OptionsTab({
  availableOffersSubCategory: categories,
  handleOptionSelect,
  customFontSize = 22,
  showFilters = false,
  isTvaIncluded = false,
}: Props) {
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
      {categories.filter(isShown).map(({ category = '', eligibleOffersList = [] }, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two categories may have the same name
        <View key={i} style={styles.section}>
          <Text
            accessibilityRole="header"
            style={[typography.heading, { fontSize: customFontSize, lineHeight: 1.3 * customFontSize }]}
          >
            {category}
          </Text>
          {eligibleOffersList.map((option) => (
            <Touchable
              key={option.offerId}
              onPress={() => {
                handleOptionSelect?.(option);
                offerTopUpTagging.onOfferClick(option, category);
              }}
              style={[surface, styles.row]}
            >
              <Image
                source={getOfferIcon(option.offerCategoryStrCode)}
                tintColor={Colors.qlMineshaft}
                style={styles.icon}
              />
              <View style={styles.texts}>
                <Text style={styles.name}>{option.offerName}</Text>
                <Text style={typography.note}>
                  {`${formatEuros(option.offerPrice)}${isTvaIncluded ? ` ${texts.vatIncluded}` : ''}`}
                </Text>
              </View>
              <Image source={Images.icChevronRightRed} style={styles.arrow} />
            </Touchable>
          ))}
        </View>
      ))}
    </View>
  );
}

interface FiltersProps {
  categories: Props['availableOffersSubCategory'];
  selectedCategory?: string;
  onChoose: (category?: string) => void;
}

const Filters = ({ categories, selectedCategory, onChoose }: FiltersProps) => (
  <ScrollView
    horizontal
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
