import { waitFor } from '@testing-library/react-native';
import {
  createPendingResponse,
  flushPromises,
  gatewaySuccess,
  httpError,
  mockApi,
  NO_RESPONSE,
} from '../../test/mockApi';
import { signIn } from '../../test/signIn';
import { createAppUser } from '../Customer/appUser';
import { createStore } from '../Shell/createStore';
import { AuthActions } from '../Store/auth';
import { CountriesActions } from '../Store/countries';
import { type ActiveOffer, RoamingActions, type StatusChange } from '../Store/roamingState';
import { TopUpActions } from '../Store/topUp';

const fault = (faultCode: string) => ({ transactionStatus: 2, transactionFault: { faultCode } });
const line = { msisdn: '40700100104', sid: 'S 1', bcd: 5 };
const offer = { offerId: 7, offerName: 'Călătorii', matrixId: 'M7', operation: '1', promoId: 'P', msgId: null };
const active: ActiveOffer = { offerId: 7, instanceId: 'I7', offerName: 'Călătorii', offerType: 'roaming' };
const change: StatusChange = { ...line, operation: 'deactivateRoaming', isRoaming: true };

beforeEach(() => jest.spyOn(console, 'error').mockImplementation());

/**
 * Each row lists its requests in this order: five that load data, then buying an option, switching roaming, and ending
 * an option.
 */
test.each([
  [
    'prepaid',
    [
      'get new_kivo_roaming_tariffs_prep.json',
      'get profile/',
      'get offers/prepaid/current',
      'get offers/eligibility',
      'get offers/prepaid/available',
      ['put offers/prepaid/available/7/', { operation: '1', promoId: 'P', msgId: null }],
      ['put offers/prepaid/available/4/', { operation: '0' }],
      ['put offers/prepaid/available/7/', { operation: '4' }],
    ],
  ],
  [
    'postpaid',
    [
      'get new_kivo_roaming_tariffs_post.json',
      'get offers/postpaid/roaming/S%201',
      'get offers/postpaid/current/40700100104/S%201/',
      'get offers/eligibility/S%201/',
      'get offers/postpaid/available/40700100104/S%201/',
      ['put offers/postpaid/available/40700100104/S%201/M7/', { offerName: 'Călătorii', billCycleDate: 5 }],
      [
        'put offers/postpaid/roaming/40700100104/S%201/',
        { isInternational: true, isRoaming: true, operation: 'deactivateRoaming' },
      ],
      [
        'delete offers/postpaid/current/40700100104/S%201/7/I7/',
        { offerName: 'Călătorii', billCycleDate: 5, offerType: 'roaming' },
      ],
    ],
  ],
  [
    'nonquorvel',
    [
      'get new_kivo_roaming_tariffs_ebu.json',
      'get offers/postpaid/roaming/ebu/S%201',
      'get offers/postpaid/current/40700100104/S%201/',
      'get offers/eligibility/ebu/S%201',
      'get offers/postpaid/ebu/40700100104/',
      ['put offers/postpaid/ebu/40700100104/S%201/7/', undefined],
      [
        'put offers/postpaid/roaming/ebu/',
        { isInternational: true, isRoaming: true, operation: 'deactivateRoaming', phoneNumber: '40700100104' },
      ],
    ],
  ],
])('sends the requests for a %s number', async (customerType, expected) => {
  const calls = mockApi({});
  const { dispatch } = createStore();
  const customer = { ...line, customerType };
  dispatch(CountriesActions.CSRequest(customer));
  dispatch(RoamingActions.getRoamingStatusRequest(customer));
  dispatch(RoamingActions.getActiveOffersListRequest(customer));
  dispatch(RoamingActions.checkEligibilityRequest(customer));
  dispatch(RoamingActions.getElligibleRequest(customer));
  dispatch(RoamingActions.activateRoamingOfferRequest({ ...customer, offer }));
  dispatch(RoamingActions.changeRoamingStatusRequest({ ...change, customerType }));
  dispatch(RoamingActions.deactivateOfferRequest({ ...customer, currentOffers: [active] }));
  await waitFor(() =>
    expect(calls.slice(0, expected.length)).toEqual(
      expected.map((call) => (Array.isArray(call) ? { call: call[0], body: call[1] } : { call, body: undefined })),
    ),
  );
});

