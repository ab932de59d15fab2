import { waitFor } from '@testing-library/react-native';
import { mockNavigator } from '../../../test/mockNavigator';
import { signIn } from '../../../test/signIn';
import type { LegacyRole } from '../../Customer/appUser';
import { crashService } from '../../Platform/crashService';
import { hostBridge } from '../../Platform/hostBridge';
import { createStore } from '../../Shell/createStore';
import { DashboardActions, type Profile } from '../../Store/dashboard';
import { openGame } from './game';

const onOpen = jest.fn();
type Encrypt = (text: string, callback: (error: string, result?: string) => void) => void;
const encrypt: Encrypt = (text, callback) => setTimeout(() => callback('', `<${text}>`), text.length);

function startGame(legacyRole: LegacyRole, profile: Profile, encryptString = encrypt) {
  jest.mocked(hostBridge.encryptString).mockImplementation(encryptString as never);
  onOpen.mockReset();
  mockNavigator(onOpen);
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
  ['a non-customer', { qlCustomerType: 'nonquorvel' }, { UID: '<40700100107>', urole: 'nonQLUser' }],
])('sends the game the headers of %s', async (_, role, headers) => {
  startGame(role, profile);
  await waitFor(() => expect(onOpen).toHaveBeenCalled());
  expect(onOpen.mock.calls).toEqual([
    ['DashboardWebviewGamificationScreen', expect.objectContaining({ gamificationHeaders: headers })],
  ]);
});

test.each<[string, Profile, Encrypt]>([
  ['a value is missing', { ...profile, activationDate: undefined }, encrypt],
  ['the host can’t encrypt a value', profile, (text, callback) => callback('?', text === '13' ? undefined : text)],
])('shows and reports an error instead of the game if %s', async (_, userProfile, encryptString) => {
  jest.spyOn(console, 'error').mockImplementation();
  jest.mocked(crashService.recordError).mockClear();
  const store = startGame({ qlCustomerType: 'postpaid' }, userProfile, encryptString);
  await waitFor(() => expect(store.getState().alert.type).toBe('danger'));
  expect(onOpen).not.toHaveBeenCalled();
  expect(crashService.recordError).toHaveBeenCalledTimes(1);
});
