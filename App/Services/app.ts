import { configurations } from '../Store/app';
import { request, transaction } from './http/request';

export const configurationsApi = {
  /** Settings that the operator can change at any time. They are also available to signed-out users. */
  getAppConfigurations: () =>
    request('openGateway', { url: 'system/configurations/', params: { last_update: 1 } }, transaction(configurations)),
};
