import { plansFound } from '../Store/subscription';
import { ApiError } from './apiResponse';
import { payload, request } from './request';

const PLANS = '/bl/api/catalog/searchServicePlans?q=*';
const search = (filter: string) => request('primeClient', { url: PLANS + filter }, payload(plansFound));

export const subscriptionApi = {
  /** Fails where there is no plan for this customer. */
  async getSubscriptions() {
    const found = await search('&pageSize=100&page=1');
    if (!found.services?.length) throw new ApiError(PLANS);
    return found;
  },
  /** The plan may no longer be sold: then the answer holds none. */
  getSubscription: (serviceName: string) => search(`&phoneName=${encodeURIComponent(serviceName)}`),
};
