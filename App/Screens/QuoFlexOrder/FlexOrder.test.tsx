import { act, fireEvent, renderHook, screen, waitFor } from '@testing-library/react-native';
import { createPendingResponse, gatewaySuccess, mockApi, primeSuccess } from '../../../test/mockApi';
import { mockNavigator } from '../../../test/mockNavigator';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import type { FormField } from '../../Components/Forms/getFieldError';
import { useAddressForm } from '../../Components/Forms/useAddressForm';
import { CartNoteActions } from '../../Store/cartNotes';
import { DraftActions } from '../../Store/drafts';
import { PaymentActions } from '../../Store/payment';
import { QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { QuoFlexCartScreen } from './QuoFlexCartScreen';
import { QuoFlexCollectDataScreen } from './QuoFlexCollectDataScreen';
import { QuoFlexDeliveryScreen } from './QuoFlexDeliveryScreen';
import { QuoFlexPortInDataScreen } from './QuoFlexPortInDataScreen';
import { QuoFlexSummaryScreen } from './QuoFlexSummaryScreen';
import { FLEX_FORM, validateForm, validateInput } from './validation';

const navigate = jest.fn();
beforeEach(() => {
  navigate.mockReset();
  mockNavigator(navigate, () => 'QuoFlexSummaryScreen');
});

const createBuyerSignIn = (email: string) => () => {
  const webUser = { username: 'vlad', phone_number: '40700100107', email };
  signIn({ webUser });
  store.dispatch(CartNoteActions.noteCart('vlad', { for: 'Flex' }));
  store.dispatch(QuoFlexActions.setFlexProps('flowType', 'ACQ_PRIME'));
};
const tap = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

test('keeps the address that the user is typing when the profile arrives', () => {
  renderScreen(QuoFlexDeliveryScreen, {}, createBuyerSignIn('vlad@example.ro'));
  const getFieldText = (label: string) => screen.getByLabelText(label).props.value;
  expect(getFieldText('Număr de contact')).toBe('0700100107');
  fireEvent.changeText(screen.getByLabelText('Adresă de livrare'), 'Str. Lungă 12');
  const shippingAddress = { city: 'Cluj-Napoca', addressLine: 'Str. Mică 1', county: { code: 'CJ', name: 'Cluj' } };
  act(() => void store.dispatch(QuoFlexActions.getFlexProfileSuccess({ firstName: 'Vlad', shippingAddress })));
  expect([getFieldText('Prenume'), getFieldText('Adresă de livrare')]).toEqual(['Vlad', 'Str. Lungă 12']);
  expect(screen.getByLabelText('Județ, Alege județ')).toBeVisible();
});

test('keeps what the user has typed when they return from the cart', () => {
  renderScreen(QuoFlexDeliveryScreen, {}, createBuyerSignIn('vlad@example.ro'));
  fireEvent.changeText(screen.getByLabelText('Adresă de livrare'), 'Str. Lungă 12');
  screen.unmount();
  const { flexDelivery } = store.getState().drafts;
  renderScreen(QuoFlexDeliveryScreen, {}, () => {
    createBuyerSignIn('vlad@example.ro')();
    store.dispatch(DraftActions.keepDraft('flexDelivery', flexDelivery));
  });
  expect(screen.getByLabelText('Adresă de livrare').props.value).toBe('Str. Lungă 12');
});

test('fills in the city for a sector of Bucharest, and requires one for another county', () => {
  const initial = { county: { code: '', name: '' }, city: '', addressLine: '' };
  const { result } = renderHook(() => useAddressForm(initial, ['county', 'city'], FLEX_FORM));
  const chooseCounty = (code: string) => act(() => result.current.changeCounty({ code, name: code }));
  chooseCounty('BS3');
  expect(result.current).toMatchObject({ values: { city: 'București' }, hasErrors: false });
  chooseCounty('CJ');
  expect(result.current).toMatchObject({ values: { city: '' }, errors: { city: 'city.field.empty' } });
  act(() => result.current.change('city', 'Dej'));
  chooseCounty('CJ');
  expect(result.current).toMatchObject({ values: { city: 'Dej' }, hasErrors: false });
});

test.each<[FormField, string, typingError: string | null, submitError?: string | null]>([
  ['firstName', '', 'firstName.field.empty'],
  ['email', '', 'email.field.empty', 'email.field.invalidEmail'],
  ['email', 'ana@posta.ro', null],
  ['shippingMsisdn', '070010010', 'shippingMsisdn.field.invalidLength'],
  ['shippingMsisdn', '3612345678', null], // foreign
  ['cnp', '180010122114', 'cnp.field.invalidLength'],
  ['cnp', '1800101221145', 'cnp.field.invalid'],
  ['cnp', '1800101221144', null],
  ['idSeries', 'K', 'idSeries.field.invalidLength'],
  ['idNumber', '12345', 'idNumber.field.invalidLength'],
  ['idNumber', '1234567', null], // electronic identity card
])('validates %s "%s"', (field, value, typingError, submitError = typingError) => {
  expect([validateInput(field, value), validateForm({ [field]: value }, [field])[field]]).toEqual([
    typingError,
    submitError,
  ]);
});

const CHECKOUT = 'post /bl/api/cart/checkout';
const cards = gatewaySuccess({ cards: [{ token: 'T1', tokenId: 'ID1' }] });

const orderItems = [{ name: 'Flex 9', salePrice: { amount: 9 } }];

async function placeOrder(email: string, response: unknown, hasAcceptedTerms = true) {
  mockApi({
    'get payment/cards': cards,
    'get /bl/api/cart': primeSuccess({ orderItems }),
    [CHECKOUT]: response,
  });
  renderScreen(QuoFlexSummaryScreen, {}, createBuyerSignIn(email));
  await screen.findByText('Plăteste cu un nou card');
  if (hasAcceptedTerms) fireEvent.press(screen.getByRole('checkbox'));
  tap('Activează Quorvel Flex');
}

test.each([
  ['already active', { errorCode: 'prime_already_set' }, 'Quorvel Flex este deja activ pe acest număr.'],
  ['no funds', { errorCode: 'payment', warningCode: 'insufficient_funds' }, 'Fonduri insuficiente!'],
  ['rejected for an unknown reason', { errorCode: 'unknown' }, /plata nu a fost efectuată/],
  ['no response', undefined, 'Nu am primit confirmarea', 'Înapoi la contul tău', 'DashboardScreen'],
])('explains why an order failed, and returns to the plans unless it may exist: %s', async (...row) => {
  const [, response, text, buttonText = 'Încearcă din nou', route = 'QuoFlexListScreen'] = row;
  await placeOrder('vlad@example.ro', response);
  expect(await screen.findByText(text)).toBeVisible();
  tap(buttonText);
  expect(navigate).toHaveBeenCalledWith(route);
  expect(store.getState().quoFlex.isModalVisible).toBe(false);
});

test('closes the sheet for a change of plan, which would also load the order’s bank page', () => {
  renderScreen(QuoFlexSummaryScreen, {}, () => {
    createBuyerSignIn('vlad@example.ro')();
    store.dispatch(QuoFlexActions.switchQuoFlexOfferSuccess({ url3DS: 'https://bank' }));
  });
  expect(store.getState().quoFlex.isModalVisible).toBe(false);
});

test('charges no card that isn’t shown yet', async () => {
  const { pending, respond } = createPendingResponse();
  mockApi({
    'get payment/cards': pending,
    'get /bl/api/cart': primeSuccess({ orderItems }),
  });
  renderScreen(QuoFlexSummaryScreen, {}, () => {
    createBuyerSignIn('vlad@example.ro')();
    store.dispatch(PaymentActions.updateSelectedPaymentMethod({ token: 'T0', tokenId: 'ID0' }));
  });
  await screen.findByText('Flex 9');
  fireEvent.press(screen.getByRole('checkbox'));
  const getButton = () => screen.getByRole('button', { name: 'Activează Quorvel Flex' });
  expect(getButton()).toBeDisabled();
  respond(cards);
  await waitFor(() => expect(getButton()).toBeEnabled());
});

test('tells next to the button that the card has expired, and that an email address is missing', async () => {
  mockApi({
    'get payment/cards': gatewaySuccess({ cards: [{ token: 'T1', cardExpirationDate: '2020-01-31T23:59:59' }] }),
    'get /bl/api/cart': primeSuccess({ orderItems }),
  });
  renderScreen(QuoFlexSummaryScreen, {}, createBuyerSignIn(''));
  expect(await screen.findByRole('alert', { name: 'Card expirat' })).toBeVisible();
  expect(screen.getByRole('alert', { name: /^Nu ai introdus adresa de email/ })).toBeVisible();
});

test('sells nothing before it is known whether the first month is free', async () => {
  const { pending, respond } = createPendingResponse();
  mockApi({
    'get payment/cards': cards,
    'get /bl/api/cart': primeSuccess({ orderItems }),
    'get /user/api/profile/digital': pending,
  });
  renderScreen(QuoFlexSummaryScreen, {}, () => {
    createBuyerSignIn('vlad@example.ro')();
    store.dispatch(QuoFlexActions.getFlexProfileAttempt());
  });
  await screen.findByText('Plăteste cu un nou card');
  fireEvent.press(screen.getByRole('checkbox'));
  const getButton = () => screen.getByRole('button', { name: 'Activează Quorvel Flex' });
  expect(getButton()).toBeDisabled();
  respond(primeSuccess({ primeOrder: true }));
  await waitFor(() => expect(getButton()).toBeEnabled());
});

test('offers the plans after a purchase from the shop has replaced the one in the cart', async () => {
  mockApi({ 'get /bl/api/cart': primeSuccess({ orderItems }) });
  renderScreen(QuoFlexCartScreen, {}, createBuyerSignIn('vlad@example.ro'));
  expect(await screen.findByText('Flex 9')).toBeVisible();
  act(() => void store.dispatch(QuoFlexActions.setFlexProps('cartItems', [])));
  tap('Alege varianta potrivita');
  expect(navigate).toHaveBeenCalledWith('QuoFlexListScreen');
});

test.each([
  ['a complete e-mail address', 'vlad@example', true, 'warning'],
  ['accepted terms', 'vlad@example.ro', false, ''],
])('sends no order without %s', async (_, email, hasAcceptedTerms, alertType) => {
  await placeOrder(email, {}, hasAcceptedTerms);
  expect(store.getState()).toMatchObject({ quoFlex: { loading: false }, alert: { type: alertType } });
});

const ONBOARD = 'post /oidc/api/user/continueOnboarding';
const COLLECT = 'QuoFlexCollectDataScreen';

test('validates and sends only the visible fields of a ported number', async () => {
  const calls = mockApi({ [ONBOARD]: primeSuccess() });
  renderScreen(QuoFlexPortInDataScreen, {}, () => {
    createBuyerSignIn('vlad@example.ro')();
    store.dispatch(QuoFlexActions.setFlexProps('flowType', 'PORTIN_PRIME'));
  });
  tap('Continuă');
  expect(screen.getByText('Completează cod de client operator actual')).toBeVisible();
  fireEvent.changeText(screen.getByLabelText('Cod Client'), 'C-77');
  fireEvent.press(screen.getByRole('radio', { name: 'Cartelă prepay' }));
  expect(screen.queryByText('Selectează operatorul', { exact: true })).toBeVisible(); // the placeholder, not an error
  fireEvent.press(screen.getByRole('button', { name: 'Operatorul actual, Selectează operatorul' }));
  fireEvent.press(screen.getByText('Digi'));
  fireEvent.changeText(screen.getByLabelText('Serie cartelă SIM'), '894010');
  tap('Continuă');
  await waitFor(() => expect(navigate).toHaveBeenCalledWith(COLLECT));
  expect(calls.map(({ body }) => body)).toEqual([
    { flowType: 'PORTIN_PRIME', migratedNumberType: 'PREPAY', carrierType: 'DIGI', simSerialNumber: '894010' },
  ]);
  const { portInData, migratedNoType } = store.getState().quoFlex;
  expect([portInData.clientOperatorCode, migratedNoType]).toEqual(['C-77', true]);
});

test.each([
  ['accepted', primeSuccess(), ['QuoFlexDeliveryScreen']],
  ['rejected', { errorCode: 'invalid_cnp' }, []],
])('sends the personal data of a user who ports a number: %s', async (_, response, screens) => {
  const calls = mockApi({ [ONBOARD]: response });
  const county = { code: 'CJ', name: 'Cluj' };
  const card = { idSeries: 'KX', idNumber: '123456', cnp: '1800101221144' };
  const personData = { ...card, firstName: 'Vlad', lastName: 'Neagu', addressLine: 'Str. Mică 1', city: 'Dej', county };
  renderScreen(QuoFlexCollectDataScreen, {}, () => {
    createBuyerSignIn('vlad@example.ro')();
    store.dispatch(QuoFlexActions.setFlexProps('flowType', 'PORTIN_PRIME'));
    store.dispatch(QuoFlexActions.setFlexProps('personData', personData));
  });
  tap('Continuă');
  await waitFor(() => expect([calls.length, store.getState().quoFlex.loading]).toEqual([1, false]));
  expect(navigate.mock.calls.flat()).toEqual(screens);
  const home = { addressLine: 'Str. Mică 1', county: { code: 'CJ' }, city: 'Dej', country: 'RO' };
  expect(calls[0].body).toEqual({
    ...card,
    flowType: 'PORTIN_PRIME',
    firstname: 'Vlad',
    lastname: 'Neagu',
    customerAddress: home,
    birthplace: home,
  });
  expect(store.getState().quoFlex.personData.email).toBe('vlad@example.ro');
});
