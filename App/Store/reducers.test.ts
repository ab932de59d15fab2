import { createAppUser, type LegacyRole } from '../Customer/appUser';
import { AuthActions } from './auth';
import { type RootState, reducers, refuseSharedTypes } from './reducers';

const createUser = (legacyRole: LegacyRole) =>
  createAppUser({ accessToken: 'a', refreshToken: 'r', isSeamless: false, legacyRole });
const mobile = { qlPhoneNumber: '40700100104', qlSid: 'S0104' };
const cable = { qlPhoneNumber: '40700100101', qlSid: '7100201', qlEntityID: 'ORB-7100201' };
const otherIds = { qlSid: '7100202', qlEntityID: 'ORB-7100202' };

test.each([
  ['the same line', mobile, { ...mobile, qlCustomerType: 'postpaid' }, true],
  ['the same line with more details', { ...cable, qlEntityID: undefined }, cable, true],
  ['another line', mobile, { qlPhoneNumber: '40700100114', qlSid: 'S0114' }, false],
  ['another cable line with the same phone number', cable, { ...cable, ...otherIds }, false],
])('resets the line’s data only if the line changes: %s', (_, previousRole, nextRole, isKept) => {
  const initial = reducers(undefined, { type: '' });
  const billing = { ...initial.billing, currentBillSuccess: { zeroBill: true as const } };
  const quoFlex = { ...initial.quoFlex, quoFlexScheduleId: 'F-1', orderId: 'O-1', loading: true };
  const cart = { ...initial.cart, voucherCode: 'VARA', order: { state: 'placed' as const, checkoutSummary: {} } };
  const auth = { ...initial.auth, user: createUser(previousRole) };
  const state = { ...initial, auth, billing, cart, quoFlex } as RootState;

  const user = createUser(nextRole);
  for (const action of [
    AuthActions.selectedIdentitySuccess({ user, selected: [], isAssociating: false }),
    AuthActions.loginSuccess({ userData: user }, { id: '' }, true),
  ]) {
    const nextState = reducers(state as never, action);
    expect(nextState.billing).toEqual(isKept ? billing : initial.billing);
    const resetQuoFlex = { ...quoFlex, quoFlexScheduleId: null, loading: false };
    expect(nextState.quoFlex).toEqual(isKept ? quoFlex : resetQuoFlex);
    expect(nextState.cart).toEqual(isKept ? cart : { ...cart, voucherCode: null });
    expect(nextState.auth.user).toEqual(user);
  }
});

test('rejects two slices that handle the same action type', () => {
  const slices = { topUp: { types: ['A', 'B'] }, quoFlex: { types: ['C', 'B'] } };
  expect(() => refuseSharedTypes(slices)).toThrow('B is handled by topUp and by quoFlex');
});
