import { type ApiRoutes, prime, requireSession } from '../apiHelpers.ts';
import { plansFor } from '../content/plans.ts';
import { contracts } from './profile.ts';

/** Customers who can't renew their contract yet. They only see plans with a new number. */
const NOT_YET_RENEWABLE = ['cristina'];

export const subscription: ApiRoutes = requireSession({
  'GET /bl/api/catalog/searchServicePlans': ({ phone, query }) => {
    const isNewNumber = contracts(phone).flowType === 'ACQ';
    const plans = !isNewNumber && NOT_YET_RENEWABLE.includes(phone.person) ? [] : plansFor(undefined, isNewNumber);
    return prime.success({ services: plans.filter(({ name }) => !query.phoneName || name === query.phoneName) });
  },
});
