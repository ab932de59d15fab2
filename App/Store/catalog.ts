import {
  amount,
  boolean,
  entries,
  type Infer,
  list,
  number,
  numericAmount,
  optional,
  record,
  type Schema,
  strictOptional,
  text,
} from './tools/schema';
import { errorPayload, noPayload, serverErrorPayload, slice } from './tools/slice';

/** A price without a currency counts as unknown, because "249" may be euro or lei. */
export const price = record({ amount: numericAmount, currency: text });
const currencyOrEuro: Schema<string> = (value, path) => strictOptional(text)(value, path) || '€';
/** For offers that are only sold in euro. The back end may leave out their currency. */
export const euroPrice = record({ amount: numericAmount, currency: currencyOrEuro });
/** For a price that is shown next to another one, which has the currency. */
export const priceWithOptionalCurrency = record({ amount: numericAmount, currency: optional(text) });

/** Paths of an image, keyed by size: "40x40", "144x144", "208x208". */
const imageSizes = entries(text);
export type ImageSizes = Infer<typeof imageSizes>;

/** A phone in one colour and storage size. */
export const sku = record({
  id: optional(amount),
  name: optional(text),
  color: optional(text),
  storage: optional(amount),
  /** Whether it is in stock. */
  active: optional(boolean),
  salePrice: optional(price),
  retailPrice: optional(priceWithOptionalCurrency),
  imageUrls: optional(list(imageSizes)),
});
export type Sku = Infer<typeof sku>;
export type SkuId = Sku['id'];

export const product = record({
  id: optional(amount),
  /** Also used to find the product's details. */
  name: text,
  manufacturer: optional(text),
  /** HTML. */
  longDescription: optional(text),
  productAttributes: optional(list(record({ attributeName: optional(text) }))),
  defaultSku: optional(sku),
});
export type Product = Infer<typeof product>;

export const facet = record({
  /** Name of the query parameter. */
  fieldName: text,
  label: optional(text),
  active: optional(boolean),
  values: optional(
    list(
      record({
        /** Value of the query parameter, already URL-encoded. */
        valueKey: amount,
        value: optional(amount),
        quantity: optional(number),
        active: optional(boolean),
        /** Only price ranges have `minValue` and `maxValue`. */
        minValue: optional(amount),
        maxValue: optional(amount),
        colorHex: optional(text),
      }),
    ),
  ),
});
export type Facet = Infer<typeof facet>;
export type FacetValue = NonNullable<Facet['values']>[number];

export const sortOption = record({ fieldName: text, label: optional(text), active: optional(boolean) });
export type SortOption = Infer<typeof sortOption>;

/** A phone whose name starts with the search text. */
export const suggestion = record({ id: optional(amount), name: text });
export type Suggestion = Infer<typeof suggestion>;

const NO_FILTERS = { searchFacets: [] as Facet[], sortOptions: [] as SortOption[] };

export const INITIAL_STATE = {
  /** All pages loaded so far. */
  products: [] as Product[],
  currentPage: 1,
  showMore: true,
  /** Includes the user's latest changes, whose results may still be loading. */
  ...NO_FILTERS,
  activeSortOption: null as string | null,
  /** Filters and sort order of the products on the screen. */
  answered: NO_FILTERS,
  loading: false,
  /** Disables the filters while filtered products are loading. */
  disabled: false,
  serverError: null as unknown,
  /** Null without a search text, or if the request failed. */
  suggestions: null as Suggestion[] | null,
};

export const isSorting = ({ sortOptions, answered }: typeof INITIAL_STATE) => sortOptions !== answered.sortOptions;

const toSortState = (sortOptions: SortOption[]) => ({
  sortOptions,
  activeSortOption: sortOptions.find(({ active }) => active)?.label ?? null,
});
const NOT_LOADING = { loading: false, disabled: false };

export const {
  Types: CatalogTypes,
  Actions: CatalogActions,
  Selectors: CatalogSelectors,
  reducer: catalogReducer,
} = slice('catalog', INITIAL_STATE, (on) => ({
  /** Loads the next page if `withPagination` is set, otherwise the first page without filters or sort order. */
  refreshProductsAttempt: on(
    (withPagination: boolean, showFlexPromoPhones: boolean) => ({ withPagination, showFlexPromoPhones }),
    { loading: true },
  ),
  refreshProductsSuccess: on(
    (products: Product[], searchFacets: Facet[], sortOptions: SortOption[], pagination: boolean) => ({
      products,
      searchFacets,
      sortOptions,
      pagination,
    }),
    (state, { products, searchFacets, sortOptions, pagination }) => ({
      products: pagination ? [...state.products, ...products] : products,
      searchFacets,
      ...toSortState(sortOptions),
      answered: { searchFacets, sortOptions },
      serverError: null,
      ...NOT_LOADING,
    }),
  ),
  refreshProductsError: on(serverErrorPayload, ({ answered }, { serverError }) => ({
    serverError,
    products: [],
    searchFacets: [],
    ...toSortState(answered.sortOptions),
    ...NOT_LOADING,
  })),

  applySearchFacets: on(
    (newFacets: Facet[]) => ({ newFacets }),
    (_, { newFacets }) => ({ searchFacets: newFacets, loading: true, disabled: true, showMore: true }),
  ),
  applyResetFiltersCatalog: on(noPayload, ({ searchFacets }) => ({
    searchFacets: searchFacets.map((facet) => ({ ...facet, active: false })),
    loading: true,
  })),
  changeSortMethod: on(
    (newSortingOption: string) => ({ newSortingOption }),
    ({ sortOptions }, { newSortingOption }) => ({
      ...toSortState(sortOptions.map((option) => ({ ...option, active: option.fieldName === newSortingOption }))),
      showMore: true,
    }),
  ),
  /** Keeps the products on the screen, and restores their filters and sort order. */
  searchCatalogError: on(errorPayload, ({ answered }) => ({
    searchFacets: answered.searchFacets,
    ...toSortState(answered.sortOptions),
    ...NOT_LOADING,
  })),

  setCurrentPage: on(
    (page: number) => ({ page }),
    (_, { page }) => ({ currentPage: page }),
  ),
  setShowMore: on(
    (showMore: boolean) => ({ showMore }),
    (_, { showMore }) => ({ showMore, ...NOT_LOADING }),
  ),

  searchTypeAheadAttempt: on(
    (text: string) => ({ text }),
    ({ suggestions }, { text }) => ({ suggestions: text ? suggestions : null }),
  ),
  searchTypeAheadSuccess: on(
    (suggestions: Suggestion[] | null) => ({ suggestions }),
    (_, { suggestions }) => ({ suggestions }),
  ),

  navigateToProductDetails: on((name: string) => ({ name })),
}));
