import { SIMS } from '../content/offers.ts';
import { type ApiRoutes, prime, requireSession } from '../server.ts';

export const simOnly: ApiRoutes = requireSession({
  'GET /bl/api/catalog/searchSims': ({ query }) =>
    prime.success({ sims: SIMS.filter(({ name }) => !query.phoneName || name === query.phoneName) }),
});
