import { toSearchText } from '../../App/Localisation/removeDiacritics.ts';
import type { Facet, FacetValue, SortOption } from '../../App/Store/catalog.ts';
import { type ApiRoutes, prime } from '../apiHelpers.ts';
import { COLORS, isPromoted, PHONES, type Phone, productOf } from '../content/catalog.ts';
import { plansFor } from '../content/plans.ts';
import { contracts } from './profile.ts';

const PAGE = 12;

type Filters = Record<string, string[]>;

const LABELS: Record<string, string> = {
  mfg: 'Manufacturer',
  price: 'Price',
  os: 'Operating System',
  displayTechnology: 'Display Technology',
  phoneStorage: 'Phone Storage',
  phoneColor: 'Phone Color',
  ramType: 'Ram Type',
  processorType: 'Processor Type',
};
const PRICES = [
  [0, 200],
  [200, 400],
  [400, 700],
  [700, undefined],
] as const;
const getPriceRange = (price: number) => PRICES.findIndex(([, to = Number.POSITIVE_INFINITY]) => price < to);
const keyOf = (range: number) => `range[${PRICES[range].join(':')}]`;

const valuesOf = (phone: Phone, fieldName: string): string[] =>
  fieldName === 'price'
    ? [keyOf(getPriceRange(phone.price))]
    : [phone[fieldName === 'phoneName' ? 'name' : (fieldName as 'os')]].flat();

const matches = (phone: Phone, filters: Filters) =>
  Object.entries(filters).every(([name, accepted]) => valuesOf(phone, name).some((value) => accepted.includes(value)));

/** Sorted, because facets list their values in this order. */
const BY_PRICE = [...PHONES].sort((one, other) => one.price - other.price);

/** Counts the phones that each value would find together with the other filters. */
function createFacet(fieldName: string, filters: Filters): Facet {
  const { [fieldName]: selectedValues = [], ...otherFilters } = filters;
  const matchingPhones = PHONES.filter((phone) => matches(phone, otherFilters));
  const allValues = [...new Set(BY_PRICE.flatMap((phone) => valuesOf(phone, fieldName)))];
  const values = allValues.map((value): FacetValue => {
    const range = PRICES.findIndex((_, index) => keyOf(index) === value);
    const [minValue, maxValue] = PRICES[range] ?? [];
    return {
      valueKey: encodeURIComponent(value),
      active: selectedValues.includes(value),
      quantity: matchingPhones.filter((phone) => valuesOf(phone, fieldName).includes(value)).length,
      ...(fieldName === 'price' ? { minValue, maxValue } : { value }),
      ...(fieldName === 'phoneColor' && { colorHex: COLORS[value] }),
    };
  });
  return { fieldName, label: LABELS[fieldName], active: selectedValues.length > 0, values };
}

const SORTS = { 'price asc': 'Price crescator', 'price desc': 'Price descrescator' };
const createSortOptions = (sort?: string): SortOption[] =>
  Object.entries(SORTS).map(([fieldName, label]) => ({
    fieldName: fieldName.replace(' ', '+'),
    label,
    active: fieldName === sort,
  }));

export const catalog: ApiRoutes = {
  'GET /bl/api/catalog/search': ({ phone: buyer, query }) => {
    const { q, page, sort, primePromo, ...filterParams } = query;
    const filters = Object.fromEntries(Object.entries(filterParams).map(([name, values]) => [name, [values].flat()]));
    const isPromotion = primePromo === 'true';
    const phones = PHONES.filter((phone) => (isPromotion ? isPromoted(phone) : matches(phone, filters)));
    if (sort) phones.sort((one, other) => (one.price - other.price) * (sort === 'price asc' ? 1 : -1));
    const start = PAGE * (Number(page ?? 1) - 1);
    const products = phones.slice(start, start + PAGE).map((phone) => {
      const color = phone.phoneColor.find((one) => filters.phoneColor?.includes(one)) ?? phone.phoneColor[0];
      const storage = phone.phoneStorage.find((one) => filters.phoneStorage?.includes(one)) ?? phone.phoneStorage[0];
      return productOf(phone, color, storage);
    });
    // Plans are only included for a single phone. Their price depends on the contract type that the buyer last
    // requested.
    const price = filters.phoneName && products[0]?.defaultSku?.salePrice?.amount;
    const isNewNumber = contracts(buyer).flowType === 'ACQ';
    return prime.success({
      products,
      searchFacets: Object.keys(LABELS).map((name) => createFacet(name, filters)),
      sortOptions: createSortOptions(sort),
      services: price ? plansFor(Number(price), isNewNumber) : [],
    });
  },

  'GET /bl/api/type-ahead/search': ({ query }) =>
    prime.success(
      PHONES.filter(({ mfg, name }) => toSearchText(`${mfg} ${name}`).includes(toSearchText(query.q)))
        .slice(0, 10)
        .map(({ name }) => ({ id: PHONES.findIndex((phone) => phone.name === name), name })),
    ),
};
