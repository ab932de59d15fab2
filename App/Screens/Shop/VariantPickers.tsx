import { type PropsWithChildren, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { CompactText } from '../../Components/Controls/CompactText';
import { Touchable } from '../../Components/Controls/Touchable';
import { formatStorage } from '../../Components/Shop/skuDetails';
import { shopTexts as texts } from '../../Localisation/shopTexts';
import type { Facet, FacetValue, Sku } from '../../Store/catalog';
import { useAppSelector } from '../../Store/hooks';
import { ProductDetailsActions } from '../../Store/productDetails';
import { store } from '../../Store/store';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';

const getAvailableValuesForFacet = (fieldName: string, facets: Facet[]) =>
  facets.find((facet) => facet.fieldName === fieldName)?.values?.filter(({ quantity = 0 }) => quantity > 0) ?? [];

const isWhite = (color = '') => color.toLowerCase() === '#ffffff';
const normalize = (value: unknown) => String(value ?? '').toLowerCase();

/** Pickers for the phone's colour and storage size. Selecting a value loads that variant. */
export function VariantPickers({ sku = {} }: { sku?: Sku }) {
  const facets = useAppSelector(({ productDetails }) => productDetails.searchFacets);
  const colors = getAvailableValuesForFacet('phoneColor', facets);
  const storages = getAvailableValuesForFacet('phoneStorage', facets);
  const getTileProps = (facetName: string, { value = '' }: FacetValue, current: unknown) => ({
    key: value,
    isChosen: normalize(value) !== '' && normalize(value) === normalize(current),
    onPress: () => store.dispatch(ProductDetailsActions.applySearchFacet(facetName, value)),
  });
  const findValueIndex = (values: FacetValue[], current: unknown) =>
    values.findIndex(({ value }) => normalize(value) === normalize(current));
  return (
    <>
      {colors.length > 0 && (
        <Picker title={texts.chooseColor} chosen={findValueIndex(colors, sku.color)}>
          {colors.map((color) => {
            const { key, ...rest } = getTileProps('phoneColor', color, sku.color);
            return (
              <Tile key={key} {...rest}>
                <View
                  style={[styles.swatch, { backgroundColor: color.colorHex }, isWhite(color.colorHex) && styles.ring]}
                />
                <CompactText style={typography.note}>{color.value}</CompactText>
              </Tile>
            );
          })}
        </Picker>
      )}
      {storages.length > 0 && (
        <Picker title={texts.chooseStorage} chosen={findValueIndex(storages, sku.storage)}>
          {storages.map((storage) => {
            const { key, ...rest } = getTileProps('phoneStorage', storage, sku.storage);
            return (
              <Tile key={key} {...rest}>
                <CompactText style={typography.body}>{formatStorage(storage.value ?? '')}</CompactText>
                {rest.isChosen && <CompactText style={typography.caption}>{texts.selected}</CompactText>}
              </Tile>
            );
          })}
        </Picker>
      )}
    </>
  );
}

const GAP = 8;
const useTileWidth = () => (useWindowDimensions().width - 55) / 2.7;

function Picker({ title, chosen, children }: PropsWithChildren<{ title: string; chosen: number }>) {
  const tiles = useRef<ScrollView>(null);
  const initialOffsetRef = useRef((chosen - 1) * (useTileWidth() + GAP));
  useEffect(() => {
    if (initialOffsetRef.current > 0) tiles.current?.scrollTo({ x: initialOffsetRef.current, animated: false });
  }, []);
  return (
    <View role="radiogroup" aria-label={title} style={styles.picker}>
      <Text style={styles.title}>{title}</Text>
      <ScrollView ref={tiles} horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.tiles}>
        {children}
      </ScrollView>
    </View>
  );
}

const Tile = ({ isChosen, onPress, children }: PropsWithChildren<{ isChosen: boolean; onPress: () => void }>) => (
  <Touchable
    accessibilityRole="radio"
    aria-checked={isChosen}
    onPress={() => isChosen || onPress()}
    style={[styles.tile, { width: useTileWidth() }, isChosen && styles.chosen]}
  >
    {children}
  </Touchable>
);

const styles = StyleSheet.create({
  picker: { gap: 8 },
  title: { ...typography.body, paddingHorizontal: Spacing.screen },
  tiles: { gap: GAP, paddingHorizontal: Spacing.screen },
  tile: {
    minHeight: 64,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    padding: 6,
    borderRadius: 6,
    borderWidth: 1,
    borderColor: Colors.qlBorder,
    backgroundColor: Colors.qlWhite,
  },
  chosen: { borderWidth: 2, padding: 5, borderColor: Colors.qlBlueLagoon },
  swatch: { width: 24, height: 24, borderRadius: 12 },
  ring: { borderWidth: 1, borderColor: Colors.qlSlightGrey },
});
