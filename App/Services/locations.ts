import { type Checked, list, optional, record, text } from '../Store/check';
import { primeClient } from './primeClient';

export const LocationEndpoints = { searchTypeahead: '/prime/api/locations/typeahead' };

const cities = record({ errorCode: optional(text), payload: list(record({ name: text })) });
export type City = Checked<typeof cities>['payload'][number] & { id?: string | number };

export const locationService = {
  /** The cities and villages of a county whose name is like this one. */
  async searchCity(name: string, countyCode?: string) {
    const county = countyCode ? `&countyCode=${encodeURIComponent(countyCode)}` : '';
    const path = `${LocationEndpoints.searchTypeahead}?name=${encodeURIComponent(name)}${county}`;
    const response = await primeClient.get(path);
    const { errorCode } = response.data;
    if (errorCode && errorCode !== 'no_error') throw errorCode;
    return { ...response, data: cities(response.data, path) };
  },
};
