import { useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { CloseButton } from '../../Components/Controls/BackAndCloseButtons';
import { ChoiceRow } from '../../Components/Controls/ChoiceRow';
import { CompactText } from '../../Components/Controls/CompactText';
import { Touchable } from '../../Components/Controls/Touchable';
import { PickerLayer } from '../../Components/Forms/PickerLayer';
import { AlertBanner } from '../../Components/Frame/AlertBanner';
import { Spinner } from '../../Components/Notices/Spinner';
import { Sections } from '../../Components/Shop/Sections';
import { FACET_LABELS, shopTexts as texts } from '../../Localisation/shopTexts';
import { CatalogActions, type Facet } from '../../Store/catalog';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { formatFacetValue, getOfferedValues, getSelectedValues, getVisibleFacets, toggleFacetValue } from './filters';

interface Props {
  isOpen: boolean;
  onClose: () => void;
}

/** Changes apply immediately, so that the number of phones in the sheet matches the list below it. */
export const FilterSheet = memo(function FilterSheet({ isOpen, onClose }: Props) {
  const navigation = useNavigation();
  const reset = () => {
    store.dispatch(CatalogActions.applyResetFiltersCatalog());
    onClose();
  };
  return (
    <PickerLayer
      isFromTop
      isOpen={isOpen}
      onClose={onClose}
      header={
        <>
          <AlertBanner navigation={navigation} minHeight={56} statusBarHeight={0} />
          <View style={styles.side}>
            <CloseButton size={20} onPress={onClose} />
          </View>
          <CompactText accessibilityRole="header" maxFontScale={2} style={styles.title}>
            {texts.filters}
          </CompactText>
          <Touchable onPress={reset} style={[styles.side, styles.reset]}>
            <CompactText maxFontScale={2} style={styles.resetText}>
              {texts.resetFilters}
            </CompactText>
          </Touchable>
        </>
      }
    >
      <Filters />
      <View style={styles.foot}>
        <PhoneCount />
        <ActionButton text={texts.applyFilters} type="secondary" marginTop={0} onPress={onClose} />
      </View>
    </PickerLayer>
  );
});

function Filters() {
  const facets = useAppSelector(({ catalog }) => catalog.searchFacets);
  return (
    <ScrollView style={styles.sections}>
      <Sections
        sections={getVisibleFacets(facets).map((facet) => ({
          name: FACET_LABELS[facet.label ?? ''] ?? '',
          aside: <CountBadge count={getSelectedValues(facet).length} />,
          content: <FacetValues facet={facet} />,
        }))}
      />
    </ScrollView>
  );
}

function PhoneCount() {
  const count = useAppSelector(({ catalog }) => catalog.products.length);
  const isLoading = useAppSelector(({ catalog }) => catalog.loading);
  if (isLoading) return <Spinner style={styles.count} />;
  return (
    <Text accessibilityLiveRegion="polite" style={styles.count}>
      {texts.phones(count)}
    </Text>
  );
}

const CountBadge = ({ count }: { count: number }) =>
  count > 0 && (
    <View style={styles.badge}>
      <CompactText maxFontScale={1} style={styles.badgeText}>
        {count}
      </CompactText>
    </View>
  );

function FacetValues({ facet }: { facet: Facet }) {
  const facets = useAppSelector(({ catalog }) => catalog.searchFacets);
  const isDisabled = useAppSelector(({ catalog }) => catalog.disabled);
  const selectedValues = getSelectedValues(facet);
  return getOfferedValues(facet).map((value) => {
    const isChosen = selectedValues.includes(value);
    return (
      <ChoiceRow
        key={value.valueKey}
        kind="checkbox"
        isChosen={isChosen}
        disabled={isDisabled}
        onPress={() => store.dispatch(CatalogActions.applySearchFacets(toggleFacetValue(facets, facet, value)))}
        style={styles.value}
      >
        <Text style={typography.body}>{formatFacetValue(facet, value)}</Text>
      </ChoiceRow>
    );
  });
}

const styles = StyleSheet.create({
  side: { flex: 1, paddingHorizontal: 4 },
  title: { ...typography.heading, textAlign: 'center' },
  reset: { minHeight: 44, justifyContent: 'center', paddingHorizontal: Spacing.screen },
  resetText: { ...typography.body, color: Colors.qlRed, textAlign: 'right' },
  sections: { flex: 1 },
  badge: {
    minWidth: 22,
    height: 22,
    borderRadius: 11,
    borderWidth: 2,
    borderColor: Colors.qlBlueLagoon,
    alignItems: 'center',
    justifyContent: 'center',
  },
  badgeText: { ...typography.caption, color: Colors.qlBlueLagoon },
  value: { paddingHorizontal: Spacing.screen },
  foot: { padding: Spacing.screen, gap: 12, borderTopWidth: 1, borderTopColor: Colors.qlBorder },
  count: { ...typography.body, textAlign: 'center', minHeight: 22 },
});
