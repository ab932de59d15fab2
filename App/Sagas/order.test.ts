import { waitFor } from '@testing-library/react-native';
import { answers, given, refused } from '../../tools/answers';
import { standInNavigator } from '../../tools/standInNavigator';
import { PAYU_BROWSER_PROPS } from '../Services/payment';
import { createStore } from '../Shell/createStore';
import { CartActions } from '../Store/cart';
import { FlowActions } from '../Store/flow';
import { NavigationActions } from '../Store/navigation';
import { PaymentActions } from '../Store/payment';
import { ProfileActions } from '../Store/profile';
import { UploadActions } from '../Store/upload';

const opened: string[] = [];
beforeEach(() => {
  opened.length = 0;
  standInNavigator((name) => opened.push(name));
});

const CHECKOUT = 'post /bl/api/cart/checkout';
const CARD = { token: 'T1', tokenId: 'ID1' };
const { setIsCashOnDelivery, setSaveCard, getCardsSuccess } = PaymentActions;
const savedCard = getCardsSuccess({ cards: [CARD] });
const newCard = getCardsSuccess({ cards: [] });

const BY_CARD = { cardPayment: true, cardToken: null, saveCard: false };
const asks = { payuResponse: { url3DS: 'https://bank' }, order: { orderNumber: 71 } };

test.each([
  ['a saved card', [savedCard], given({}), { cardToken: 'ID1', ...PAYU_BROWSER_PROPS }, 'OrderConfirmationScreen'],
  [
    'a saved card, the bank asks',
    [savedCard],
    given(asks),
    { cardToken: 'ID1', ...PAYU_BROWSER_PROPS },
    'NewCardScreen',
  ],
  ['a new card, saved', [newCard, setSaveCard(true)], given({}), { saveCard: true }, 'NewCardScreen'],
  ['cash', [setIsCashOnDelivery(true)], given(), { cardPayment: false }, 'OrderConfirmationScreen'],
  [
    'cash, then the cards arrive',
    [setIsCashOnDelivery(true), savedCard],
    given(),
    { cardPayment: false },
    'OrderConfirmationScreen',
  ],
  [
    'cash, and there are no cards',
    [setIsCashOnDelivery(true), newCard],
    given(),
    { cardPayment: false },
    'OrderConfirmationScreen',
  ],
  ['a refusal', [savedCard], { errorCode: 'stock' }, { cardToken: 'ID1', ...PAYU_BROWSER_PROPS }, 'OrderErrorScreen'],
])('an order is sent once and paid as chosen: %s', async (_, choices, answer, payment, screen) => {
  const calls = answers({ [CHECKOUT]: answer });
  const store = createStore();
  const county = { code: 'CJ', name: 'Cluj' };
  const place = { addressLine: 'Str. Lungă 1', city: 'Dej', county };
  store.dispatch(ProfileActions.saveMsisdn('40700100104'));
  store.dispatch(ProfileActions.saveShippingAddressInfo({ ...place, firstName: 'Andrei', lastName: 'Popescu' }));
  for (const choice of choices) store.dispatch(choice);
  store.dispatch(CartActions.checkoutAttempt(true));
  store.dispatch(CartActions.checkoutAttempt(true));
  store.dispatch(NavigationActions.setCurrentRoute('CollectShippingAddressScreen')); // a step back, meanwhile
  await waitFor(() => expect(opened).toEqual([screen]));
  expect(store.getState().cart.loading).toBe(false);
  expect(calls).toEqual([
    {
      call: CHECKOUT,
      body: {
        shippingAddress: { ...place, county: { code: 'CJ' }, country: 'RO' },
        shippingContactPerson: 'Andrei Popescu',
        shippingMsisdn: '40700100104',
        agreeTermsAndConditions: true,
        mobileApp: true,
        ...BY_CARD,
        ...payment,
      },
    },
  ]);
});

test.each([
  ['without an answer', {}, true],
  ['refused', { [CHECKOUT]: refused(400, { errorCode: 'cart_empty' }) }, false],
])('after an order %s the next one waits for word about it: %s', async (_, table, isWaiting) => {
  answers(table);
  const store = createStore();
  const ask = () => store.dispatch(CartActions.checkProcessingOrdersAttempt());
  const ended = () => waitFor(() => expect(store.getState().cart.isCheckingOrders).toBe(false));
  store.dispatch(CartActions.checkoutAttempt(true));
  await waitFor(() => expect(store.getState().cart.loading).toBe(false));
  ask();
  await ended();
  expect(store.getState().cart.processingOrders).toBe(isWaiting);
  answers({ 'get /bl/api/hasProcessingOrders': given(false) });
  ask();
  await ended();
  expect(store.getState().cart.processingOrders).toBe(false);
});

test('an order for a plan alone says for which contract', async () => {
  const calls = answers({ [CHECKOUT]: given({}) });
  const store = createStore();
  store.dispatch(FlowActions.setAppFlow('PrepaidUser'));
  store.dispatch(CartActions.setIsServiceOnlyFlow(true));
  store.dispatch(CartActions.checkoutAttempt(true));
  await waitFor(() => expect(calls[0]?.body).toMatchObject({ serviceOnlyFlow: 'MFP' }));
});

const PLACE = 'https://documents.example/1?signature=a';
const bill = (index: number) => ({ encoded: `data:application/pdf;base64,${index}`, fileName: 'f.pdf', index });

test('all papers arrive; whoever sent one that does not is told', async () => {
  const calls = answers({
    'get /api/aws/getPresignedUrl?contentType=PNG': given(PLACE),
    'post /api/aws/upload': given('ok'),
  });
  const store = createStore();
  const onFailed = jest.fn();
  const photo = 'data:image/png;base64,AAAA';
  for (const index of [0, 1, 2]) store.dispatch(UploadActions.uploadPdfFileAttempt(bill(index), onFailed));
  store.dispatch(UploadActions.getUploadImageUrlAttempt(photo, onFailed));
  await waitFor(() => expect(onFailed).toHaveBeenCalledTimes(1));
  expect(calls.map(({ body }) => body).filter(Boolean)).toEqual([
    ...[0, 1, 2].map((index) => ({ contentType: 'INVOICE', content: bill(index).encoded, contentIndex: index })),
    { content: photo },
  ]);
  expect(store.getState().alert).toMatchObject({
    messageLabel: 'Ne cerem scuze, operațiunea nu s-a putut realiza.',
    allowedRoutes: ['CollectShippingAddressScreen', 'OrderSummaryScreen'],
  });
  expect(JSON.stringify(store.getState())).not.toContain('base64');
});
