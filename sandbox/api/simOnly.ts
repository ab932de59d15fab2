import { SIMS } from '../content/offers.ts';
import { prime, type Server, withSession } from '../server.ts';

export const simOnly: Server = withSession({
  'GET /bl/api/catalog/searchSims': ({ query }) =>
    prime.given({ sims: SIMS.filter(({ name }) => !query.phoneName || name === query.phoneName) }),
});
