import { configurations } from '../Store/app';
import { request, transaction } from './request';

export const configurationsApi = {
  /** What the operator sets from afar, also for those who are not signed in. */
  getAppConfigurations: () =>
    request('openGateway', { url: 'system/configurations/', params: { last_update: 1 } }, transaction(configurations)),
};
