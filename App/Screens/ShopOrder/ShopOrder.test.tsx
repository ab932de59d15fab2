import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import {
  createPendingResponse,
  flushPromises,
  gatewaySuccess,
  httpError,
  mockApi,
  NO_RESPONSE,
  primeSuccess,
  WHILE_VERIFYING,
} from '../../../test/mockApi';
import { mockAppState } from '../../../test/mockAppState';
import { mockNavigator } from '../../../test/mockNavigator';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import { pickPhoto } from '../../Platform/pickers';
import { AuthActions } from '../../Store/auth';
import { CartActions, type Order, SHOP_ORDER_KEY } from '../../Store/cart';
import { CartNoteActions } from '../../Store/cartNotes';
import { DraftActions } from '../../Store/drafts';
import { FlowActions } from '../../Store/flow';
import type { OrderItem } from '../../Store/orderItems';
import { PaymentActions } from '../../Store/payment';
import { PaymentLogActions } from '../../Store/paymentLog';
import { ProfileActions } from '../../Store/profile';
import { selectCartPurchase } from '../../Store/purchase';
import { store } from '../../Store/store';
import { UploadActions } from '../../Store/upload';
import { CollectShippingAddressScreen } from './CollectShippingAddressScreen';
import { OrderConfirmationScreen } from './OrderConfirmationScreen';
import { OrderErrorScreen } from './OrderErrorScreen';
import { OrderSummaryScreen } from './OrderSummaryScreen';
import { getDeliveryRequirements, toBill, toPhoto } from './requiredFields';
import { ShoppingCartScreen } from './ShoppingCartScreen';
import { VettingScreen } from './VettingScreen';

jest.mock('../../Components/Forms/requestPermission', () => ({ requestPermission: async () => true }));
jest.mock('../../Platform/pickers', () => ({ pickPhoto: jest.fn(), pickPdfs: jest.fn() }));

const navigate = jest.fn();
beforeEach(() => {
  navigate.mockReset();
  mockNavigator(navigate);
});
const tap = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

const [RET, MFP, MNP] = ['ResSub', 'PrepaidUser', 'nonQLUser'];
const price = { amount: 9, currency: '€' };
const item = (category: string) => ({ category, salePrice: price, totalPrice: price });
const [PLAN, PHONE, SIM, ROUTER] = ['serviciiDigital', 'telefoane', 'sim', 'produseMifi'].map(item);

interface Buyer {
  role: string;
  items: OrderItem[];
  isNewNumber?: boolean;
  mnpPrepaid?: boolean;
}
function setUpOrder({ role, items, isNewNumber = false, mnpPrepaid }: Buyer) {
  signIn({ webUser: { username: 'ana' } });
  store.dispatch(FlowActions.setAppFlow(role));
  if (mnpPrepaid !== undefined) store.dispatch(FlowActions.setMnpPrepaid(mnpPrepaid));
  store.dispatch(CartNoteActions.noteCart('ana', { for: isNewNumber ? 'new number' : 'own number' }));
  store.dispatch(CartActions.refreshCartSuccess({ orderItems: items }));
}

const WITH_PLAN = [PHONE, PLAN];
test.each<[string, Buyer, stage: string, names: boolean, photo: boolean, bills: boolean]>([
  ['phone with plan, renewal', { role: RET, items: WITH_PLAN }, 'RET', true, false, false],
  ['phone only', { role: MNP, items: [PHONE] }, 'RET', true, false, false],
  ['phone with plan, from prepaid', { role: MFP, items: WITH_PLAN }, 'RET', true, true, false],
  ['phone with plan, contract number from another operator', { role: MNP, items: WITH_PLAN }, 'RET', true, true, true],
  [
    'phone with plan, prepaid number from another operator',
    { role: MNP, items: WITH_PLAN, mnpPrepaid: true },
    'RET',
    true,
    true,
    false,
  ],
  ['phone with plan, new number', { role: MNP, items: WITH_PLAN, isNewNumber: true }, 'shipping', false, true, false],
  ['plan only, renewal', { role: RET, items: [PLAN] }, 'RET', true, false, false],
  ['plan only, number from another operator', { role: MNP, items: [PLAN] }, 'RET', true, true, true],
  ['plan only, new number', { role: RET, items: [PLAN], isNewNumber: true }, 'shipping', false, false, false],
  ['prepaid SIM', { role: MNP, items: [SIM] }, 'shipping', true, false, false],
  ['router with plan', { role: MFP, items: [ROUTER, PLAN] }, 'shipping', true, false, false],
])('asks for the data that the order requires: %s', (_, buyer, stage, hasNames, hasPhoto, hasBills) => {
  renderScreen(
    () => null,
    {},
    () => setUpOrder(buyer),
  );
  const requirements = getDeliveryRequirements(selectCartPurchase(store.getState()), store.getState().flow.appFlow);
  expect(requirements).toMatchObject({ stage, hasNames, hasPhoto, hasBills });
  expect(requirements.fields.includes('invoice3')).toBe(hasBills);
});

