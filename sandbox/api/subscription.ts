import { plansFor } from '../content/plans.ts';
import { prime, type Server, withSession } from '../server.ts';
import { contracts } from './profile.ts';

/** Too early to renew: they are offered plans with a new number only. */
const BOUND = ['cristina'];

export const subscription: Server = withSession({
  'GET /bl/api/catalog/searchServicePlans': ({ phone, query }) => {
    const isNewNumber = contracts(phone).flowType === 'ACQ';
    const plans = !isNewNumber && BOUND.includes(phone.person) ? [] : plansFor(undefined, isNewNumber);
    return prime.given({ services: plans.filter(({ name }) => !query.phoneName || name === query.phoneName) });
  },
});
