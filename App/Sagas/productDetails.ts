import { put } from 'redux-saga/effects';
import { showAlert } from '../Navigation/alerts';
import { catalogService, isKnownToShop } from '../Services/catalog';
import type { ApiError } from '../Services/http/apiResponse';
import { toApiError } from '../Services/http/request';
import { ProductDetailsActions, ProductDetailsSelectors } from '../Store/productDetails';
import { ProfileSelectors } from '../Store/profile';
import { initBuyer } from './flow';
import { call, select, watchLatest } from './tools/effects';
import { syncContractType } from './tools/onboarding';

/** Unknown users see the general offer, which doesn't depend on the contract type. */
function* syncContractTypeIfKnown() {
  // Selecting another line has reset it. Otherwise it stays, because the user may have entered another contact number.
  if (!(yield* select(ProfileSelectors.selectMsisdn))) yield* initBuyer();
  const isForNewNumber = yield* select(ProductDetailsSelectors.selectIsRequestingNewContractNumber);
  if (yield* select(isKnownToShop)) yield* syncContractType(isForNewNumber);
}

function* getProduct() {
  const searchFacets = yield* select(ProductDetailsSelectors.selectSearchFacets);
  const query = catalogService.facetsToQueryString(searchFacets);
  let apiError: ApiError | undefined;
  try {
    yield* syncContractTypeIfKnown();
  } catch (error) {
    apiError = toApiError(error);
  }
  try {
    const found = yield* call(catalogService.searchCatalog, { query });
    if (!found.products) throw new Error('The response contains no list of products');
    const plans = (!apiError && found.services) || []; // otherwise they may be for another contract type
    yield put(ProductDetailsActions.getProductSuccess(found.products[0], found.searchFacets ?? searchFacets, plans));
  } catch (error) {
    apiError = toApiError(error);
  }
  if (!apiError) return;
  yield put(ProductDetailsActions.getProductError(apiError));
  showAlert('danger', 'alert_error_message', 'ProductDetailsScreen');
}

export function watchProductDetailsActions() {
  const { getProductAttempt, applySearchFacet, applyResetFilters } = ProductDetailsActions;
  // One watcher for all, so that a late response doesn't show, and sell, another phone.
  watchLatest([getProductAttempt, applySearchFacet, applyResetFilters], getProduct);
}