test.each([
  ['buletin_elena_marin.jpeg', 'buletin_elena_m...jpeg', 'buletin_elena_m...pdf'],
  ['factura_12', 'factura_12', 'factura_12.pdf'],
  ['v1.2.pdf', 'v1.2.pdf', 'v1.2.pdf'],
])('shortens long file names: %s', (name, photo, bill) => {
  const file = { name, base64: '' };
  expect([toPhoto(file).imageName, toBill(file, 0).fileName]).toEqual([photo, bill]);
});

const ADDRESS = { addressLine: 'Str. Lungă 1', city: 'Dej', county: { code: 'CJ', name: 'Cluj' } };
const ONBOARDING = 'post /oidc/api/user/continueOnboarding';
const UPLOAD_URL = 'get /api/aws/getPresignedUrl?contentType=PNG';

test('sends nothing until the form is complete, and uploads the photo again only if it failed', async () => {
  const calls = mockApi({ [ONBOARDING]: primeSuccess() });
  const getCallNames = () => calls.map(({ call }) => call);
  jest.mocked(pickPhoto).mockResolvedValue({ name: 'ci.png', base64: 'AAAA' });
  renderScreen(CollectShippingAddressScreen, {}, () => {
    setUpOrder({ role: MFP, items: WITH_PLAN });
    store.dispatch(ProfileActions.getUserProfileSuccess({ firstName: 'Elena', lastName: 'Marin' }));
    store.dispatch(ProfileActions.saveShippingAddressInfo({ ...ADDRESS, addressLine: '', firstName: 'Elena' }));
  });
  tap('Încarcă poză buletin');
  await screen.findByText('ci.png');
  tap('Confirmă datele');
  expect(screen.getByText('Introdu numele de familie')).toBeVisible();
  expect(calls).toEqual([]);

  fireEvent.changeText(screen.getByLabelText('Nume'), 'Marin');
  fireEvent.changeText(screen.getByLabelText('Adresa de livrare'), 'Str. Lungă 1');
  tap('Confirmă datele');
  expect(navigate).toHaveBeenCalledWith('OrderSummaryScreen');
  await waitFor(() => expect(store.getState().alert.allowedRoutes).toContain('OrderSummaryScreen'));
  expect(getCallNames()).toEqual([UPLOAD_URL, ONBOARDING]);

  const retryCalls = mockApi({
    [UPLOAD_URL]: primeSuccess('https://documents/1'),
    'put https://documents/1': {},
  });
  tap('Confirmă datele');
  await waitFor(() => expect(retryCalls.map(({ call }) => call)).toContain('put https://documents/1'));
  tap('Confirmă datele');
  await act(async () => {});
  expect(retryCalls.filter(({ call }) => call === UPLOAD_URL)).toHaveLength(1);
});

const VLAD = { firstName: 'Vlad', lastName: 'Neagu' };

