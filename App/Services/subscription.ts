import { plansFound } from '../Store/subscription';
import { ApiError } from './http/apiResponse';
import { payload, request } from './http/request';

const PLANS = '/bl/api/catalog/searchServicePlans?q=*';
const search = (filter: string) => request('primeClient', { url: PLANS + filter }, payload(plansFound));

export const subscriptionApi = {
  /** Throws if there are no plans for the user. */
  async getSubscriptions() {
    const found = await search('&pageSize=100&page=1');
    if (!found.services?.length) throw new ApiError(PLANS);
    return found;
  },
  /** The response is empty if the plan is no longer sold. */
  getSubscription: (serviceName: string) => search(`&phoneName=${encodeURIComponent(serviceName)}`),
};