const STATUS = 'get offers/eligibility';
test.each([
  ['eligible', gatewaySuccess({}), true],
  ['eligible, by error code', fault('WC03802'), true],
  ['another error', fault('EC00099'), null],
  ['an empty response', '', null],
])('checks whether a number can use roaming: %s', async (_, response, eligibilityStatus) => {
  mockApi({ [STATUS]: response });
  const store = createStore();
  store.dispatch(RoamingActions.checkEligibilityRequest({ customerType: 'hybrid' }));
  await waitFor(() => expect(store.getState().roamingState).toMatchObject({ eligibilityStatus }));
});

const CONFIG = 'get system/configurations/';
const cacheDelay = (value: unknown) => gatewaySuccess({ systemProperties: [{ key: 'roaming_cache_delay', value }] });
test.each([
  ['as configured', cacheDelay('5'), 5000],
  ['whole seconds', cacheDelay('2.5 s'), 2000],
  ['none for an invalid value', cacheDelay('x'), 0],
  ['3 seconds by default', gatewaySuccess({ systemProperties: [] }), 3000],
  ['3 seconds after an error', httpError(500, {}), 3000],
])('waits before reloading a changed status: %s', async (_, config, delay) => {
  jest.useFakeTimers();
  mockApi({
    'put offers/prepaid/available/4/': gatewaySuccess(),
    [CONFIG]: config,
    'get profile/': gatewaySuccess({ isRoaming: false }),
  });
  const store = createStore();
  const state = () => store.getState().roamingState;
  store.dispatch(RoamingActions.changeRoamingStatusRequest({ ...change, customerType: 'prepaid' }));
  await jest.advanceTimersByTimeAsync(Math.max(0, delay - 1));
  if (delay) expect(state()).toMatchObject({ roamingLoading: true, roamingStatus: null });
  await jest.advanceTimersByTimeAsync(1);
  expect(state()).toMatchObject({ roamingLoading: false, roamingStatus: { status: false, roamingData: {} } });
});

test.each([
  ['changed', false],
  ['not changed', true],
])('finds out the status once there is a signal again: %s', async (_, isRoaming) => {
  jest.useFakeTimers();
  const table: Record<string, unknown> = {};
  mockApi(table);
  const store = createStore();
  const state = () => store.getState().roamingState;
  store.dispatch(RoamingActions.getRoamingStatusSuccess({ isRoaming: true }));
  store.dispatch(RoamingActions.changeRoamingStatusRequest({ ...change, customerType: 'prepaid' }));
  await jest.advanceTimersByTimeAsync(8000);
  expect(state()).toMatchObject({ roamingStatus: null, roamingStatusError: true, roamingLoading: false });
  Object.assign(table, { [CONFIG]: cacheDelay('2'), 'get profile/': gatewaySuccess({ isRoaming }) });
  await jest.advanceTimersByTimeAsync(5000);
  expect(state()).toMatchObject({ roamingStatus: { status: isRoaming }, roamingStatusError: false });
});

const BUY = 'put offers/prepaid/available/7/';
const ACTIVE = 'get offers/prepaid/current';
const ELIGIBLE = 'get offers/prepaid/available';
const CREDIT = 'get subscriber/prepaid/balance/credit';
const eligibleOffersResponse = gatewaySuccess({
  eligibleOptionsCategories: [{ category: 'Roaming', eligibleOffersList: [offer] }],
});
const withoutOffers = gatewaySuccess({
  eligibleOptionsCategories: [{ category: 'Roaming', eligibleOffersList: null }],
});
test.each([
  ['offers with their nulls, which are sent back', eligibleOffersResponse, [offer]],
  ['none if the list is null', withoutOffers, []],
  ['unknown without the category', gatewaySuccess({ eligibleOptionsCategories: [] }), null],
])('loads the available options: %s', async (_, response, elligibleOffers) => {
  mockApi({ [ELIGIBLE]: response, [ACTIVE]: gatewaySuccess({ activeOffersList: null }) });
  const store = createStore();
  store.dispatch(RoamingActions.getElligibleRequest({ customerType: 'prepaid' }));
  store.dispatch(RoamingActions.getActiveOffersListRequest({ customerType: 'prepaid' }));
  await waitFor(() =>
    expect(store.getState().roamingState).toMatchObject({
      elligibleOffers,
      eligibleOffersError: elligibleOffers ? null : true,
      activeOffersList: { activeOffersList: [] },
    }),
  );
});