test.each([
  ['typed by the user', {}],
  ['from a profile that arrives late', VLAD],
])('sends the buyer’s name with an order for a new number: %s', async (_, lateProfile) => {
  const calls = mockApi({ [ONBOARDING]: primeSuccess() });
  renderScreen(CollectShippingAddressScreen, {}, () => {
    setUpOrder({ role: RET, items: WITH_PLAN, isNewNumber: true });
  });
  tap('Confirmă datele');
  expect(screen.getByText('Introdu prenumele')).toBeVisible();
  const profile = { ...lateProfile, shippingAddress: ADDRESS };
  await act(async () => void store.dispatch(ProfileActions.getUserProfileSuccess(profile)));
  if (lateProfile !== VLAD) {
    fireEvent.changeText(screen.getByLabelText('Prenume'), 'Vlad');
    fireEvent.changeText(screen.getByLabelText('Nume'), 'Neagu');
  }
  expect(screen.queryByText('Introdu prenumele')).toBeNull();
  tap('Confirmă datele');
  const getSentData = () => calls.find(({ call }) => call === ONBOARDING)?.body;
  await waitFor(() => expect(getSentData()).toMatchObject({ flowType: 'ACQ', firstname: 'Vlad', lastname: 'Neagu' }));
  expect(store.getState().profile.shippingAddressInfo).toMatchObject({ contactPerson: 'Vlad Neagu', city: 'Dej' });
});

test.each([
  ['asks buyers who port a number', 'phoneToServiceVetting', true],
  ['doesn’t ask buyers who get a new number', 'vetting', false],
])('%s whether the ported number is prepaid', async (_, stage, hasChoice) => {
  mockApi({});
  renderScreen(VettingScreen, { stage }, () => {
    setUpOrder({ role: MNP, items: [], mnpPrepaid: true });
    const card = { cnp: '2900101120010', idSeries: 'KX', idNumber: '123456' };
    store.dispatch(ProfileActions.savePersonalInfoSuccess({ ...card, ...VLAD, customerAddress: ADDRESS }));
  });
  expect(screen.queryByText('Cartela') !== null).toBe(hasChoice);
  fireEvent.press(screen.getByRole('checkbox'));
  tap('Confirmă datele');
  await waitFor(() => expect(store.getState().personalInformation.loading).toBe(false));
  expect(store.getState().flow.mnpPrepaid).toBe(hasChoice ? null : true); // the earlier choice is kept
});

test('accepts the form for the vetting while documents of a previous form are uploaded', () => {
  mockApi({ [ONBOARDING]: primeSuccess(), [UPLOAD_URL]: NO_RESPONSE });
  renderScreen(VettingScreen, { stage: 'vetting' }, () => {
    setUpOrder({ role: MFP, items: WITH_PLAN });
    store.dispatch(UploadActions.getUploadImageUrlAttempt('AAAA'));
    store.dispatch(ProfileActions.savePersonalInfoAttempt({}, 'RET'));
  });
  expect(screen.getByText('Confirmă datele')).toBeVisible();
});

test('keeps a rejected form when the user leaves and returns, except for the identity card', async () => {
  const calls = mockApi({ [ONBOARDING]: httpError(500, {}) });
  const open = (drafts?: object) =>
    renderScreen(VettingScreen, { stage: 'vetting' }, () => {
      setUpOrder({ role: RET, items: [] });
      if (drafts) store.dispatch(DraftActions.keepDraft('buyer', drafts));
      else store.dispatch(ProfileActions.getUserProfileSuccess({ ...VLAD, customerAddress: ADDRESS }));
    });
  open();
  const CARD = { CNP: '2900101120010', 'Serie CI': 'KX', 'Număr CI': '1234567' };
  for (const [label, text] of Object.entries({ ...CARD, 'Adresă din CI': 'Str. Mică 3' }))
    fireEvent.changeText(screen.getByLabelText(label), text);
  fireEvent.press(screen.getByRole('checkbox'));
  tap('Confirmă datele');
  await waitFor(() => expect(store.getState().personalInformation.serverError).not.toBeNull());
  expect(calls.find(({ call }) => call === ONBOARDING)?.body).toMatchObject({ idNumber: '1234567' });
  screen.unmount();
  const { buyer } = store.getState().drafts;
  open(buyer);
  expect(screen.getByLabelText('Adresă din CI').props.value).toBe('Str. Mică 3');
  expect(JSON.stringify(buyer)).not.toContain(CARD.CNP);
});

const CART = 'get /bl/api/cart';
const IN_CART = { [CART]: primeSuccess({ orderItems: WITH_PLAN }), [ONBOARDING]: primeSuccess() };

