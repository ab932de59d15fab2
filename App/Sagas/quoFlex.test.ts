import { waitFor } from '@testing-library/react-native';
import { createPendingResponse, flushPromises, mockApi, NO_RESPONSE, primeSuccess } from '../../test/mockApi';
import { createStore } from '../Shell/createStore';
import { AppActions } from '../Store/app';
import { getPaymentStatus } from '../Store/paymentLog';
import { flexSwitchKey, QuoFlexActions } from '../Store/quoFlex';

const { setFlexProps } = QuoFlexActions;

const county = { code: 'BS3', name: 'Sector 3' };
const delivery = { firstName: 'Vlad', lastName: 'Neagu', addressLine: 'Str. Lungă 1', city: 'București', county };

test('keeps what the user has typed when the profile arrives late', async () => {
  const profile = { firstName: 'Ana', shippingAddress: { city: 'Cluj-Napoca' }, primeOrder: true };
  const { pending, respond } = createPendingResponse();
  mockApi({ 'get /user/api/profile/digital': pending });
  const store = createStore();
  store.dispatch(QuoFlexActions.getFlexProfileAttempt());
  await flushPromises();
  store.dispatch(setFlexProps('shippingAddress', delivery));
  store.dispatch(setFlexProps('email', 'vlad@example.ro'));
  respond(primeSuccess(profile));
  await waitFor(() => expect(store.getState().quoFlex.loading).toBe(false));
  const { personData, shippingAddress, primeOrder } = store.getState().quoFlex;
  expect(personData).toMatchObject({ firstName: 'Ana', lastName: '', email: 'vlad@example.ro' });
  expect([shippingAddress, primeOrder]).toEqual([delivery, true]);

  mockApi({ 'get /user/api/profile/digital': primeSuccess(profile) });
  store.dispatch(QuoFlexActions.getFlexProfileAttempt());
  await waitFor(() => expect(store.getState().quoFlex.shippingAddress?.city).toBe('Cluj-Napoca'));
});

test('hides a plan that has ended, although the back end still returns it', async () => {
  const calls = mockApi({
    'delete open/api/schedule': primeSuccess({}),
    'get open/api/schedule': primeSuccess({ id: 'F-1' }),
  });
  const store = createStore();
  store.dispatch(QuoFlexActions.getQuoFlexStatusDataSuccess({ payload: { id: 'F-1' } }));
  store.dispatch(QuoFlexActions.deleteQuoFlexOfferAttempt());
  await waitFor(() => expect(calls.at(-1)?.call).toBe('get open/api/schedule'));
  await waitFor(() => expect(store.getState().quoFlex.quoFlexStatusData).toBeNull());
});

test.each([
  ['no plan', null, null],
  ['a plan without monthly payments', { offerId: 30007 }, { offerId: 30007 }],
])(
  'shows the plan as unknown if ending it gets no response, until the status can be loaded: %s',
  async (_, payload, plan) => {
    const table: Record<string, unknown> = {};
    mockApi(table);
    jest.useFakeTimers();
    const store = createStore();
    store.dispatch(QuoFlexActions.getQuoFlexStatusDataSuccess({ payload: { id: 'F-1' } }));
    store.dispatch(QuoFlexActions.deleteQuoFlexOfferAttempt());
    const unknownState = {
      modalContent: 'stopOfferError',
      isOutcomeUnknown: true,
      quoFlexStatusData: null,
      hasPlanFailed: true,
    };
    await jest.advanceTimersByTimeAsync(15_000);
    expect(store.getState().quoFlex).toMatchObject(unknownState);
    table['get open/api/schedule'] = primeSuccess(payload);
    const endedState = { modalContent: 'stopOfferSuccess', quoFlexStatusData: plan, hasPlanFailed: false };
    await jest.advanceTimersByTimeAsync(30_000);
    expect(store.getState().quoFlex).toMatchObject(endedState);
  },
);

test.each([
  [
    'a switch',
    QuoFlexActions.switchQuoFlexOfferAttempt(),
    'post /bl/api/cart/primeSwitch',
    'Flex 12: Ne cerem scuze, operațiunea nu s-a putut realiza.',
  ],
  [
    'the end of a plan',
    QuoFlexActions.deleteQuoFlexOfferAttempt(),
    'delete open/api/schedule',
    'Flex 9: Ne cerem scuze, operațiunea nu s-a putut realiza.',
  ],
])(
  'uncovers the plans when a link closes the sheet, and then reports a refusal: %s',
  async (_, attempt, call, text) => {
    const { pending, respond } = createPendingResponse();
    const calls = mockApi({ [call]: pending });
    const store = createStore();
    store.dispatch(
      QuoFlexActions.getQuoFlexStatusDataSuccess({ payload: { id: 'F-1', offerId: 9, offerName: 'Flex 9' } }),
    );
    store.dispatch(setFlexProps('selectedFlexOffer', { name: 'Flex 12' }));
    store.dispatch(attempt);
    await waitFor(() => expect(calls).toHaveLength(1));
    store.dispatch(QuoFlexActions.showQuoFlexModal(false));
    expect(store.getState().quoFlex.loading).toBe(false);
    respond({ errorCode: 'payment' });
    await waitFor(() => expect(store.getState().alert.messageLabel).toBe(text));
    expect(store.getState().quoFlex).toMatchObject({ isModalVisible: false, loading: false });
  },
);

