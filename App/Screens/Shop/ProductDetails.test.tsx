import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { httpError, mockApi, NO_RESPONSE, primeSuccess } from '../../../test/mockApi';
import { mockNavigator } from '../../../test/mockNavigator';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import { CartActions } from '../../Store/cart';
import type { Product } from '../../Store/catalog';
import { FlowActions } from '../../Store/flow';
import { ProductDetailsActions, type ServicePlan } from '../../Store/productDetails';
import { beginPurchase } from '../../Store/purchase';
import { store } from '../../Store/store';
import { ProductDetailsScreen } from './ProductDetailsScreen';

const navigate = jest.fn();
beforeEach(() => {
  navigate.mockReset();
  mockNavigator(navigate, () => 'ProductDetailsScreen');
});

const euro = (amount: number) => ({ amount, currency: '€' });
const phone = (active = true): Product => ({
  name: 'Astra 5',
  defaultSku: { id: 1, active, salePrice: euro(400), retailPrice: { amount: 400 } },
});
const plan = (id: number, upfrontValue: number, rate?: object): ServicePlan => ({
  name: `Plan ${id}`,
  defaultSku: { id, name: `Plan ${id}`, upfrontValue, salePrice: euro(id) },
  additionalSkus: rate ? [{ id: id * 10, name: 'Rata lunară', ...rate }] : [],
});
const PLANS = [plan(15, 300, { upfrontValue: 60, salePrice: euro(10) }), plan(20, 200)];

const receiveProduct = (product: Product, plans: ServicePlan[]) =>
  store.dispatch(ProductDetailsActions.getProductSuccess(product, [], plans));
const openProduct = (role: string, plans = PLANS, prepare: () => void = () => {}, product = phone()) =>
  renderScreen(ProductDetailsScreen, {}, () => {
    store.dispatch(FlowActions.setAppFlow(role));
    prepare();
    receiveProduct(product, plans);
  });
const tap = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

const passVetting = () => store.dispatch(FlowActions.setAbleToBuyAfterVetting(true));
const withNewNumber = () => {
  store.dispatch(FlowActions.setHasVetting({ cnp: true }));
  beginPurchase('phone', true);
  store.dispatch(ProductDetailsActions.applyResetFilters());
};
const byInstalments = () => store.dispatch(CartActions.setWithInstallmentsFlow(true));
const onFlex = () => {
  signIn({ isSeamless: true, legacyRole: { isPrimeSubscriber: 'true' } });
};
const [RET, MFP, MNP] = ['ResSub', 'PrepaidUser', 'nonQLUser'];
const bundle = { phoneSkuId: 1, serviceSkuId: 15 };
const getSentItems = (calls: ReturnType<typeof mockApi>) => calls.find(({ call }) => call.startsWith('post /bl'))?.body;

test.each<[string, Parameters<typeof openProduct>, label: string, sent: object]>([
  ['renewal', [RET], 'Reinnoiesc abonamentul', { ...bundle, flowType: 'RET' }],
  [
    'renewal by instalments',
    [RET, PLANS, byInstalments],
    'Reinnoiesc abonamentul',
    { ...bundle, installmentSkuId: 150, flowType: 'RET' },
  ],
  [
    'plan without instalments',
    [RET, [PLANS[1]], byInstalments],
    'Reinnoiesc abonamentul',
    { phoneSkuId: 1, serviceSkuId: 20, flowType: 'RET' },
  ],
  [
    'instalments without an advance',
    [RET, [plan(15, 300, { upfrontValue: 0, salePrice: euro(10) })], byInstalments],
    'Reinnoiesc abonamentul',
    { ...bundle, flowType: 'RET' },
  ],
  ['ported number after the vetting', [MNP, PLANS, passVetting], 'Ma portez in retea', { ...bundle, flowType: 'MNP' }],
  ['new number', [MFP, PLANS, withNewNumber], 'Adaugă în coș', { ...bundle, flowType: 'ACQ' }],
  ['no plans', [RET, []], 'Adaugă în coș', { skuId: 1 }],
  ['Flex subscriber', [MFP, PLANS, onFlex], 'Adaugă în coș', { skuId: 1 }],
])('adds the right products to the cart: %s', async (_, customer, label, expectedBody) => {
  const calls = mockApi({ 'delete /bl/api/cart': {} });
  openProduct(...customer);
  tap(label);
  await waitFor(() => expect(getSentItems(calls)).toEqual(expectedBody));
});