test('sends no order before the check for an earlier one ends, nor without accepted terms', async () => {
  const CHECK = 'get /bl/api/hasProcessingOrders';
  const CHECKOUT = 'post /bl/api/cart/checkout';
  const { pending, respond } = createPendingResponse();
  const calls = mockApi({
    ...IN_CART,
    'get payment/cards': NO_RESPONSE,
    [CHECK]: pending,
  });
  const orders = () => calls.filter(({ call }) => call === CHECKOUT).length;
  renderScreen(OrderSummaryScreen, {}, () => {
    setUpOrder({ role: RET, items: WITH_PLAN });
    store.dispatch(PaymentActions.setIsCashOnDelivery(true));
  });
  const toggleTerms = () => fireEvent.press(screen.getByRole('checkbox'));
  toggleTerms();
  await waitFor(() => expect(calls.some(({ call }) => call === CHECK)).toBe(true));
  expect(screen.queryByText('Trimite comanda')).toBeNull();
  await act(() => respond(primeSuccess(true)));
  expect(screen.getByText('Ai deja o comanda in procesare!')).toBeVisible();
  tap('Trimite comanda');
  expect(store.getState().alert.messageLabel).toBe('Ai deja o comanda in procesare!');

  // A failed check doesn't prevent an order.
  await act(async () => void store.dispatch(CartActions.checkProcessingOrdersSuccess(false)));
  await act(async () => void store.dispatch(CartActions.checkProcessingOrdersError('no answer')));
  toggleTerms();
  expect(screen.getByRole('button', { name: 'Trimite comanda' })).toBeDisabled();
  toggleTerms();
  tap('Trimite comanda');
  await waitFor(() => expect(orders()).toBe(1));
});

test.each([
  ['it was sent, and the check fails', 'done', false, undefined, /^Ai deja o comanda/],
  ['it may exist, and the check fails', 'unanswered', 'unknown', undefined, /^Nu știm/],
  ['it may exist, and there is none', 'unanswered', 'unknown', primeSuccess(false), /^Nu știm/],
  [
    'the system has interrupted it, and it exists',
    'unanswered',
    false,
    primeSuccess(true),
    /^Ai deja o comanda .*verifică și contul bancar/,
  ],
] as const)('tells in the cart and the summary what is known about the last order: %s', async (...row) => {
  const [, state, previousCheck, check, text] = row;
  mockApi({
    ...IN_CART,
    [`${CART}/activeOffers`]: primeSuccess([]),
    'get payment/cards': NO_RESPONSE,
    'get /bl/api/hasProcessingOrders': check,
  });
  for (const Screen of [ShoppingCartScreen, OrderSummaryScreen]) {
    const { close } = renderScreen(Screen, {}, () => {
      setUpOrder({ role: RET, items: WITH_PLAN });
      store.dispatch(PaymentLogActions.beginPayment(1, SHOP_ORDER_KEY));
      store.dispatch(PaymentLogActions.notePayment(1, state));
      store.dispatch(CartActions.checkProcessingOrdersSuccess(previousCheck));
    });
    await waitFor(() => expect(store.getState().cart.isCheckingOrders).toBe(false));
    expect(screen.getByText(text)).toBeVisible();
    expect(screen.getAllByText(/^(Ai deja o|Ai trimis o|Nu știm)/)).toHaveLength(1);
    close();
  }
});

test('checks again whether the last order is being processed when the user returns to the cart after an hour', async () => {
  const changeAppState = mockAppState();
  const responses = { ...IN_CART, 'get /bl/api/hasProcessingOrders': primeSuccess(true) };
  mockApi(responses);
  renderScreen(ShoppingCartScreen, {}, () => setUpOrder({ role: RET, items: WITH_PLAN }));
  await screen.findByText(/^Ai deja o comanda/);
  responses['get /bl/api/hasProcessingOrders'] = primeSuccess(false);
  await changeAppState('background');
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 3_600_000);
  await changeAppState('active');
  await waitFor(() => expect(screen.queryByText(/^Ai deja o comanda/)).toBeNull());
});

test('tells that the card has expired since the summary was opened, and sends no order', async () => {
  mockApi({
    ...IN_CART,
    'get /bl/api/hasProcessingOrders': primeSuccess(false),
    'get payment/cards': gatewaySuccess({ cards: [{ token: 'T1', cardExpirationDate: '2999-01-31T23:59:59' }] }),
  });
  renderScreen(OrderSummaryScreen, {}, () => setUpOrder({ role: RET, items: WITH_PLAN }));
  fireEvent.press(await screen.findByRole('checkbox'));
  await waitFor(() => expect(screen.getByRole('button', { name: 'Trimite comanda' })).toBeEnabled());
  jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2999-02-02'));
  tap('Trimite comanda');
  expect(await screen.findByRole('alert', { name: 'Card expirat' })).toBeVisible();
  expect(store.getState().cart.order).toBeNull();
});