test('keeps the nulls of the status and the active options, which are sent back with a change', async () => {
  const status = { isRoaming: true, productId: null, productSpecName: 'R' };
  const offers = [{ offerId: 7, offerName: 'Călătorii', offerType: null }];
  mockApi({ 'get profile/': gatewaySuccess(status), [ACTIVE]: gatewaySuccess({ activeOffersList: offers }) });
  const store = createStore();
  store.dispatch(RoamingActions.getRoamingStatusRequest({ customerType: 'prepaid' }));
  store.dispatch(RoamingActions.getActiveOffersListRequest({ customerType: 'prepaid' }));
  await waitFor(() => {
    const { roamingStatus, activeOffersList } = store.getState().roamingState;
    expect([roamingStatus?.roamingData, activeOffersList?.activeOffersList]).toEqual([status, offers]);
  });
});

const activeOffersResponse = (...offers: ActiveOffer[]) => gatewaySuccess({ activeOffersList: offers });

function buyOption(response: unknown, activeOffersAfter = activeOffersResponse(), balance = 6) {
  const calls = mockApi({
    [BUY]: response,
    [ACTIVE]: activeOffersAfter,
    [ELIGIBLE]: eligibleOffersResponse,
    [CREDIT]: gatewaySuccess({ balance }),
  });
  const store = createStore();
  store.dispatch(CountriesActions.CSSuccess({ countryList: [], offersList: [{ offerId: 7, offerPrice: '4' }] }));
  store.dispatch(TopUpActions.getBalanceSuccess({ balance }));
  store.dispatch(RoamingActions.getActiveOffersListSuccess({ activeOffersList: [] }));
  store.dispatch(RoamingActions.activateRoamingOfferRequest({ customerType: 'prepaid', offer }));
  return { getCalls: () => calls.map(({ call }) => call), store, state: () => store.getState().roamingState };
}

test.each([
  ['success', gatewaySuccess(), { offerActivationStatus: true, offerActivationError: false, elligibleOffers: [] }],
  [
    'declined',
    fault('EC04103'),
    { activationErrorMessage: 'Aveți o solicitare în așteptare', elligibleOffers: [offer] },
  ],
  ['declined for an unknown reason', fault('EC1'), { offerActivationError: true, activationErrorMessage: null }],
  ['no response', undefined, { activationErrorMessage: expect.stringContaining('verifică') }],
])('buys an option: %s', async (_, response, expected) => {
  const { state } = buyOption(response);
  await waitFor(() => expect(state()).toMatchObject({ ...expected, offerLoadingActivation: false }));
});

test('explains that the credit is too low if the gateway gives no reason', async () => {
  const { state } = buyOption(fault('EC1'), activeOffersResponse(), 3);
  await waitFor(() => expect(state().activationErrorMessage).toMatch('Creditul existent nu e suficient'));
});

test('deducts an option from the credit before the back end does', async () => {
  const { store } = buyOption(gatewaySuccess());
  await waitFor(() => expect(store.getState().topUp.balance).toBe(2));
});

test('finds an option whose response was lost among the active ones', async () => {
  const { state } = buyOption(undefined, activeOffersResponse(active));
  await waitFor(() => expect(state()).toMatchObject({ offerActivationStatus: true, elligibleOffers: [] }));
});

test.each([
  ['success', gatewaySuccess(), true],
  ['no response', undefined, true],
  ['declined', fault('EC04103'), false],
])('reloads credit and active options unless the purchase was declined: %s', async (_, response, expected) => {
  const { getCalls } = buyOption(response);
  await waitFor(() => expect(getCalls()).toContain(ELIGIBLE)); // reloaded in any case
  for (const call of [ACTIVE, CREDIT]) expect(getCalls().includes(call)).toBe(expected);
});

