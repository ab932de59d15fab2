import { type ApiRoutes, prime, requireSession } from '../apiHelpers.ts';
import { ROUTER, ROUTER_PLANS } from '../content/offers.ts';
import { profiles } from './profile.ts';

/** Names of cable customers, keyed by client code. */
const CLIENTS: Record<string, string> = { 5500101: 'Ana Pop', 5500114: 'Paul Dinu' };
const normalizeName = (name: string) => name.toLowerCase().split(' ').sort().join(' ');

export const routers: ApiRoutes = requireSession({
  'GET /bl/api/catalog/searchMifiProducts': ({ phone }) =>
    prime.success({
      products: [ROUTER],
      services: [profiles(phone).orbClientCode ? ROUTER_PLANS.cable : ROUTER_PLANS.usual],
    }),
  /** Accepts first and last name in either order. */
  'GET /oidc/api/user/checkOrb': ({ query: { orbCode, orbFirstName, orbLastName } }) =>
    normalizeName(CLIENTS[orbCode] ?? '') === normalizeName(`${orbFirstName} ${orbLastName}`)
      ? prime.success({ isOrbClient: true })
      : prime.error('orb_client_not_found'),
});