test.each([
  ['before a prepaid number gets a contract', 'Schimb cartela pe abonament', 'phoneToServiceVetting'],
  ['before a new number', 'Cumpără cu număr nou', 'vetting'],
])('requires a vetting %s', (_, label, stage) => {
  mockApi({});
  openProduct(MFP);
  tap(label);
  expect(navigate).toHaveBeenCalledWith('VettingScreen', { stage });
});

test('offers no way to buy a phone that is sold out', () => {
  openProduct(MFP, PLANS, undefined, phone(false));
  expect(screen.getByRole('button', { name: 'stoc epuizat' })).toBeDisabled();
  expect(screen.queryByRole('switch', { name: 'Cu abonament' })).toBeNull();
  expect(screen.queryByRole('button', { name: 'Cumpără cu număr nou' })).toBeNull();
});

test('keeps the selected plan when another colour changes the prices', () => {
  mockApi({});
  openProduct(RET);
  const changeUpfront = (upfront: number) =>
    act(() => void receiveProduct(phone(), [plan(15, 300), plan(20, upfront)]));
  fireEvent.press(screen.getByRole('radio', { name: /Plan 20/ }));
  expect(screen.getByText('200 €')).toBeVisible();
  changeUpfront(250);
  expect(screen.getByText('250 €')).toBeVisible();

  fireEvent.press(screen.getByRole('switch', { name: 'Cu abonament' }));
  changeUpfront(260);
  expect(screen.getByText('Preț la liber, fără contract')).toBeVisible();
  act(() => void receiveProduct(phone(), [plan(30, 100)])); // other plans, for example after a vetting
  expect(screen.getByText('100 €')).toBeVisible();
});

const ONBOARDING = 'post /oidc/api/user/continueOnboarding';

test('loads the plans for the user’s own number only after digital sales knows the type of contract', async () => {
  mockApi({ [ONBOARDING]: httpError(500, {}) });
  openProduct(MFP, PLANS, withNewNumber);
  tap('Schimb cartela pe abonament');
  expect(store.getState()).toMatchObject({
    flow: { isVettingACQ: false, ableToBuyAfterVetting: true },
    productDetails: { isRequestingNewContractNumber: false },
  });
  const retry = await screen.findByRole('button', { name: 'Încearcă din nou' });
  const calls = mockApi({ [ONBOARDING]: primeSuccess(), 'get /bl': NO_RESPONSE });
  fireEvent.press(retry);
  await waitFor(() => expect(calls.map(({ call }) => call)).toContainEqual(expect.stringMatching(/catalog\/search/)));
  expect(calls[0].body).toMatchObject({ flowType: 'MFP' });
});

test.each([
  ['asks whether the ported number is prepaid', null, true],
  ['doesn’t ask again whether the ported number is prepaid', true, false],
])('%s after the user has viewed offers for a new number', async (_, isPrepaid, isVettingRequired) => {
  const calls = mockApi({ 'delete /bl/api/cart': {}, [ONBOARDING]: NO_RESPONSE });
  openProduct(MNP, PLANS, () => {
    withNewNumber();
    store.dispatch(FlowActions.setMnpPrepaid(isPrepaid));
  });
  tap('Ma portez in retea');
  act(() => void receiveProduct(phone(), PLANS));
  tap('Ma portez in retea');
  if (isVettingRequired) expect(navigate).toHaveBeenCalledWith('VettingScreen', { stage: 'phoneToServiceVetting' });
  else await waitFor(() => expect(getSentItems(calls)).toEqual({ ...bundle, flowType: 'MNP' }));
});

test('offers to retry if the plans can’t be loaded', async () => {
  const calls = mockApi({ 'get /bl': httpError(500, {}) });
  openProduct(MFP);
  act(() => void store.dispatch(ProductDetailsActions.getProductAttempt()));
  fireEvent.press(await screen.findByRole('button', { name: 'Încearcă din nou' }));
  await waitFor(() => expect(calls).toHaveLength(2));
});

test('searches for a storage size by its key, even if the size is a number', async () => {
  const search = 'get /bl/api/catalog/search?q=*&phoneStorage=256GB';
  const calls = mockApi({ [search]: NO_RESPONSE });
  const values = [128, 256].map((value) => ({ value, valueKey: `${value}GB`, quantity: 1 }));
  openProduct(MFP);
  act(() => void store.dispatch(ProductDetailsActions.mergeSearchFacets([{ fieldName: 'phoneStorage', values }])));
  fireEvent.press(screen.getByRole('radio', { name: '256GB' }));
  await waitFor(() => expect(calls).toEqual([{ call: search }]));
});
