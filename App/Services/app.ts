import type { SystemProperty } from '../Store/app';
import { type Check, list, number, optional, record } from '../Store/check';
import { request } from './providers';

const answer = record({
  transactionStatus: number,
  transactionSuccess: optional(record({ systemProperties: list(record({}) as Check<SystemProperty>) })),
});

export const configurationsApi = {
  /** What the operator sets from afar, also for those who are not signed in. */
  getAppConfigurations: () =>
    request('openGateway', { url: 'system/configurations/', params: { last_update: 1 } }, answer),
};
