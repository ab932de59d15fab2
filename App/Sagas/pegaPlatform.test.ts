import { waitFor } from '@testing-library/react-native';
import { mockApi, primeSuccess } from '../../test/mockApi';
import { mockNavigator } from '../../test/mockNavigator';
import { signIn } from '../../test/signIn';
import { createStore } from '../Shell/createStore';
import { PegaPlatformActions } from '../Store/pegaPlatform';
import { beginPurchase } from '../Store/purchase';
import { SubscriptionActions } from '../Store/subscription';

const OFFERS = 'get /api/pega/services';
const total = { name: 'Total 24', salePrice: { amount: 19, currency: '€' }, retailPrice: { amount: 24 } };

const opened: string[] = [];
beforeEach(() => {
  opened.length = 0;
  mockNavigator((name) => opened.push(name));
});

test.each<[string, unknown, unknown]>([
  ['one', { errorCode: null, services: [total] }, [total]],
  ['one without a currency', { errorCode: null, services: [{ ...total, salePrice: { amount: 19 } }] }, [total]],
  [
    'one with an invalid currency, without its price',
    { errorCode: null, services: [{ ...total, salePrice: { amount: 97, currency: 946 } }] },
    [{ name: total.name, retailPrice: total.retailPrice }],
  ],
  ['none', { errorCode: null, services: [] }, []],
  ['a missing error code', { services: [total] }, null],
  ['an error code', { errorCode: 'E1', services: [total] }, null],
])('stores the recommended plans: %s', async (_, payload, expected) => {
  jest.spyOn(console, 'error').mockImplementation();
  const calls = mockApi({ [OFFERS]: { payload } });
  const { dispatch, getState } = createStore();
  dispatch(PegaPlatformActions.getPegaOffersSuccess({ errorCode: null, services: [{ name: 'former' }] }));
  dispatch(PegaPlatformActions.getPegaOffersAttempt());
  await waitFor(() => expect(calls).toHaveLength(1));
  await waitFor(() => expect(getState().pegaPlatform.pegaOffers).toEqual(expected));
});

test('opens the recommended plan as a new purchase', async () => {
  const calls = mockApi({ 'post /oidc/api/user/continueOnboarding': primeSuccess(null) });
  const { dispatch, getState } = createStore();
  // An account without a contract is a new customer, whatever its role.
  const webUser = { phone_number: '0711', user_role: 'PrepaidUser' };
  signIn({ webUser });
  beginPurchase('router');
  dispatch(PegaPlatformActions.getPegaOffersSuccess({ errorCode: null, services: [total, { name: 'other' }] }));
  dispatch(PegaPlatformActions.navigateToSubscriptionScreenFromPegaOffer(total.name));
  await waitFor(() => expect(opened).toEqual(['SubscriptionScreen']));
  expect(getState()).toMatchObject({
    subscription: { subscription: total },
    cart: { isServiceOnly: true, isMifiFlow: false },
    flow: { appFlow: 'MNP' },
  });
  await waitFor(() => expect(calls.map(({ body }) => body)).toContainEqual({ flowType: 'MNP', msisdn: '0711' }));
});

test('doesn’t interrupt a user who is opening the list of plans', async () => {
  const onboardingCall = 'post /oidc/api/user/continueOnboarding';
  const plansCall = 'get /bl/api/catalog/searchServicePlans?q=*&pageSize=100&page=1';
  const plansResponse = primeSuccess({ services: [total] });
  mockApi({ [onboardingCall]: primeSuccess(null), [plansCall]: plansResponse });
  const { dispatch } = createStore();
  dispatch(SubscriptionActions.serviceOnlyEntryPoint());
  dispatch(PegaPlatformActions.preGetPegaOffersAttempt());
  await waitFor(() => expect(opened).toEqual(['SubscriptionListScreen']));
});
