import { put } from 'redux-saga/effects';
import type { CallFailure } from '../Services/answer';
import { catalogService, isKnownToShop } from '../Services/catalog';
import { failureOf } from '../Services/request';
import { ProductDetailsActions, ProductDetailsSelectors } from '../Store/productDetails';
import { announce } from './tools/announce';
import { banner } from './tools/banner';
import { call, latest, select } from './tools/effects';

/** To somebody whom it hasn't examined the shop offers what it offers to anybody. */
function* announceBuyer() {
  const isForNewNumber = yield* select(ProductDetailsSelectors.selectIsRequestingNewContractNumber);
  if (yield* select(isKnownToShop)) yield* announce(isForNewNumber);
}

function* getProduct() {
  const searchFacets = yield* select(ProductDetailsSelectors.selectSearchFacets);
  const query = catalogService.facetsToQueryString(searchFacets);
  let fault: CallFailure | undefined;
  try {
    yield* announceBuyer();
  } catch (error) {
    fault = failureOf(error);
  }
  try {
    const found = yield* call(catalogService.searchCatalog, { query });
    if (!found.products) throw new Error('no list of products');
    const plans = (!fault && found.services) || []; // else they may be those for another number
    yield put(ProductDetailsActions.getProductSuccess(found.products[0], found.searchFacets ?? searchFacets, plans));
  } catch (error) {
    fault = failureOf(error);
  }
  if (!fault) return;
  yield put(ProductDetailsActions.getProductError(fault));
  yield banner('danger', 'alert_error_message', 'ProductDetailsScreen');
}

export function* watchProductDetailsActions() {
  const { getProductAttempt, applySearchFacet, applyResetFilters } = ProductDetailsActions;
  // One for all: an answer that comes late must not show, and sell, another phone.
  yield latest([getProductAttempt, applySearchFacet, applyResetFilters], getProduct);
}
