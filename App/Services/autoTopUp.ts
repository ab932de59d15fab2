import { type AutoTopUpData, mainOfferWithDates, topUpSchedule } from '../Store/autoTopUp';
import { store } from '../Store/store';
import { anything } from '../Store/tools/schema';
import { payload, request } from './http/request';

const URL = 'auto-topup/api/schedule';

function getEmail() {
  const { legacyUser, webUser } = store.getState().auth.user ?? {};
  return legacyUser ? legacyUser.qlSsoEmail : webUser?.email;
}

export const autoTopUpService = {
  autoTopUpMainDate: () => request('primeClient', { url: 'auto-topup/api/main-offer' }, payload(mainOfferWithDates)),
  autoTopUpData: () => request('primeClient', { url: URL }, payload(topUpSchedule)),
  autoTopUpSchedule({ cardTokenId, topUpAmount, autoTopUpDays, selectedCalendarDate, scheduleId }: AutoTopUpData) {
    const data = {
      scheduleType: 'BY_NO_DAYS',
      rechargeNextDate: selectedCalendarDate,
      scheduleCycle: autoTopUpDays,
      email: getEmail(),
      tokenId: cardTokenId,
      amountEur: topUpAmount,
      paymentMethod: 'CARD',
      channel: 'SCA',
      status: 'ACTIVE',
      ...(scheduleId && { scheduleId }),
    };
    return request('primeClient', { method: 'post', url: URL, data }, payload(topUpSchedule));
  },
  deleteAutoTopUpSchedule: (scheduleId: number | string) =>
    request('primeClient', { method: 'delete', url: `${URL}/${encodeURIComponent(scheduleId)}` }, payload(anything)),
};
