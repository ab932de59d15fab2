import { type ApiRoutes, prime, requireSession } from '../apiHelpers.ts';
import { SIMS } from '../content/offers.ts';

export const simOnly: ApiRoutes = requireSession({
  'GET /bl/api/catalog/searchSims': ({ query }) =>
    prime.success({ sims: SIMS.filter(({ name }) => !query.phoneName || name === query.phoneName) }),
});
