import { waitFor } from '@testing-library/react-native';
import { createPendingResponse, flushPromises, mockApi, NO_RESPONSE, primeSuccess } from '../../test/mockApi';
import { mockNavigator } from '../../test/mockNavigator';
import { signIn } from '../../test/signIn';
import { createStore } from '../Shell/createStore';
import { CartActions } from '../Store/cart';
import { CartNoteActions } from '../Store/cartNotes';
import { FlowActions } from '../Store/flow';
import { ProductDetailsActions } from '../Store/productDetails';
import { type BuyerForm, type FlowType, ProfileActions } from '../Store/profile';

const ONBOARDING = 'post /oidc/api/user/continueOnboarding';
const county = { code: 'CJ', name: 'Cluj' };
const typedAddress = { addressLine: 'Str. Nouă 2', county, city: 'Turda' };
const form: BuyerForm = {
  ...typedAddress,
  customerAddress: typedAddress,
  firstName: 'Vlad',
  lastName: 'Neagu',
  cnp: '1900101120010',
  idSeries: 'KX',
  idNumber: '123456',
  mnpPrepaid: null,
};
const name = { firstname: 'Vlad', lastname: 'Neagu' };
const card = { cnp: '1900101120010', idSeries: 'KX', idNumber: '123456' };
const typedBody = { addressLine: 'Str. Nouă 2', county: { code: 'CJ' }, city: 'Turda', country: 'RO' };
const knownBody = { addressLine: 'Str. Veche 1', county: { code: 'CJ' }, city: 'Cluj', country: 'RO' };
const vettingBody = { ...name, ...card, vetting: true, customerAddress: typedBody, birthplace: typedBody };
const deliveryBody = { ...name, shippingAddress: typedBody, customerAddress: knownBody, birthplace: knownBody };
const bills = { invoice1: '30', invoice2: '31', invoice3: '29' };

/** Returns the store of a new customer whose address is already known. */
function createNewCustomerStore() {
  const store = createStore();
  store.dispatch(FlowActions.setAppFlow('nonQLUser'));
  store.dispatch(ProfileActions.saveMsisdn('0711000222'));
  store.dispatch(
    ProfileActions.getUserProfileSuccess({ billingAddress: { addressLine: 'Str. Veche 1', county, city: 'Cluj' } }),
  );
  return store;
}

test.each<[string, FlowType, BuyerForm, boolean, object]>([
  ['the start of a purchase', 'refresh', form, false, { flowType: 'MNP' }],
  ['the user’s own number, with bills', 'refresh', { ...form, ...bills }, false, { flowType: 'MNP', ...bills }],
  ['a new number', 'refreshACQ', { mnpPrepaid: true }, false, { flowType: 'ACQ', mnpPrepaid: true }],
  ['vetting for a new number', 'vetting', form, false, { flowType: 'ACQ', ...vettingBody }],
  ['vetting for the user’s own number', 'phoneToServiceVetting', form, false, { flowType: 'MNP', ...vettingBody }],
  [
    'vetting with a passport',
    'serviceOnlyVetting',
    { ...form, cnp: '', mnpPrepaid: false },
    true,
    { ...name, vetting: true, customerAddress: typedBody, birthplace: typedBody, flowType: 'ACQ', mnpPrepaid: false },
  ],
  ['delivery', 'RET', { ...form, ...bills }, false, { flowType: 'MNP', ...deliveryBody, ...bills }],
  [
    'delivery, with only two of three bills',
    'RET',
    { ...form, ...bills, invoice3: '' },
    false,
    { flowType: 'MNP', ...deliveryBody },
  ],
  [
    'delivery with a new number',
    'shipping',
    { ...form, ...bills, mnpPrepaid: true },
    true,
    { flowType: 'ACQ', ...deliveryBody },
  ],
])('sends the buyer’s data: %s', async (_, stage, formData, isNewNumber, body) => {
  const calls = mockApi({});
  const store = createNewCustomerStore();
  signIn({ webUser: { username: 'vlad' } });
  store.dispatch(CartActions.refreshCartSuccess({ orderItems: [{ category: 'serviciiDigital' }] }));
  store.dispatch(CartNoteActions.noteCart('vlad', { for: isNewNumber ? 'new number' : 'own number' }));
  store.dispatch(ProfileActions.savePersonalInfoAttempt(formData, stage));
  await waitFor(() => expect(calls).toHaveLength(1));
  expect(calls[0].body).toEqual({ msisdn: '0711000222', ...body });
});

const phone = { name: 'Astra 5' };
const createSelectedFacet = (fieldName: string, value: string) => ({
  fieldName,
  active: true,
  values: [{ value, valueKey: encodeURIComponent(value), active: true }],
});

const opened: string[] = [];
let route = '';
beforeEach(() => {
  opened.length = 0;
  route = 'VettingScreen';
  mockNavigator(
    (name) => opened.push(name),
    () => route,
  );
});

/** Returns the store of a user who looks at a green phone, or buys only a plan, and whose vetting will succeed. */
function createBuyerStore(isServiceOnly: boolean) {
  mockApi({
    [ONBOARDING]: primeSuccess(),
    'get /bl/api/catalog/search?q=*&phoneName=Astra%205&phoneColor=Verde': {
      errorCode: 'no_error',
      payload: { products: [phone] },
    },
  });
  const store = createNewCustomerStore();
  store.dispatch(CartActions.setIsServiceOnlyFlow(isServiceOnly));
  store.dispatch(
    ProductDetailsActions.mergeSearchFacets([
      createSelectedFacet('phoneName', phone.name),
      createSelectedFacet('phoneColor', 'Verde'),
    ]),
  );
  store.dispatch(ProductDetailsActions.getProductSuccess(phone, store.getState().productDetails.searchFacets, []));
  return store;
}