test('counts a plan as activated until the subscriber switches to another one', async () => {
  const SWITCH = 'post /bl/api/cart/primeSwitch';
  const calls = mockApi({
    [SWITCH]: primeSuccess({}),
    'get open/api/schedule': primeSuccess({ id: 'F-1', offerId: 7 }),
  });
  const store = createStore();
  const [flex7, flex12] = ['7', '12'].map((id) => ({ externalId: id, name: `Flex ${id}`, defaultSku: { id } }));
  const getSwitchStatus = (offer: typeof flex7) => getPaymentStatus(store.getState().paymentLog, flexSwitchKey(offer));
  for (const [offer, previous] of [[flex12], [flex7, flex12], [flex12, flex7]]) {
    store.dispatch(setFlexProps('selectedFlexOffer', offer));
    store.dispatch(QuoFlexActions.switchQuoFlexOfferAttempt());
    await waitFor(() => expect(store.getState().quoFlex.quoFlexStatusData?.offerId).toBe(offer.externalId));
    expect([getSwitchStatus(offer), previous && getSwitchStatus(previous)]).toEqual(['done', undefined]);
  }
  expect(calls.filter(({ call }) => call === SWITCH)).toHaveLength(3);
});

test('switches to another plan while the previous switch is running', async () => {
  const calls = mockApi({ 'post /bl/api/cart/primeSwitch': NO_RESPONSE });
  const store = createStore();
  for (const id of ['12', '9']) {
    store.dispatch(setFlexProps('selectedFlexOffer', { externalId: id, name: `Flex ${id}`, defaultSku: { id } }));
    store.dispatch(QuoFlexActions.switchQuoFlexOfferAttempt());
    store.dispatch(QuoFlexActions.showQuoFlexModal(false));
  }
  await waitFor(() => expect(calls).toHaveLength(2));
});

test('confirms a switch without a response, minutes after another switch', async () => {
  const [flex12, flex9] = ['12', '9'].map((id) => ({ externalId: id, name: `Flex ${id}`, defaultSku: { id } }));
  const store = createStore();
  const switchPlan = (offer: typeof flex9, response: unknown, offerId: number) => {
    mockApi({
      'post /bl/api/cart/primeSwitch': response,
      'get open/api/schedule': primeSuccess({ id: 'F-1', offerId }),
    });
    store.dispatch(setFlexProps('selectedFlexOffer', offer));
    store.dispatch(QuoFlexActions.switchQuoFlexOfferAttempt());
    return waitFor(() => expect(store.getState().quoFlex.modalContent).toBe('switchOfferSuccess'));
  };
  store.dispatch(QuoFlexActions.getQuoFlexStatusDataSuccess({ payload: { id: 'F-1', offerId: 7 } }));
  await switchPlan(flex12, primeSuccess({}), 7); // the back end still returns the previous plan
  expect(store.getState().quoFlex.quoFlexStatusData?.offerId).toBe('12');
  store.dispatch(QuoFlexActions.setModalContent('switchOffer'));
  await switchPlan(flex9, undefined, 9);
});

test('stores current prices when the response to a request from hours ago arrives', async () => {
  jest.useFakeTimers();
  const toResponse = (amount: number) => primeSuccess({ services: [{ name: 'A', salePrice: { amount } }] });
  const { pending, respond } = createPendingResponse();
  const responses: Record<string, unknown> = { 'get /bl/api/catalog/searchQuorvelOpen': pending };
  mockApi(responses);
  const store = createStore();
  store.dispatch(QuoFlexActions.getFlexOffersAttempt());
  await jest.advanceTimersByTimeAsync(0);
  jest.setSystemTime(Date.now() + 60 * 60_000);
  responses['get /bl/api/catalog/searchQuorvelOpen'] = toResponse(7);
  await respond(toResponse(5));
  expect(store.getState().quoFlex.flexOffers).toMatchObject([{ salePrice: { amount: 7 } }]);
});

test('loads the plans when the phone has a signal again', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const responses: Record<string, unknown> = {};
  mockApi(responses);
  const store = createStore();
  store.dispatch(QuoFlexActions.getFlexOffersAttempt());
  await waitFor(() => expect(store.getState().quoFlex.serverError).toBeTruthy());
  responses['get /bl/api/catalog/searchQuorvelOpen'] = primeSuccess({ services: [{ name: 'A' }] });
  store.dispatch(AppActions.changeNetworkStatus(true));
  await waitFor(() =>
    expect(store.getState().quoFlex).toMatchObject({ flexOffers: [{ name: 'A' }], serverError: null }),
  );
});