test.each([
  ['buyer’s data', ONBOARDING, /^Datele tale de livrare/, 'Verifică datele'],
  ['photo of the identity card', UPLOAD_URL, /^Documentele tale/, 'Trimite comanda'],
])('waits for the %s before an order, and says if it was rejected', async (_, slowCall, message, button) => {
  const { pending, respond } = createPendingResponse();
  mockApi({
    ...IN_CART,
    'get /bl/api/hasProcessingOrders': primeSuccess(false),
    [UPLOAD_URL]: primeSuccess('https://documents/1'),
    'put https://documents/1': {},
    [slowCall]: pending,
  });
  renderScreen(OrderSummaryScreen, {}, () => {
    setUpOrder({ role: RET, items: WITH_PLAN });
    store.dispatch(PaymentActions.setIsCashOnDelivery(true));
    store.dispatch(UploadActions.getUploadImageUrlAttempt('photo'));
    store.dispatch(ProfileActions.savePersonalInfoAttempt({ firstName: 'Elena' }, 'RET'));
  });
  fireEvent.press(screen.getByRole('checkbox'));
  await waitFor(() => expect(store.getState().cart.isCheckingOrders).toBe(false));
  expect(screen.queryByText('Trimite comanda')).toBeNull();
  await act(() => respond({ errorCode: 'refused' }));
  expect(await screen.findByText(message)).toBeVisible();
  fireEvent.press(screen.getByText(button));
  if (button === 'Verifică datele') expect(navigate).toHaveBeenLastCalledWith('CollectShippingAddressScreen');
  else expect(store.getState().cart.isOrdering).toBe(true);
});

test.each([
  ['rejected', httpError(500, {}), 'Plasează o nouă comandă'],
  ['no response, so the order may exist', undefined, 'Înapoi la contul tău'],
])('explains why an order failed: %s', async (_, response, buttonText) => {
  mockApi({ ...IN_CART, 'post /bl/api/cart/checkout': response });
  renderScreen(OrderErrorScreen, {}, () => setUpOrder({ role: RET, items: WITH_PLAN }));
  store.dispatch(CartActions.checkoutAttempt(true));
  expect(await screen.findByText(buttonText, {}, WHILE_VERIFYING)).toBeVisible();
  await act(async () => void store.dispatch(CartActions.refreshCartAttempt()));
  expect(screen.getByText(buttonText)).toBeVisible();
});

const bankPage = { payuResponse: { url3DS: 'https://bank' } };
test.each<[string, object, Order['charge'], string | RegExp | null]>([
  ['pays in cash', {}, undefined, null],
  ['couldn’t enter a card', {}, 'not made', /Comanda nu este încă plătită\./],
  ['returns from the bank’s page, perhaps after a refusal', bankPage, undefined, /nu este încă plătită/],
  ['has left the bank’s page', bankPage, 'pending', /nu a fost confirmată/],
])('doesn’t present an order as paid if the user %s', (_, response, charge, note) => {
  renderScreen(OrderConfirmationScreen, {}, () => {
    store.dispatch(CartActions.checkoutSuccess(response, charge));
  });
  expect(screen.getByText('Comandă plasată cu succes')).toBeVisible();
  if (note) expect(screen.getByText(note)).toBeVisible();
  else expect(screen.queryByText(/plat[aă]/i)).toBeNull();
});

const euro = (amount: number) => ({ amount, currency: '€' });
test.each([
  [9.99, 12.5, '22.49 €'],
  [12.5, 12.5, '25 €'],
  [9, 12.5, '9 € + 12.5 lei', 'lei'],
])('adds a plan of %s and an instalment of %s up to %s a month', (plan, rate, total, currency = '€') => {
  mockApi({ 'get payment/cards': NO_RESPONSE, 'get /bl/api/hasProcessingOrders': NO_RESPONSE });
  renderScreen(OrderSummaryScreen, {}, () =>
    setUpOrder({
      role: RET,
      items: [
        { category: 'telefoane', name: 'Brisa 7', salePrice: euro(300), totalPrice: euro(60) },
        { category: 'serviciiCatamaran', name: 'Activ', salePrice: euro(plan) },
        { category: 'rata', salePrice: { amount: rate, currency } },
      ],
    }),
  );
  expect(screen.getByText(total)).toBeVisible();
});

