import { simsFound } from '../Store/simOnly';
import { ApiError } from './http/apiResponse';
import { payload, request } from './http/request';

const SIMS = '/bl/api/catalog/searchSims?q=*';

/** Throws if there are no SIM cards. */
async function search(filter = '') {
  const { sims = [] } = await request('primeClient', { url: SIMS + filter }, payload(simsFound));
  if (sims.length === 0) throw new ApiError(SIMS);
  return sims;
}

export const simOnlyApi = {
  getSimList: async () => ({ sims: await search() }),
  getSimProduct: async (simName: string) => (await search(`&phoneName=${encodeURIComponent(simName)}`))[0],
};
