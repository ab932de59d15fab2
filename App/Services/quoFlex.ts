import { type Checked, optional, record, text } from '../Store/check';
import { request } from './providers';

/** A Flex subscriber: the plan is paid for by card each month. */
export const isQuoFlexUserCheck = (role?: { isPrimeSubscriber?: string }) => role?.isPrimeSubscriber === 'true';

const status = record({ errorCode: text, payload: optional(record({ id: text })) });
/** `gracePeriod` is set while an expired plan waits for its payment. */
export type FlexStatus = Checked<typeof status> & { payload?: { gracePeriod?: unknown } };

export const quoFlexService = {
  async getQuoFlexStatusData(): Promise<FlexStatus> {
    const { data } = await request('DXL_SCA_BASE', { url: 'open/api/schedule' }, status);
    if (data.errorCode !== 'no_error') throw data;
    return data;
  },
};
