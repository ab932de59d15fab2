import { waitFor } from '@testing-library/react-native';
import { signIn } from '../../../tools/signIn';
import type { LegacyRole } from '../../Customer/appUser';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { hostBridge } from '../../Platform/hostBridge';
import { createStore } from '../../Shell/createStore';
import { DashboardActions, type Profile } from '../../Store/dashboard';
import { openGame } from './game';

jest.mock('../../Theme/device', () => ({ ...jest.requireActual('../../Theme/device'), IS_IOS_DEVICE: false }));

const opened = jest.fn();
type Failing = (text: string, failure: (error: string) => void, success: (result: string) => void) => void;
const encrypts: Failing = (text, _, success) => setTimeout(() => success(`<${text}>`), text.length);

function play(legacyRole: LegacyRole, profile: Profile, encryptString: Failing) {
  jest.mocked(hostBridge.encryptString).mockImplementation(encryptString as never);
  opened.mockReset();
  rootNavigationService.setTopLevelNavigator({
    dispatch: ({ payload }: { payload: { params: { gamificationHeaders: object } } }) =>
      opened(payload.params.gamificationHeaders),
  } as never);
  const store = createStore();
  signIn({
    legacyUser: { qlContactID: '7' },
    webUser: { phone_number: '40700100107', user_role: 'nonQLUser' },
    legacyRole: { qlSid: 'S1', qlPhoneNumber: '40700100104', qlSsoUserRole: 'ResCorp', ...legacyRole },
  });
  store.dispatch(DashboardActions.saveDetails({ profile }));
  openGame();
  return store;
}

const profile = { activationDate: '2019-03-11', subscriberEffectiveDate: '2021-09-01', billCycleDate: 13, isVMB: true };
const line = { SUBSCRIBERID: '<S1>', UID: '<40700100104>', urole: 'ResCorp', isVMB: 'true' };

test.each([
  [
    'a postpaid customer',
    { qlCustomerType: 'postpaid' },
    {
      ...line,
      ...{ ACTIVATIONDATE: '<2019-03-11>', SUBSCRIBEREFFECTIVEDATE: '<2021-09-01>', BILLCYCLEDATE: '<13>' },
    },
  ],
  ['a prepaid customer', { qlCustomerType: 'prepaid' }, { ...line, isTOBE: 'false' }],
  ['somebody who is none', { qlCustomerType: 'nonquorvel' }, { UID: '<40700100107>', urole: 'nonQLUser' }],
])('by what the game knows %s', async (_, role, headers) => {
  play(role, profile, encrypts);
  await waitFor(() => expect(opened).toHaveBeenCalled());
  expect(opened.mock.calls).toEqual([[headers]]);
});

test.each<[string, Profile, Failing]>([
  ['a value is missing', { ...profile, activationDate: undefined }, encrypts],
  ['the host can’t encrypt one', profile, (text, failure, success) => (text === '13' ? failure('?') : success(text))],
])('the game stays closed when %s, and the customer is told', async (_, known, encryptString) => {
  const store = play({ qlCustomerType: 'postpaid' }, known, encryptString);
  await waitFor(() => expect(store.getState().alert.type).toBe('danger'));
  expect(opened).not.toHaveBeenCalled();
});
