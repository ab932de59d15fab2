import { flexPlan } from '../Store/quoFlex';
import { payload, request } from './request';

export const quoFlexService = {
  getQuoFlexStatusData: () => request('DXL_SCA_BASE', { url: 'open/api/schedule' }, payload(flexPlan)),
};