test.each([
  ['to the phone', 'ProductDetailsScreen', false, ['ProductDetailsScreen'], true],
  ['to the cart, with only a plan', 'ShoppingCartScreen', true, [], null],
  ['to the dashboard', 'DashboardScreen', false, [], null],
  ['to the same form for their own number', 'VettingScreen again', false, [], null],
])(
  'stays on the screen if the user has gone %s before the response',
  async (_, nextRoute, isServiceOnly, expectedScreens, isVettingACQ) => {
    const store = createBuyerStore(isServiceOnly);
    store.dispatch(ProfileActions.savePersonalInfoAttempt(form, 'vetting'));
    route = nextRoute;
    await waitFor(() => expect(store.getState().flow.hasVetting).toBe(true));
    expect(opened).toEqual(expectedScreens);
    expect(store.getState().flow.isVettingACQ).toBe(isVettingACQ);
  },
);

test.each<[string, FlowType, boolean, object, string | undefined]>([
  [
    'for a new number',
    'vetting',
    false,
    { productDetails: { isRequestingNewContractNumber: true }, flow: { hasVetting: true } },
    'Vezi oferta personalizata mai jos',
  ],
  [
    'for the user’s own number',
    'phoneToServiceVetting',
    false,
    { productDetails: { isRequestingNewContractNumber: false }, flow: { ableToBuyAfterVetting: true } },
    'Vezi oferta personalizata mai jos',
  ],
  ['for a plan only', 'serviceOnlyVetting', true, { flow: { hasVetting: true } }, undefined],
])('continues after a successful vetting %s', async (_, stage, isServiceOnly, expected, message) => {
  const store = createBuyerStore(isServiceOnly);
  store.dispatch(ProfileActions.savePersonalInfoAttempt(form, stage));
  await waitFor(() => expect(store.getState()).toMatchObject(expected));
  await waitFor(() => expect(store.getState().productDetails.loading).toBe(false));
  expect(store.getState().profile.personalInfo).toMatchObject({ cnp: form.cnp, customerAddress: typedAddress });
  expect(store.getState().alert.messageLabel).toBe(message ?? '');
  expect(opened).toEqual([isServiceOnly ? 'CollectShippingAddressScreen' : 'ProductDetailsScreen']);
});

test('only shows an alert if the form is rejected', async () => {
  mockApi({ [ONBOARDING]: { errorCode: 'vetting_failed' } });
  const store = createNewCustomerStore();
  store.dispatch(ProfileActions.savePersonalInfoAttempt(form, 'vetting'));
  await waitFor(() =>
    expect(store.getState().personalInformation.serverError).toMatchObject({ code: 'vetting_failed' }),
  );
  expect(store.getState()).toMatchObject({
    flow: { hasVetting: false },
    profile: { personalInfo: { cnp: '' } },
    alert: { type: 'danger', allowedRoutes: expect.arrayContaining(['VettingScreen', 'OrderSummaryScreen']) },
  });
});

test('keeps what the user has confirmed while the profile was loading', async () => {
  const PROFILE = 'get /user/api/profile/digital';
  const olderProfile = {
    firstName: 'V.',
    lastName: 'N.',
    billingAddress: { ...typedAddress, addressLine: 'Str. Veche 1' },
  };
  const { pending, respond } = createPendingResponse();
  mockApi({ [ONBOARDING]: primeSuccess(), [PROFILE]: pending });
  const store = createNewCustomerStore();
  store.dispatch(ProfileActions.getUserProfileAttempt());
  store.dispatch(ProfileActions.savePersonalInfoAttempt(form, 'serviceOnlyVetting'));
  await waitFor(() => expect(store.getState().flow.hasVetting).toBe(true));
  store.dispatch(ProfileActions.setIsOrbClientMifi(true));
  respond(primeSuccess({ ...olderProfile, shippingAddress: typedAddress }));
  await waitFor(() => expect(store.getState().profile.shippingAddressInfo.city).toBe('Turda'));
  expect(store.getState()).toMatchObject({
    flow: { hasVetting: true },
    profile: {
      isOrbClientMifi: true,
      personalInfo: { ...card, firstName: 'Vlad', customerAddress: typedAddress },
      shippingAddressInfo: { contactPerson: 'Vlad Neagu' },
    },
  });

  // A profile that is requested later is newer.
  mockApi({ [PROFILE]: primeSuccess(olderProfile) });
  store.dispatch(ProfileActions.getUserProfileAttempt());
  await waitFor(() => expect(store.getState().flow.hasVetting).toBe(false));
  expect(store.getState().profile).toMatchObject({ isOrbClientMifi: false, personalInfo: { firstName: 'V.' } });
});

test.each([
  ['is still being sent', NO_RESPONSE],
  ['was rejected', { errorCode: 'refused' }],
])('keeps a delivery address that %s when the shop is opened again', async (_, response) => {
  const shippingAddress = { ...typedAddress, addressLine: 'Str. Veche 1' };
  mockApi({
    [ONBOARDING]: response,
    'get /user/api/profile/digital': primeSuccess({ cnp: card.cnp, shippingAddress }),
  });
  const store = createNewCustomerStore();
  store.dispatch(ProfileActions.saveShippingAddressInfo({ ...typedAddress, firstName: 'Vlad', lastName: 'Neagu' }));
  store.dispatch(ProfileActions.savePersonalInfoAttempt(form, 'RET'));
  await flushPromises();
  store.dispatch(ProfileActions.getUserProfileAttempt());
  await waitFor(() => expect(store.getState().profile.personalInfo.cnp).toBe(card.cnp));
  expect(store.getState().profile.shippingAddressInfo.addressLine).toBe('Str. Nouă 2');
});
