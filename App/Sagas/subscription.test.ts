import { waitFor } from '@testing-library/react-native';
import { createPendingResponse, httpError, mockApi, primeSuccess } from '../../test/mockApi';
import { mockNavigator } from '../../test/mockNavigator';
import { createStore } from '../Shell/createStore';
import { FlowActions } from '../Store/flow';
import { PegaPlatformActions } from '../Store/pegaPlatform';
import { ProfileActions } from '../Store/profile';
import { beginPurchase } from '../Store/purchase';
import { SimOnlyActions } from '../Store/simOnly';
import { SubscriptionActions } from '../Store/subscription';

const ONBOARDING = 'post /oidc/api/user/continueOnboarding';
const PLANS = 'get /bl/api/catalog/searchServicePlans?q=*&pageSize=100&page=1';
const PLAN = 'get /bl/api/catalog/searchServicePlans?q=*&phoneName=';
const SIMS = 'get /bl/api/catalog/searchSims?q=*';
const FAILED = 'Ne cerem scuze, operațiunea nu s-a putut realiza.';

let route = 'EshopDashboardScreen';
const opened: string[] = [];
beforeEach(() => {
  route = 'EshopDashboardScreen';
  opened.length = 0;
  mockNavigator(
    (name) => {
      opened.push(name);
      route = name;
    },
    () => route,
  );
});

function buyer(role = 'ResSub') {
  const store = createStore();
  store.dispatch(ProfileActions.saveMsisdn('0711'));
  store.dispatch(FlowActions.setAppFlow(role));
  beginPurchase('router'); // the user has looked at the router before
  return store;
}

test.each<[string, string, Record<string, unknown>, string[], string]>([
  ['renewal', 'RET', { [PLANS]: primeSuccess({ services: [{ name: 'A' }] }) }, ['SubscriptionListScreen'], ''],
  ['no plans for a renewal', 'RET', { [PLANS]: primeSuccess({ services: [] }) }, ['SubscriptionSwitchFlowScreen'], ''],
  ['no response', 'RET', {}, ['SubscriptionSwitchFlowScreen'], ''],
  ['the buyer’s data is rejected', 'RET', { [ONBOARDING]: httpError(500, {}) }, [], FAILED],
])('opens the plans: %s', async (_, flowType, table, screens, message) => {
  const calls = mockApi({ [ONBOARDING]: primeSuccess(null), ...table });
  const { dispatch, getState } = buyer();
  dispatch(SubscriptionActions.serviceOnlyEntryPoint());
  await waitFor(() => expect(getState().subscription).toMatchObject({ loading: false, isOpening: false }));
  expect(calls[0]).toEqual({ call: ONBOARDING, body: { flowType, msisdn: '0711' } });
  expect(opened).toEqual(screens);
  expect(getState().alert.messageLabel).toBe(message);
  expect(getState().cart).toMatchObject({ isServiceOnly: true, isMifiFlow: false });
});

test('shows only plans with a new number to users who can’t renew', async () => {
  const calls = mockApi({ [ONBOARDING]: primeSuccess(null), [PLANS]: primeSuccess({ services: [{ name: 'A' }] }) });
  const { dispatch, getState } = buyer();
  dispatch(
    SubscriptionActions.continueOnBoardingServiceOnlyAndGetSubscriptions(getState().profile.personalInfo, 'refreshACQ'),
  );
  await waitFor(() => expect(opened).toEqual(['SubscriptionListScreen']));
  expect(calls[0].body).toEqual({ flowType: 'ACQ', msisdn: '0711' });
  expect(getState().flow.subscriptionNotEligibleForRET).toBe(true);
});

test('encodes the plan’s name in the URL, and doesn’t navigate if the user has moved on', async () => {
  mockApi({ [`${PLAN}Net%20%26%20TV`]: primeSuccess({ services: [] }) });
  const { dispatch, getState } = buyer();
  dispatch(SubscriptionActions.getSubscriptionAttempt('Net & TV'));
  route = 'DashboardScreen';
  await waitFor(() => expect(getState().subscription.isOpening).toBe(false));
  expect(getState().subscription.subscription).toBeNull();
  expect(opened).toEqual([]);
});

test.each([
  ['a plan from the list', SubscriptionActions.getSubscriptionAttempt('Max'), `${PLAN}Max`],
  [
    'the list of plans with a new number',
    SubscriptionActions.continueOnBoardingServiceOnlyAndGetSubscriptions({}, 'refreshACQ'),
    PLANS,
  ],
])('keeps the recommended plan that the user has opened when %s arrives late', async (_, action, call) => {
  const [max, total] = [99, 19].map((amount) => ({ name: `${amount}`, salePrice: { amount, currency: '€' } }));
  const { pending, respond } = createPendingResponse();
  const calls = mockApi({ [ONBOARDING]: primeSuccess(null), [call]: pending });
  const { dispatch, getState } = buyer();
  dispatch(action);
  await waitFor(() => expect(calls.at(-1)?.call).toBe(call));
  route = 'DashboardScreen';
  dispatch(PegaPlatformActions.getPegaOffersSuccess({ errorCode: null, services: [total] }));
  dispatch(PegaPlatformActions.navigateToSubscriptionScreenFromPegaOffer('19'));
  await waitFor(() => expect(route).toBe('SubscriptionScreen'));
  await respond(primeSuccess({ services: [max] }));
  expect(getState()).toMatchObject({
    subscription: { subscription: total, isOpening: false, loading: false },
    flow: { subscriptionNotEligibleForRET: false },
  });
  expect(opened).toEqual(['SubscriptionScreen']);
});

test.each<[string, Record<string, unknown>, string[], string]>([
  ['two', { [SIMS]: primeSuccess({ sims: [{ name: 'A' }, { name: 'B' }] }) }, ['SimListScreen'], ''],
  ['none', { [SIMS]: primeSuccess({ sims: [] }) }, [], FAILED],
])('opens the SIM cards: %s', async (_, table, screens, message) => {
  mockApi({ [ONBOARDING]: primeSuccess(null), ...table });
  const { dispatch, getState } = buyer('PrepaidUser');
  dispatch(SimOnlyActions.simOnlyEntryPoint());
  await waitFor(() => expect(getState().simOnly).toMatchObject({ loading: false, isOpening: false }));
  expect(opened).toEqual(screens);
  expect(getState().alert.messageLabel).toBe(message);
  expect(getState().cart).toMatchObject({ isSimOnly: true, isMifiFlow: false });
});
