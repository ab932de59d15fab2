import { delay, put } from 'redux-saga/effects';
import { showAlert } from '../Navigation/alerts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { catalogService } from '../Services/catalog';
import { reportUnexpectedError, toApiError } from '../Services/http/request';
import { CatalogActions, type Facet, type SortOption } from '../Store/catalog';
import { ProductDetailsActions } from '../Store/productDetails';
import type { ActionOf } from '../Store/tools/slice';
import { call, select, watchLatest } from './tools/effects';

type Refresh = ActionOf<typeof CatalogActions.refreshProductsAttempt>;

const queryOf = ({ searchFacets, sortOptions }: { searchFacets: Facet[]; sortOptions: SortOption[] }) =>
  catalogService.sortOptionsToSortMethod(catalogService.facetsToQueryString(searchFacets), sortOptions);

/** Loads the first page of all phones, or the next page of the current list. */
function* refreshProducts({ withPagination = false, showFlexPromoPhones: isPromotion = false }: Partial<Refresh>) {
  if (!withPagination) yield put(CatalogActions.setCurrentPage(1));
  const catalog = yield* select((state) => state.catalog);
  const { currentPage: page, searchFacets, sortOptions } = catalog;
  try {
    const query = withPagination ? queryOf(catalog) : '';
    const found = yield* call(catalogService.searchCatalog, { query, page, isPromotion });
    const { products = [] } = found;
    if (products.length > 0) {
      const facets = found.searchFacets ?? searchFacets;
      const sorts = found.sortOptions ?? sortOptions;
      yield put(CatalogActions.refreshProductsSuccess(products, facets, sorts, withPagination));
    }
    yield put(CatalogActions.setShowMore(products.length > 0 && !isPromotion));
  } catch (error) {
    const apiError = toApiError(error);
    if (withPagination) {
      // Keep the list, and let the next tap load this page again.
      yield put(CatalogActions.setCurrentPage(page - 1));
      yield put(CatalogActions.setShowMore(true));
    } else yield put(CatalogActions.refreshProductsError(apiError));
    showAlert('danger', 'alert_error_message', 'ProductListingScreen');
  }
}

/** Loads the first page with other filters or another sort order. */
function* applySearchFacets() {
  yield put(CatalogActions.setCurrentPage(1));
  const catalog = yield* select((state) => state.catalog);
  try {
    const found = yield* call(catalogService.searchCatalog, { query: queryOf(catalog), page: 1 });
    const { products = [], searchFacets = catalog.searchFacets, sortOptions = catalog.sortOptions } = found;
    yield put(CatalogActions.refreshProductsSuccess(products, searchFacets, sortOptions, false));
  } catch (error) {
    yield put(CatalogActions.searchCatalogError(toApiError(error)));
    showAlert('danger', 'alert_error_message', 'ProductListingScreen');
  }
}

/** Debounced. A newer search cancels the previous one. */
function* searchTypeAhead({ text }: ActionOf<typeof CatalogActions.searchTypeAheadAttempt>) {
  if (!text) return;
  yield delay(200);
  try {
    yield put(CatalogActions.searchTypeAheadSuccess(yield* call(catalogService.searchTypeAhead, text)));
  } catch (error) {
    reportUnexpectedError(error);
    yield put(CatalogActions.searchTypeAheadSuccess(null));
  }
}

/** Keeps the list's filters, so that the phone opens in the selected colour. */
function* navigateToProductDetails({ name }: ActionOf<typeof CatalogActions.navigateToProductDetails>) {
  yield put(ProductDetailsActions.mergeSearchFacets(yield* select(({ catalog }) => catalog.searchFacets)));
  yield put(ProductDetailsActions.applySearchFacet('phoneName', name));
  yield* call(rootNavigationService.navigate, 'ProductDetailsScreen');
}

type Listing = ActionOf<
  (typeof CatalogActions)[
    | 'refreshProductsAttempt'
    | 'applyResetFiltersCatalog'
    | 'applySearchFacets'
    | 'changeSortMethod']
>;

function* listProducts(action: Listing) {
  if ('withPagination' in action) yield* refreshProducts(action);
  else if (action.type === CatalogActions.applyResetFiltersCatalog.type) yield* refreshProducts({});
  else yield* applySearchFacets();
}

export function watchCatalogActions() {
  const { refreshProductsAttempt, applyResetFiltersCatalog, applySearchFacets, changeSortMethod } = CatalogActions;
  // One watcher for all, so that a late response doesn't add phones with other filters to the list.
  const listings = [refreshProductsAttempt, applyResetFiltersCatalog, applySearchFacets, changeSortMethod];
  watchLatest(listings, listProducts);
  watchLatest(CatalogActions.searchTypeAheadAttempt, searchTypeAhead);
  watchLatest(CatalogActions.navigateToProductDetails, navigateToProductDetails);
}
