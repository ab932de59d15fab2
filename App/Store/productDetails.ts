import {
  euroPrice,
  type Facet,
  type FacetValue,
  type Product,
  price,
  priceWithOptionalCurrency,
  type SkuId,
} from './catalog';
import { amount, type Infer, list, optional, record, text } from './schema';
import { noPayload, slice } from './slice';

/** `priceSchema` checks the prices of the plan and of its SKUs. */
function createServicePlanSchema(priceSchema: typeof price) {
  const planSku = record({
    id: optional(amount),
    name: optional(text),
    /** Paid with the order. */
    upfrontValue: optional(amount),
    salePrice: optional(priceSchema),
  });
  return record({
    name: optional(text),
    salePrice: optional(priceSchema),
    /** Price before a reduction. Only recommended plans have it. */
    retailPrice: optional(priceWithOptionalCurrency),
    defaultSku: optional(planSku),
    /** Instalments are the SKU whose name begins with "Rata". */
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
  /** By which the phone was found, in its colour and with its memory. */
  searchFacets: [] as Facet[],
  product: null as Product | null,
  /** The plans that it is offered with. */
  services: [] as ServicePlan[],
  /** What was last put into the cart. */
  productBundle: { phoneSkuId: null, serviceSkuId: null, installmentSkuId: null } as Record<BundlePart, ChosenSku>,
  /** The buyer takes a contract on a new number; null: nothing was said yet. */
  isRequestingNewContractNumber: null as boolean | null,
  /** For which number its page has asked for plans: another offer may be looked at above it. */
  isShownForNewNumber: false,
};

/** The facet by which one model is found. */
const MODEL = 'phoneName';
const NO_PRODUCT = { product: null, services: [] };

const startLoading = ({ isRequestingNewContractNumber }: typeof INITIAL_STATE) => ({
  loading: true,
  isShownForNewNumber: Boolean(isRequestingNewContractNumber),
});

/** Exactly this value, also where the back end hasn't named it. */
function selectOnly(values: FacetValue[], value: string): FacetValue[] {
  const isKnown = values.some((known) => known.value === value);
  const others = values.map((known) => ({ ...known, active: known.value === value }));
  return isKnown ? others : [...others, { value, valueKey: encodeURIComponent(value), active: true }];
}

const hasActiveModel = ({ fieldName, active, values = [] }: Facet) =>
  fieldName === MODEL && active && values.some((value) => value.active);

/** The back end needn't repeat which model it was asked for: the next search is for the same one. */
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
  /** Looks again by the same facets. */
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
  getProductError: on(
    (serverError: unknown) => ({ serverError }),
    (_, { serverError }) => ({ serverError, loading: false }),
  ),

  /** Another colour or memory: the former one stays until the answer comes. Another model: nothing does. */
  applySearchFacet: on(
    (facetName: string, value: string) => ({ facetName, value }),
    (state, { facetName, value }) => {
      const { searchFacets } = state;
      const known = searchFacets.find(({ fieldName }) => fieldName === facetName);
      const chosen = { ...known, fieldName: facetName, active: true, values: selectOnly(known?.values ?? [], value) };
      return {
        searchFacets: known
          ? searchFacets.map((facet) => (facet === known ? chosen : facet))
          : [...searchFacets, chosen],
        ...((!known || facetName === MODEL) && NO_PRODUCT),
        ...startLoading(state),
      };
    },
  ),
  mergeSearchFacets: on(
    (facets: Facet[]) => ({ facets }),
    (_, { facets }) => ({ searchFacets: facets }),
  ),
  /** Back to the model in any colour. */
  applyResetFilters: on(noPayload, (state) => ({
    searchFacets: state.searchFacets.map((facet) => ({ ...facet, active: facet.fieldName === MODEL && facet.active })),
    ...NO_PRODUCT,
    ...startLoading(state),
  })),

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
