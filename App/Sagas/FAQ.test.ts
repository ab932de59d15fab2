import { waitFor } from '@testing-library/react-native';
import { httpError, mockApi, primeSuccess } from '../../test/mockApi';
import { signIn } from '../../test/signIn';
import type { LegacyRole } from '../Customer/appUser';
import { hostBridge } from '../Platform/hostBridge';
import { getCurrentTokens } from '../Services/http/sessionManager';
import { createStore } from '../Shell/createStore';
import { FAQActions } from '../Store/FAQ';
import { NavigationActions } from '../Store/navigation';

jest.mock('../Platform/webSession', () => ({ clearWebSession: async () => {} }));

const GENERAL = 'get kivo_faq_v1.json';
const ROAMING = 'get roaming_faq_new.json';
const KIRU = 'get /api/prime-config/kiru';

const questions = (number: number, ...eligibleUsers: string[]) =>
  Array.from({ length: number }, (_, index) => ({ title: `${eligibleUsers} ${index}`, eligibleUsers }));
const file = {
  faqsList: [
    ...questions(25, 'postpaid'),
    ...questions(10, 'prepaid'),
    ...questions(1, 'quoFlex'),
    ...questions(2, 'EBU'),
  ],
};

function signedIn(legacyRole: LegacyRole, route = 'DashboardScreen') {
  const store = createStore();
  signIn({ legacyUser: { qlContactID: '7' }, legacyRole });
  store.dispatch(NavigationActions.setCurrentRoute(route));
  return store;
}

test.each<[string, LegacyRole, number[]]>([
  ['a postpaid customer', { qlCustomerType: 'postpaid' }, [10, 10, 5]],
  ['a prepaid customer', { qlCustomerType: 'prepaid' }, [10]],
  ['a customer on the Flex plan', { qlCustomerType: 'prepaid', isPrimeSubscriber: 'true' }, [1]],
  ['a cable customer', { qlCustomerType: 'prepaid', qlCRMRole: 'FixedContractOwner' }, [10, 10, 5]],
  ['a business customer', { qlCustomerType: 'nonquorvel', qlEBUMigrated: true, subscriberType: 'EBU' }, [2]],
  ['a customer type without questions', { qlCustomerType: 'hybrid' }, []],
])('divides the questions into pages for %s', async (_, role, sizes) => {
  mockApi({ [GENERAL]: file });
  const { dispatch, getState } = signedIn(role);
  dispatch(FAQActions.FAQRequest());
  await waitFor(() => expect(getState().FAQ.loading).toBe(false));
  expect(getState().FAQ.FAQList.map((page) => page.length)).toEqual(sizes);
  expect(getState().FAQ.error).toBe(sizes.length > 0 ? null : 'No Data');
});

test('loads other questions on the roaming screen, and keeps them after an error', async () => {
  const { dispatch, getState } = signedIn({ qlCustomerType: 'prepaid' }, 'RoamingScreen');
  for (const response of [{ faqsList: questions(3, 'prepaid') }, httpError(500, {})]) {
    const calls = mockApi({ [ROAMING]: response });
    dispatch(FAQActions.FAQRequest());
    await waitFor(() => expect(getState().FAQ.loading).toBe(false));
    expect(calls.map(({ call }) => call)).toEqual([ROAMING]);
    expect(getState().FAQ.FAQList[0]).toHaveLength(3);
  }
  expect(getState().FAQ.error).toBe('No Data');
});

test.each([
  ['on', primeSuccess(true), true],
  ['on, with an error code', { errorCode: 'odd', payload: true }, true],
  ['unknown', primeSuccess(), null],
  ['off after an error', httpError(400, {}), false],
])('stores whether the assistant is on: %s', async (_, response, expected) => {
  mockApi({ [KIRU]: response });
  const { dispatch, getState } = signedIn({});
  dispatch(FAQActions.isKiruOnRequest());
  await waitFor(() => expect(getState().FAQ.loading).toBe(false));
  expect(getState().FAQ.isKiruOn).toBe(expected);
});

test('saves new tokens from the assistant, and can end the session only in the app', async () => {
  const calls = mockApi({});
  const { dispatch, getState } = signedIn({ qlCustomerType: 'prepaid' });
  const tokens = { accessToken: 'new', refreshToken: 'newer' };
  dispatch(FAQActions.takeAssistantTokens(tokens));
  await waitFor(() => expect(getCurrentTokens()).toEqual(tokens));
  expect(getState().auth.user).toMatchObject(tokens);
  expect(hostBridge.setUserToken).toHaveBeenCalledWith(JSON.stringify(tokens));

  dispatch(FAQActions.leaveForSignIn());
  await waitFor(() => expect(getState().auth).toMatchObject({ user: null, isLoggedIn: false }));
  expect(getCurrentTokens()).toEqual({ accessToken: '', refreshToken: '' });
  expect(calls).toEqual([]);
  expect(hostBridge.logOut).not.toHaveBeenCalled();
});
