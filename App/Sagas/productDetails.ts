import { put } from 'redux-saga/effects';
import { catalogService, isKnownToShop } from '../Services/catalog';
import { failureOf } from '../Services/request';
import { ProductDetailsActions, ProductDetailsSelectors } from '../Store/productDetails';
import { announce } from './tools/announce';
import { banner } from './tools/banner';
import { call, latest, select } from './tools/effects';

function* getProduct() {
  const searchFacets = yield* select(ProductDetailsSelectors.selectSearchFacets);
  const query = catalogService.facetsToQueryString(searchFacets);
  try {
    // To somebody whom it hasn't examined the shop offers what it offers to anybody.
    if (yield* select(isKnownToShop)) {
      yield* announce(yield* select(ProductDetailsSelectors.selectIsRequestingNewContractNumber));
    }
    const found = yield* call(catalogService.searchCatalog, { query });
    if (!found.products) throw new Error('no list of products');
    const [first] = found.products;
    yield put(ProductDetailsActions.getProductSuccess(first, found.searchFacets ?? searchFacets, found.services ?? []));
  } catch (error) {
    yield put(ProductDetailsActions.getProductError(failureOf(error)));
    yield banner('danger', 'alert_error_message', 'ProductDetailsScreen');
  }
}

export function* watchProductDetailsActions() {
  const { getProductAttempt, applySearchFacet, applyResetFilters } = ProductDetailsActions;
  // One for all: an answer that comes late must not show, and sell, another phone.
  yield latest([getProductAttempt, applySearchFacet, applyResetFilters], getProduct);
}
