import {
  euroPrice,
  type Facet,
  type FacetValue,
  type Product,
  price,
  priceWithOptionalCurrency,
  type SkuId,
} from './catalog';
import { purchasePayload } from './purchaseKind';
import { amount, type Infer, list, optional, record, text } from './tools/schema';
import { noPayload, serverErrorPayload, slice } from './tools/slice';

/** `priceSchema` checks the prices of the plan and of its SKUs. */
function createServicePlanSchema(priceSchema: typeof price) {
  const planSku = record({
    id: optional(amount),
    name: optional(text),
    /** Due with the order. */
    upfrontValue: optional(amount),
    salePrice: optional(priceSchema),
  });
  return record({
    name: optional(text),
    salePrice: optional(priceSchema),
    /** Price before a reduction. Only recommended plans have it. */
    retailPrice: optional(priceWithOptionalCurrency),
    defaultSku: optional(planSku),
    /** The SKU for instalments has a name that begins with "Rata". */
    additionalSkus: optional(list(planSku)),
    productAttributes: optional(list(record({ attributeName: optional(text), attributeValue: optional(text) }))),
    longDescription: optional(text),
  });
}
/** A plan that is sold with a phone or alone. */
export const servicePlan = createServicePlanSchema(price);
/** A recommended plan, or the router's. */
export const euroServicePlan = createServicePlanSchema(euroPrice);
export type ServicePlan = Infer<typeof servicePlan>;

type BundlePart = 'phoneSkuId' | 'serviceSkuId' | 'installmentSkuId';
type ChosenSku = SkuId | null;

export const INITIAL_STATE = {
  loading: true,
  serverError: null as unknown,
  /** Facets that select the phone, with its colour and storage size. */
  searchFacets: [] as Facet[],
  product: null as Product | null,
  /** Plans offered with the phone. */
  services: [] as ServicePlan[],
  /** Last bundle added to the cart. */
  productBundle: { phoneSkuId: null, serviceSkuId: null, installmentSkuId: null } as Record<BundlePart, ChosenSku>,
  /** Whether the contract is for a new number. Null until a purchase begins. */
  isRequestingNewContractNumber: null as boolean | null,
  /**
   * Whether the phone's screen has loaded plans for a new number. The user may have opened another offer above it
   * since.
   */
  isShownForNewNumber: false,
};

const MODEL = 'phoneName';
const NO_PRODUCT = { product: null, services: [] };

const startLoading = ({ isRequestingNewContractNumber }: typeof INITIAL_STATE) => ({
  loading: true,
  isShownForNewNumber: Boolean(isRequestingNewContractNumber),
});

/** Selects only this value, and adds it if the back end hasn't returned it. */
function selectOnly(values: FacetValue[], value: string | number): FacetValue[] {
  const isKnown = values.some((facetValue) => facetValue.value === value);
  const updatedValues = values.map((facetValue) => ({ ...facetValue, active: facetValue.value === value }));
  return isKnown ? updatedValues : [...updatedValues, { value, valueKey: encodeURIComponent(value), active: true }];
}

const hasActiveModel = ({ fieldName, active, values = [] }: Facet) =>
  fieldName === MODEL && active && values.some((value) => value.active);

/** The back end may omit the requested model from its response, but the next search needs it. */
const keepModel = (requested: Facet[], received: Facet[]) =>
  received.some(hasActiveModel)
    ? received
    : [...received.filter(({ fieldName }) => fieldName !== MODEL), ...requested.filter(hasActiveModel)];

export const {
  Types: ProductDetailsTypes,
  Actions: ProductDetailsActions,
  Selectors: ProductDetailsSelectors,
  reducer: productDetailsReducer,
} = slice('productDetails', INITIAL_STATE, (on) => ({
  /** Reloads the phone with the same facets. */
  getProductAttempt: on(noPayload, (state) => ({ ...startLoading(state), services: [], serverError: null })),
  getProductSuccess: on(
    (product: Product | undefined, searchFacets: Facet[], services: ServicePlan[]) => ({
      product,
      searchFacets,
      services,
    }),
    (state, { product = null, searchFacets, services }) => ({
      product,
      searchFacets: keepModel(state.searchFacets, searchFacets),
      services,
      loading: false,
      serverError: null,
    }),
  ),
  getProductError: on(serverErrorPayload, (_, { serverError }) => ({ serverError, loading: false })),

  /**
   * Keeps the current phone on the screen while another colour or storage size is loading, but not for another model.
   */
  applySearchFacet: on(
    (facetName: string, value: string | number) => ({ facetName, value }),
    (state, { facetName, value }) => {
      const { searchFacets } = state;
      const previousFacet = searchFacets.find(({ fieldName }) => fieldName === facetName);
      const selectedFacet = {
        ...previousFacet,
        fieldName: facetName,
        active: true,
        values: selectOnly(previousFacet?.values ?? [], value),
      };
      return {
        searchFacets: previousFacet
          ? searchFacets.map((facet) => (facet === previousFacet ? selectedFacet : facet))
          : [...searchFacets, selectedFacet],
        ...((!previousFacet || facetName === MODEL) && NO_PRODUCT),
        ...startLoading(state),
      };
    },
  ),
  mergeSearchFacets: on(
    (facets: Facet[]) => ({ facets }),
    (_, { facets }) => ({ searchFacets: facets }),
  ),
  /** Removes all facets except the model. */
  applyResetFilters: on(noPayload, (state) => ({
    searchFacets: state.searchFacets.map((facet) => ({ ...facet, active: facet.fieldName === MODEL && facet.active })),
    ...NO_PRODUCT,
    ...startLoading(state),
  })),

  beginPurchase: on(purchasePayload, (_, { purchase }) => ({ isRequestingNewContractNumber: purchase.isNewNumber })),
  updateProductBundle: on(
    (phoneSkuId: ChosenSku, serviceSkuId: ChosenSku, installmentSkuId: ChosenSku) => ({
      phoneSkuId,
      serviceSkuId,
      installmentSkuId,
    }),
    (_, { phoneSkuId, serviceSkuId, installmentSkuId }) => ({
      productBundle: { phoneSkuId, serviceSkuId, installmentSkuId },
    }),
  ),
  setIsRequestingNewContractNumber: on(
    (isRequestingNewContractNumber: boolean) => ({ isRequestingNewContractNumber }),
    (_, { isRequestingNewContractNumber }) => ({ isRequestingNewContractNumber }),
  ),
}));
