import { useFocusEffect } from '@react-navigation/native';
import { memo, useCallback, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { withPageTracker } from '../../Analytics/pageTracker';
import { CompactText } from '../../Components/Controls/CompactText';
import { Touchable } from '../../Components/Controls/Touchable';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { Notice } from '../../Components/Notices/Notice';
import { Spinner } from '../../Components/Notices/Spinner';
import { LoadingPlaceholder } from '../../Components/Shop/LoadingPlaceholder';
import { TAB_BAR_HEIGHT } from '../../Components/Shop/tabBarHeight';
import { ALERT_ERRORS } from '../../Localisation/alertErrors';
import { appStrings } from '../../Localisation/appStrings';
import { SORT_LABELS, shopTexts as texts } from '../../Localisation/shopTexts';
import { useRouteParams } from '../../Navigation/routeParams';
import { CatalogActions, isSorting } from '../../Store/catalog';
import { useAppSelector } from '../../Store/hooks';
import { beginPurchase } from '../../Store/purchase';
import { store } from '../../Store/store';
import { Colors, Fonts, Spacing, typography } from '../../Theme/AppTheme';
import { FilterSheet } from './FilterSheet';
import { ProductList } from './ProductList';
import { SortSheet } from './SortSheet';

const { dispatch } = store;
/** Loads all phones, even if the list was limited to a promotion. */
const refresh = () => dispatch(CatalogActions.refreshProductsAttempt(false, false));
const openProduct = (name: string) => dispatch(CatalogActions.navigateToProductDetails(name));
/** Called on focus, because the user may have started another purchase in the meantime. */
const resumePurchase = () =>
  beginPurchase('phone', Boolean(store.getState().productDetails.isRequestingNewContractNumber));
const showNext = () => {
  const { catalog } = store.getState();
  if (isSorting(catalog)) return; // the next page in the new order wouldn't continue the current one
  dispatch(CatalogActions.setCurrentPage(catalog.currentPage + 1));
  dispatch(CatalogActions.refreshProductsAttempt(true, false));
};

export const ProductListingScreen = withPageTracker(function ProductListingScreen() {
  const { showFlexPromoPhones = false } = useRouteParams<'ProductListingScreen'>();
  const [hasRequested, setRequested] = useState(false);
  useFocusEffect(resumePurchase);
  useEffect(() => {
    dispatch(CatalogActions.refreshProductsAttempt(false, showFlexPromoPhones));
    setRequested(true); // until then, the store contains the previous results
  }, [showFlexPromoPhones]);

  return (
    <>
      <WhiteHeader title={texts.phoneOffers} onRefresh={refresh} />
      <ScreenContainer>
        <FilterAndSortBar />
        <Phones hasRequested={hasRequested} />
      </ScreenContainer>
    </>
  );
}, 'ProductListingScreen');

const FilterAndSortBar = memo(function FilterAndSortBar() {
  const sortOption = useAppSelector(({ catalog }) => catalog.activeSortOption);
  const isBusy = useAppSelector(({ catalog }) => isSorting(catalog));
  const [sheet, setSheet] = useState<'filters' | 'order'>();
  const close = useCallback(() => setSheet(undefined), []);
  return (
    <View style={styles.bar}>
      <SelectButton title={texts.filterBy} onPress={() => setSheet('filters')} />
      <View style={styles.line} />
      <SelectButton
        title={texts.sort}
        value={sortOption ? SORT_LABELS[sortOption] : ''}
        isBusy={isBusy}
        onPress={() => setSheet('order')}
      />
      <FilterSheet isOpen={sheet === 'filters'} onClose={close} />
      <SortSheet isOpen={sheet === 'order'} onClose={close} />
    </View>
  );
});

interface SelectButtonProps {
  title: string;
  value?: string;
  isBusy?: boolean;
  onPress: () => void;
}

const SelectButton = ({ title, value, isBusy, onPress }: SelectButtonProps) => (
  <Touchable onPress={onPress} pressedStyle={styles.pressed} style={styles.choice}>
    <View style={styles.texts}>
      <CompactText maxFontScale={2} style={styles.title}>
        {title}
      </CompactText>
      <Text numberOfLines={1} style={typography.note}>
        {value || '-'}
      </Text>
    </View>
    {isBusy ? <Spinner size="small" /> : <LineGlyph name="arrow-down" size={16} color={Colors.qlMineshaft} />}
  </Touchable>
);

const PhonesPlaceholder = memo(() => (
  <View style={styles.places}>
    <LoadingPlaceholder number={4} />
  </View>
));

function Phones({ hasRequested }: { hasRequested: boolean }) {
  const products = useAppSelector(({ catalog }) => catalog.products);
  const isLoading = useAppSelector(({ catalog }) => catalog.loading);
  const isLoadingMore = useAppSelector(({ catalog }) => catalog.loading && catalog.currentPage > 1);
  const isShowMoreVisible = useAppSelector(({ catalog }) => catalog.showMore);
  const hasFailed = useAppSelector(({ catalog }) => catalog.serverError !== null);

  if (!hasRequested || (isLoading && !isLoadingMore)) return <PhonesPlaceholder />;
  if (products.length > 0)
    return (
      <ProductList
        {...{ products, isShowMoreVisible, isLoadingMore, showNext }}
        onRefresh={refresh}
        onTapProduct={openProduct}
      />
    );
  return (
    <View style={[styles.notice, { paddingBottom: TAB_BAR_HEIGHT }]}>
      {hasFailed ? (
        <Notice
          text={ALERT_ERRORS.alert_all_data_not_loaded}
          action={{ text: appStrings.COMMON.tryAgainNetwork, onPress: refresh }}
        />
      ) : (
        <Notice kind="nothing" title={texts.noPhones} action={{ text: texts.resetFilters, onPress: refresh }} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    minHeight: 60,
    backgroundColor: Colors.qlWhite,
    borderBottomWidth: 1,
    borderBottomColor: Colors.qlIron,
  },
  line: { width: 1, backgroundColor: Colors.qlIron },
  choice: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: Spacing.screen,
    paddingVertical: 8,
  },
  pressed: { backgroundColor: Colors.qlConcrete, transform: [] },
  texts: { flex: 1 },
  title: { ...typography.note, ...Fonts.quorvel.bold, color: Colors.qlMineshaft },
  notice: { flex: 1 },
  places: { padding: Spacing.screen, overflow: 'hidden', flexShrink: 1 },
});