test.each([
  ['can’t be loaded', httpError(500, {}), 'Încearcă din nou'],
  ['is empty', primeSuccess(), 'Înapoi la shop'],
])('shows no order button if the cart %s', async (_, response, buttonText) => {
  mockApi({ [CART]: response });
  renderScreen(OrderSummaryScreen, {}, () => setUpOrder({ role: RET, items: WITH_PLAN }));
  expect(await screen.findByText(buttonText)).toBeVisible();
  expect(screen.queryByText('Trimite comanda')).toBeNull();
});

test.each([
  ['cart', ShoppingCartScreen],
  ['summary', OrderSummaryScreen],
])('warns in the empty %s about an order that the system has interrupted', async (_, Screen) => {
  mockApi({ [CART]: primeSuccess() });
  renderScreen(Screen, {}, () => {
    store.dispatch(PaymentLogActions.beginPayment(1, SHOP_ORDER_KEY));
    store.dispatch(PaymentLogActions.notePayment(1, 'unanswered'));
    store.dispatch(CartActions.refreshCartAttempt());
  });
  await screen.findByText('Coșul tău este gol!');
  expect(screen.getByText(/Nu știm dacă ultima comandă a fost înregistrată/)).toBeVisible();
});

test('doesn’t call the cart empty before it has loaded', async () => {
  const { pending, respond } = createPendingResponse();
  mockApi({ [CART]: pending, [`${CART}/activeOffers`]: primeSuccess([]) });
  renderScreen(ShoppingCartScreen, {}, () => store.dispatch(CartActions.refreshCartAttempt()));
  await act(flushPromises);
  expect(screen.queryByText('Coșul tău este gol!')).toBeNull();
  await act(() => respond(primeSuccess()));
  expect(screen.getByText('Coșul tău este gol!')).toBeVisible();
});

test.each([
  ['contract instead of a phone alone', [PHONE], WITH_PLAN, ['ShoppingCartScreen']],
  ['plan instead of a phone with a plan', WITH_PLAN, [PLAN], ['ShoppingCartScreen']],
  ['a second phone', [PHONE], [PHONE, PHONE], ['ShoppingCartScreen']],
  ['another phone', [PHONE], [{ ...PHONE, name: 'Nomad One' }], []],
  ['empty', [PHONE], [], []],
])(
  'returns to the cart only if its new contents need different buyer data: %s',
  async (_, items, newItems, screens) => {
    mockApi({ 'get /bl/api/cart': primeSuccess({ orderItems: newItems }) });
    renderScreen(OrderSummaryScreen, {}, () => setUpOrder({ role: MFP, items }));
    await waitFor(() => expect(store.getState().cart).toMatchObject({ requestState: null, orderItems: newItems }));
    expect(navigate.mock.calls.flat()).toEqual(screens);
  },
);

test('returns from the summary to the cart if the contract is for another number', () => {
  mockApi({});
  renderScreen(OrderSummaryScreen, {}, () => {
    setUpOrder({ role: RET, items: WITH_PLAN });
    signIn({ webUser: { username: 'ana', phone_number: '40700100102' } });
    store.dispatch(CartNoteActions.noteCart('ana', { for: 'own number', number: '40700100101' }));
  });
  expect(navigate).toHaveBeenCalledWith('ShoppingCartScreen');
});

test('removes the buyer’s data at logout', () => {
  renderScreen(
    () => null,
    {},
    () => {
      const card = { cnp: '2900101120010', idSeries: 'KX', idNumber: '123456' };
      store.dispatch(ProfileActions.savePersonalInfoSuccess({ ...card, firstName: 'Elena', customerAddress: ADDRESS }));
      store.dispatch(CartActions.checkoutSuccess({ order: { orderNumber: 70101 } }));
    },
  );
  store.dispatch(AuthActions.userLogoutSuccess());
  expect(JSON.stringify(store.getState())).not.toMatch(/2900101120010|Elena|Lungă|70101/);
});
