import { createPendingResponse, flushPromises, httpError, mockApi, primeSuccess } from '../../test/mockApi';
import { mockNavigator } from '../../test/mockNavigator';
import { createStore } from '../Shell/createStore';
import { CartActions } from '../Store/cart';
import { ChangeYourNumberActions } from '../Store/changeYourNumber';
import { FlowActions } from '../Store/flow';
import { NavigationActions } from '../Store/navigation';
import { OfferInAdvanceActions } from '../Store/offerInAdvance';
import { PrepaidRegActions } from '../Store/prepaidReg';
import { ProfileActions } from '../Store/profile';
import { SimReplacementActions } from '../Store/simReplacement';
import { VolteActions } from '../Store/volte';

const CART = '/bl/api/cart';
const REGISTRATION = 'post /api/prepaid-registration';
const COMPANY = { companyName: 'Pop', companyAddress: 'Cluj', regCode: '9876544', fileBase64: 'picture' } as const;
const cartSuccess = (name: string) => primeSuccess({ orderItems: [{ category: 'telefoane', name }] });

/** Dispatches an action whose request gets its response when `respond` is called. */
async function startPendingRequest(call: string, payload: unknown, action: { type: string }, otherResponses = {}) {
  const location = { route: 'StartScreen' };
  const routes: string[] = [];
  mockNavigator(
    (name) => routes.push(name),
    () => location.route,
  );
  const { pending, respond } = createPendingResponse();
  mockApi({ ...otherResponses, [call]: pending });
  const store = createStore();
  const openRoute = (route: string) => {
    location.route = route;
    store.dispatch(NavigationActions.setCurrentRoute(route));
  };
  openRoute('StartScreen');
  store.dispatch(action);
  await flushPromises();
  return { store, routes, openRoute, respond: () => respond(payload) };
}

test.each([
  ['a phone is added to the cart', `post ${CART}/item`, cartSuccess('A'), CartActions.addToCartPhoneOnlyAttempt(1)],
  [
    'a company is registered',
    `${REGISTRATION}/company`,
    primeSuccess(null),
    PrepaidRegActions.registerCuiAttempt({ ...COMPANY, documentType: 'CI', idType: 5, personType: 'PJ' }),
  ],
  [
    'a document is recognised',
    `${REGISTRATION}/recognition`,
    primeSuccess({ document: { lastName: 'Pop' }, retriesLeft: 2 }),
    PrepaidRegActions.startOcrAttempt({ idScanBase64: 'front' }),
  ],
])('opens the next screen only if the user has waited: %s', async (_, call, payload, action) => {
  for (const hasLeft of [false, true]) {
    const { routes, openRoute, respond } = await startPendingRequest(call, payload, action, { [`delete ${CART}`]: {} });
    if (hasLeft) openRoute('RoamingScreen');
    await respond();
    expect(routes).toHaveLength(hasLeft ? 0 : 1);
  }
});

test('shows that the number was changed only after another payment’s page has closed', async () => {
  const changeNumber = ChangeYourNumberActions.changeNumberAttempt('722334455', null);
  const { routes, openRoute, respond } = await startPendingRequest(
    'post /ppb/api/cyn/change',
    primeSuccess({ done: true }),
    changeNumber,
  );
  openRoute('RechargeCreditScreen');
  await respond();
  expect(routes).toEqual([]);
  openRoute('DashboardScreen');
  expect(routes).toEqual(['ChangeYourNumberScreen']);
});

test('keeps the new cart when the response for the previous one arrives late', async () => {
  const otherResponses = { [`delete ${CART}`]: {}, [`post ${CART}/item`]: cartSuccess('B') };
  const { store, respond } = await startPendingRequest(
    `get ${CART}`,
    cartSuccess('A'),
    CartActions.refreshCartAttempt(),
    otherResponses,
  );
  store.dispatch(CartActions.addToCartPhoneOnlyAttempt(1));
  await flushPromises();
  await respond();
  expect(store.getState().cart).toMatchObject({ orderItems: [{ name: 'B' }], isRefreshing: false });
});

test('keeps the typed address when the profile arrives late', async () => {
  const address = { addressLine: 'Str. Lungă 1', city: 'Cluj', county: { code: 'CJ', name: 'Cluj' } };
  const profile = primeSuccess({ firstName: 'Ana', shippingAddress: { addressLine: 'Str. Veche 2', city: 'Iași' } });
  const { store, respond } = await startPendingRequest(
    'get /user/api/profile/digital',
    profile,
    ProfileActions.getUserProfileAttempt(),
  );
  store.dispatch(ProfileActions.saveShippingAddressInfo(address));
  await respond();
  expect(store.getState().profile.shippingAddressInfo).toMatchObject(address);
});

const CART_ITEM = `post ${CART}/item`;
const BARRING = '/volte/api/barring/outgoing';
const OUTAGE = httpError(502, '');

test.each<[string, string, { type: string }, object]>([
  ['an addition to the cart', CART_ITEM, CartActions.addToCartPhoneOnlyAttempt(1), { [`delete ${CART}`]: {} }],
  [
    'a change of number',
    'post /ppb/api/cyn/change',
    ChangeYourNumberActions.changeNumberAttempt('722334455', null, 3),
    { 'get subscriber/prepaid/balance/credit': OUTAGE, 'get /ppb/api/cyn/eligibility': OUTAGE },
  ],
  [
    'a change of SIM card',
    'post /ppb/api/sr/changeSim',
    SimReplacementActions.getSimSerialInfoAttempt('8'),
    { 'get /ppb/api/sr/blank/8F': primeSuccess({ value: { imsi: 2 } }) },
  ],
  [
    'credit in advance',
    'post /ppb/api/eia/toggle',
    OfferInAdvanceActions.enableEiaAttempt(),
    { 'get /ppb/api/eia/eligibility': OUTAGE },
  ],
  [
    'call barring',
    `post ${BARRING}`,
    VolteActions.setVolteBarringOutgoingAttempt({ barrings: {} }),
    { [`get ${BARRING}`]: OUTAGE },
  ],
])('shows an outage only to users who are still on the screen: %s', async (_, call, action, otherResponses) => {
  for (const hasLeft of [false, true]) {
    const simInfo = [primeSuccess({ value: { imsi: 1 } })];
    const { routes, openRoute, respond } = await startPendingRequest(call, OUTAGE, action, {
      [`get ${CART}`]: OUTAGE,
      'get /ppb/api/sr/simInfo': () => simInfo.pop() ?? OUTAGE,
      ...otherResponses,
    });
    if (hasLeft) openRoute('RechargeCreditScreen');
    await respond();
    await flushPromises(); // the app checks whether the change was made
    expect(routes.includes('ScaErrorScreen')).toBe(!hasLeft);
  }
});

test('shows an outage on a screen that opens before the response', async () => {
  let route = 'EshopDashboardScreen';
  mockNavigator(
    (name) => (route = name),
    () => route,
  );
  mockApi({ 'get /ppb/api/sr/simInfo': OUTAGE });
  createStore().dispatch(FlowActions.handlePrimeEntryPoints('SimReplacementScreen'));
  expect(route).toBe('SimReplacementScreen');
  await flushPromises();
  expect(route).toBe('ScaErrorScreen');
});