test.each([
  ['a known reason', 'EC04103', 'Aveți o solicitare în așteptare'],
  ['an unknown reason', 'EC1', 'Ne cerem scuze, operațiunea nu s-a putut realiza.'],
])('shows an alert if an option is declined after the sheet was closed: %s', async (_, faultCode, reason) => {
  const { store, state } = buyOption(fault(faultCode));
  store.dispatch(RoamingActions.resetActivationRoamingOffer());
  await waitFor(() => expect(store.getState().alert.messageLabel).toBe(`Călătorii: ${reason}`));
  expect(state().offerActivationStatus).toBeNull();
});

test('loads the status again if a change is declined after the sheet was closed', async () => {
  mockApi({
    'put offers/prepaid/available/4/': fault('EC00004'),
    'get profile/': gatewaySuccess({ isRoaming: true }),
  });
  const store = createStore();
  store.dispatch(RoamingActions.changeRoamingStatusRequest({ ...change, customerType: 'prepaid' }));
  store.dispatch(RoamingActions.resetRoamingStatus());
  await waitFor(() => expect(store.getState().alert.messageLabel).toContain('Serviciul de roaming: '));
  expect(store.getState().roamingState).toMatchObject({
    roamingStatus: { status: true },
    roamingStatusLoading: false,
    roamingStatusError: false,
  });
});

test('ends two options one after the other, and reports the one that can’t be ended', async () => {
  const responses = [createPendingResponse(), createPendingResponse()];
  const [first, second] = ['Întâi', 'Apoi'].map((offerName, i) => ({ ...active, offerId: i + 1, offerName }));
  const customer = { ...line, customerType: 'postpaid' };
  const path = (id: number) => `delete offers/postpaid/current/40700100104/S%201/${id}/I7/`;
  mockApi({
    [path(1)]: responses[0].pending,
    [path(2)]: responses[1].pending,
    'get offers/postpaid/current/40700100104/S%201/': activeOffersResponse(second),
  });
  const store = createStore();
  const state = () => store.getState().roamingState;
  store.dispatch(RoamingActions.getActiveOffersListSuccess({ activeOffersList: [first, second] }));
  for (const offer of [first, second]) {
    store.dispatch(RoamingActions.resetDeactivationOffer());
    store.dispatch(RoamingActions.deactivateOfferRequest({ ...customer, currentOffers: [offer] }));
  }
  await flushPromises();
  responses[0].respond(gatewaySuccess());
  await waitFor(() => expect(state().activeOffersList?.activeOffersList).toEqual([second]));
  expect(state()).toMatchObject({ roamingLoading: true, isOfferDeactivated: null });
  store.dispatch(RoamingActions.resetDeactivationOffer());
  responses[1].respond(fault('EC00004'));
  await waitFor(() => expect(store.getState().alert.messageLabel).toContain('Apoi: '));
  expect(state()).toMatchObject({ roamingLoading: false, isOfferDeactivated: null });
});

test('ends only one of two options of the same kind', async () => {
  const [first, second] = ['I7', 'I8'].map((instanceId) => ({ ...active, instanceId }));
  mockApi({
    [`delete offers/postpaid/current/40700100104/S%201/${active.offerId}/I7/`]: gatewaySuccess(),
    'get offers/postpaid/current/40700100104/S%201/': activeOffersResponse(first, second), // the gateway's old list
  });
  const store = createStore();
  const state = () => store.getState().roamingState;
  store.dispatch(RoamingActions.getActiveOffersListSuccess({ activeOffersList: [first, second] }));
  store.dispatch(RoamingActions.deactivateOfferRequest({ ...line, customerType: 'postpaid', currentOffers: [first] }));
  await waitFor(() => expect(state().isOfferDeactivated).toBe(true));
  await flushPromises();
  expect(state().activeOffersList?.activeOffersList).toEqual([second]);
});

