import type { SystemProperty } from '../Store/app';
import { type Check, list, record } from '../Store/check';
import { request, transaction } from './request';

export const configurationsApi = {
  /** What the operator sets from afar, also for those who are not signed in. */
  getAppConfigurations: () =>
    request(
      'openGateway',
      { url: 'system/configurations/', params: { last_update: 1 } },
      transaction(record({ systemProperties: list(record({}) as Check<SystemProperty>) })),
    ),
};
