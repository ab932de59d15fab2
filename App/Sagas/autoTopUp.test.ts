import { waitFor } from '@testing-library/react-native';
import { mockApi, primeSuccess } from '../../test/mockApi';
import { createStore } from '../Shell/createStore';
import { TopUpActions } from '../Store/topUp';

const schedule = { scheduleId: 'S1', amountEur: 10, scheduleCycle: 28, rechargeNextDate: '2026-12-31' };
const successResponse = primeSuccess(schedule);
const errorResponse = { errorCode: 'no_card' };
const data = { cardTokenId: 'T1', topUpAmount: 10, autoTopUpDays: 28, selectedCalendarDate: 1798848000000 };

test.each([
  ['a new schedule', null, successResponse, 'autoTopUpSuccess', 'S1'],
  ['a changed schedule', 'S1', successResponse, 'autoTopUpEdit', 'S1'],
  ['a new schedule is rejected', null, errorResponse, 'autoTopUpFailure', null],
  ['a changed schedule is rejected', 'S1', errorResponse, 'autoTopUpEdit', 'S1'],
])('saves automatic top-ups once: %s', async (_, savedScheduleId, response, modalContent, scheduleId) => {
  const calls = mockApi({ 'post auto-topup/api/schedule': response });
  const store = createStore();
  store.dispatch(TopUpActions.setTopUpProps('scheduleId', savedScheduleId));
  store.dispatch(TopUpActions.autoTopUpScheduleAttempt({ ...data, scheduleId: savedScheduleId }));
  store.dispatch(TopUpActions.autoTopUpScheduleAttempt({ ...data, scheduleId: savedScheduleId }));
  await waitFor(() => expect(store.getState().topUp).toMatchObject({ modalContent, scheduleId }));
  const scheduleRequests = calls.filter(({ call }) => call.startsWith('post auto-topup'));
  expect(scheduleRequests).toHaveLength(1);
  expect(scheduleRequests[0].body).toMatchObject({ tokenId: 'T1', rechargeNextDate: 1798848000000, status: 'ACTIVE' });
  expect('scheduleId' in (scheduleRequests[0].body as object)).toBe(savedScheduleId !== null);
});
