import { type Facet, facet, product, type SortOption, sortOption, suggestion } from '../Store/catalog';
import { servicePlan } from '../Store/productDetails';
import type { RootState } from '../Store/reducers';
import { store } from '../Store/store';
import { list, optional, record, strictOptional } from '../Store/tools/schema';
import { payload, request } from './http/request';

/** The lists may be missing if nothing matches. */
const found = record({
  products: strictOptional(list(product)),
  searchFacets: optional(list(facet)),
  sortOptions: optional(list(sortOption)),
  services: strictOptional(list(servicePlan)),
});

/** Whether digital sales knows the user. New and prepaid customers are only known after their vetting. */
export const isKnownToShop = ({ flow: { hasVetting, appFlow } }: Pick<RootState, 'flow'>) =>
  hasVetting || (appFlow !== 'MNP' && appFlow !== 'MFP');

interface Search {
  query?: string;
  /** Not set when searching for a single phone. */
  page?: number;
  /** Returns all phones of the Flex promotion, and ignores the other options. */
  isPromotion?: boolean;
}

export const catalogService = {
  searchCatalog({ query, page, isPromotion }: Search) {
    const filter = isPromotion ? '&primePromo=true' : (query ? `&${query}` : '') + (page ? `&page=${page}` : '');
    const client = isKnownToShop(store.getState()) ? 'primeClient' : 'openPrime';
    return request(client, { url: `/bl/api/catalog/search?q=*${filter}` }, payload(found));
  },
  searchTypeAhead: (text: string) =>
    request('primeClient', { url: '/bl/api/type-ahead/search', params: { q: text } }, payload(list(suggestion))),

  /** Returns the selected values, such as "mfg=nova&mfg=astra&os=android". They are already URL-encoded. */
  facetsToQueryString: (facets: Facet[]) =>
    facets
      .filter(({ active }) => active)
      .flatMap(({ fieldName, values = [] }) =>
        values.filter(({ active }) => active).map(({ valueKey }) => `${fieldName}=${valueKey}`),
      )
      .join('&'),
  sortOptionsToSortMethod(query: string, options: SortOption[]) {
    const activeOption = options.find(({ active }) => active);
    return activeOption ? `${query}&sort=${activeOption.fieldName}` : query;
  },
};
