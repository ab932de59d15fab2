import { waitFor } from '@testing-library/react-native';
import { createPendingResponse, httpError, mockApi, NO_RESPONSE, primeSuccess } from '../../test/mockApi';
import { mockNavigator } from '../../test/mockNavigator';
import { signIn } from '../../test/signIn';
import type { SignInData } from '../Customer/appUser';
import { createStore } from '../Shell/createStore';
import { FlowActions } from '../Store/flow';

const PROFILE = 'get /user/api/profile/digital';
const ONBOARDING = 'post /oidc/api/user/continueOnboarding';
const home = { city: 'Cluj-Napoca', addressLine: 'Str. Fabricii 1', county: { code: 'CJ', name: 'Cluj' } };

const opened: unknown[] = [];
beforeEach(() => {
  opened.length = 0;
  mockNavigator((...route) => opened.push(route));
});

const tokens = { accessToken: 'a', refreshToken: 'r' };
const elena: SignInData = {
  ...tokens,
  isSeamless: false,
  webUser: { contact_id: 'C-1', phone_number: '40700100109' },
  legacyRole: { qlPhoneNumber: '40700100103', qlSsoUserRole: 'PrepaidUser' },
};
function openEntryPoint(userData: SignInData | undefined, screenName = 'EshopDashboardScreen') {
  const store = createStore();
  if (userData) signIn(userData);
  store.dispatch(FlowActions.handlePrimeEntryPoints(screenName));
  return store;
}

test.each<[string, SignInData | undefined, string | null, string]>([
  ['a prepaid customer', elena, 'MFP', '40700100103'],
  ['a business line', { ...elena, legacyRole: { qlSsoUserRole: 'SubUser' } }, 'RET', ''],
  ['an account without a contract', { ...elena, webUser: { phone_number: '0711' } }, 'MNP', '40700100103'],
  ['a line without an account', { ...elena, isSeamless: true, webUser: {} }, 'MFP', '40700100103'],
  [
    'a user without a line',
    { ...tokens, isSeamless: false, webUser: { contact_id: 'C', user_role: 'ResSub', phone_number: '0711' } },
    'RET',
    '0711',
  ],
  ['a signed-out user', undefined, null, ''],
])('opens the shop at once, and stores the journey and number of %s', async (_, user, appFlow, msisdn) => {
  mockApi({ [PROFILE]: NO_RESPONSE });
  const { flow, profile } = openEntryPoint(user).getState();
  expect(flow.appFlow).toBe(appFlow);
  expect(profile.personalInfo.msisdn).toBe(msisdn);
  expect(profile.shippingAddressInfo.contactPhone).toBe(msisdn);
  expect(opened).toEqual([['EshopDashboardScreen']]);
});

test('ignores the names of other screens', () => {
  mockApi({ [PROFILE]: NO_RESPONSE });
  openEntryPoint(elena, 'DashboardScreen');
  openEntryPoint(elena, 'constructor');
  expect(opened).toEqual([]);
});

const elenasData = { firstName: 'Elena', lastName: 'Marin' };
test.each([
  ['vetted', { ...elenasData, cnp: '2900101120010', billingAddress: home }, true],
  ['vetted, with codes that are numbers', { ...elenasData, cnp: 2900101120010, customerAddress: home }, true],
  ['not vetted yet', { ...elenasData, cnp: '', customerAddress: home }, false],
])('stores the profile of a buyer who is %s', async (_, profile, hasVetting) => {
  mockApi({ [PROFILE]: primeSuccess({ ...profile, orbClientCode: 5500101 }) });
  const store = openEntryPoint(elena);
  await waitFor(() => expect(store.getState().profile.personalInfo.firstName).toBe('Elena'));
  expect(store.getState()).toMatchObject({
    flow: { hasVetting },
    profile: {
      isOrbClientMifi: true,
      personalInfo: { cnp: `${profile.cnp}`, customerAddress: home },
      shippingAddressInfo: { contactPerson: 'Elena Marin' },
    },
  });
});

test('opens the list of phones as a new purchase, and keeps the profile that arrives in the meantime', async () => {
  const { pending, respond } = createPendingResponse();
  const calls = mockApi({
    [PROFILE]: primeSuccess({
      cnp: '2900101120010',
      firstName: 'Elena',
      customerAddress: home,
      orbClientCode: '5500101',
    }),
    [ONBOARDING]: pending,
  });
  const store = openEntryPoint(elena, 'EshopFlexPromoList');
  expect(opened).toEqual([['ProductListingScreen', { showFlexPromoPhones: true }]]);
  await waitFor(() => expect(store.getState().flow.hasVetting).toBe(true));
  respond(primeSuccess(null));
  await waitFor(() => expect(store.getState().personalInformation.loading).toBe(false));
  expect(calls.find(({ call }) => call === ONBOARDING)?.body).toEqual({ flowType: 'MFP', msisdn: '40700100103' });
  expect(store.getState()).toMatchObject({
    flow: { isVettingACQ: false, ableToBuyAfterVetting: false },
    cart: { isServiceOnly: false, isSimOnly: false, isMifiFlow: false },
    profile: { isOrbClientMifi: true, personalInfo: { customerAddress: home } },
  });

  store.dispatch(FlowActions.phoneToServiceEntryPoint(false));
  expect(opened.at(-1)).toEqual(['ProductListingScreen', { showFlexPromoPhones: undefined }]);
});

test('keeps the known data if the profile can’t be loaded', async () => {
  const calls = mockApi({ [PROFILE]: httpError(500, {}) });
  const store = openEntryPoint(elena);
  await waitFor(() => expect(calls).toHaveLength(1));
  expect(store.getState()).toMatchObject({ flow: { hasVetting: false }, profile: { personalInfo: { cnp: '' } } });
});