test('allows buying an option again after ending it, although the gateway still lists it', async () => {
  const { store, state } = buyOption(gatewaySuccess(), activeOffersResponse(active));
  await waitFor(() => expect(state()).toMatchObject({ offerActivationStatus: true, elligibleOffers: [] }));
  store.dispatch(RoamingActions.deactivateOfferRequest({ customerType: 'prepaid', currentOffers: [active] }));
  await waitFor(() => expect(state().elligibleOffers).toEqual([offer]));
  await flushPromises(); // until the active options are reloaded
  expect(state().activeOffersList?.activeOffersList).toEqual([]);
  expect(store.getState().topUp.balance).toBe(2); // the price isn't refunded
});

test('shows at once which offers remain if one of several can’t be ended', async () => {
  const [first, second, third] = [1, 2, 3].map((offerId) => ({ offerId }));
  const calls = mockApi({
    'put offers/prepaid/available/1/': gatewaySuccess(),
    'put offers/prepaid/available/2/': fault('EC00004'),
    [ACTIVE]: NO_RESPONSE,
  });
  const store = createStore();
  store.dispatch(RoamingActions.getActiveOffersListSuccess({ activeOffersList: [first, second, third] }));
  const request = { customerType: 'prepaid', currentOffers: [first, second, third] };
  store.dispatch(RoamingActions.deactivateOfferRequest(request));
  await waitFor(() =>
    expect(store.getState().roamingState).toMatchObject({
      isOfferDeactivated: false,
      activeOffersList: { activeOffersList: [second, third] },
    }),
  );
  // The third one isn't tried, and the list is reloaded.
  expect(calls.map(({ call }) => call)).toEqual([
    'put offers/prepaid/available/1/',
    'put offers/prepaid/available/2/',
    ELIGIBLE,
    ACTIVE,
  ]);
});

test('reports offers that weren’t ended because the user selected another line', async () => {
  const { pending, respond } = createPendingResponse();
  const calls = mockApi({ 'put offers/prepaid/available/1/': pending });
  const store = createStore();
  signIn({ legacyRole: { qlSid: '1' } });
  const currentOffers = ['Zi', 'Noapte'].map((offerName, index) => ({ offerId: index + 1, offerName }));
  store.dispatch(RoamingActions.deactivateOfferRequest({ customerType: 'prepaid', currentOffers }));
  await flushPromises();
  signIn({ legacyRole: { qlSid: '2' } });
  respond(gatewaySuccess());
  await waitFor(() => expect(store.getState().alert.messageLabel).toMatch(/^Zi, Noapte: .* nu s-a putut realiza/));
  expect(calls.map(({ call }) => call)).not.toContain('put offers/prepaid/available/2/');
});

test('reads a price list with non-breaking spaces', async () => {
  const file =
    '\uFEFF{ "transactionStatus":\u00A00,\n "transactionSuccess": { "countryList": [{ "countryName": "Noua Zeelandă" }] } }';
  mockApi({ 'get new_kivo_roaming_tariffs_post.json': file });
  const store = createStore();
  store.dispatch(CountriesActions.CSRequest({ customerType: 'Postpaid' }));
  await waitFor(() =>
    expect(store.getState().countries.countryData).toEqual({ countryList: [{ countryName: 'Noua Zeelandă' }] }),
  );
});

test('ignores responses for the previous line', async () => {
  const { pending, respond } = createPendingResponse();
  mockApi({ 'get offers/postpaid/roaming/S1': pending });
  const store = createStore();
  const selectLine = (qlSid: string) => {
    const user = createAppUser({ accessToken: '', refreshToken: '', isSeamless: false, legacyRole: { qlSid } });
    store.dispatch(AuthActions.selectedIdentitySuccess({ user, selected: [], isAssociating: false }));
  };
  selectLine('S1');
  store.dispatch(RoamingActions.getRoamingStatusRequest({ customerType: 'postpaid', sid: 'S1' }));
  selectLine('S1'); // the same line again, as at each startup
  expect(store.getState().roamingState.roamingStatusLoading).toBe(true);
  await flushPromises();
  selectLine('S2');
  await respond(gatewaySuccess({ isRoaming: true }));
  expect(store.getState().roamingState).toMatchObject({ roamingStatus: null, roamingStatusLoading: null });
});
