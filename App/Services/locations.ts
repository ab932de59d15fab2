import { type Infer, list, record, text } from '../Store/schema';
import { payload, request } from './request';

export const LocationEndpoints = { searchTypeahead: '/prime/api/locations/typeahead' };

const cities = list(record({ name: text }));
export type City = Infer<typeof cities>[number] & { id?: string | number };

export const locationService = {
  /** The cities and villages of a county whose name is like this one. */
  searchCity: (name: string, countyCode?: string): Promise<City[]> =>
    request('primeClient', { url: LocationEndpoints.searchTypeahead, params: { name, countyCode } }, payload(cities)),
};
