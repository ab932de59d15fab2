import { type Infer, list, record, text } from '../Store/tools/schema';
import { payload, request } from './http/request';

export const LocationEndpoints = { searchTypeahead: '/prime/api/locations/typeahead' };

const cities = list(record({ name: text }));
export type City = Infer<typeof cities>[number] & { id?: string | number };

export const locationService = {
  /** Returns the towns and villages whose names match `name`. */
  searchCity: (name: string, countyCode?: string): Promise<City[]> =>
    request('primeClient', { url: LocationEndpoints.searchTypeahead, params: { name, countyCode } }, payload(cities)),
};
