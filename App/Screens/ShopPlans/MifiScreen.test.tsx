import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { mockApi, NO_RESPONSE, primeSuccess } from '../../../test/mockApi';
import { renderScreen } from '../../../test/renderScreen';
import { CartActions } from '../../Store/cart';
import { store } from '../../Store/store';
import { MifiScreen } from './MifiScreen';

const OFFER =
  'get /bl/api/catalog/searchMifiProducts?q=*&mfg=Quorvel&phoneName=Mini+Router+WiFi+mobil&pageSize=15&page=1';
const PACKAGE = 'post /bl/api/cart/items/package';
const products = [{ name: 'Router', defaultSku: { id: 1 } }];
const plan = { id: 2, upfrontValue: 29, salePrice: { amount: 9 } }; // the back end may leave out the currency

test.each<[string, object, sent: object[]]>([
  [
    'sells the router with its plan',
    { products, services: [{ defaultSku: plan }] },
    [{ phoneSkuId: 1, serviceSkuId: 2 }],
  ],
  ['doesn’t sell the router without its plan', { products }, []],
  [
    'doesn’t sell the router without a price',
    { products, services: [{ defaultSku: { id: 2, upfrontValue: 29 } }] },
    [],
  ],
])('%s', async (_, offer, expectedBodies) => {
  const calls = mockApi({ [OFFER]: primeSuccess(offer), 'delete /bl/api/cart': {} });
  renderScreen(MifiScreen, undefined, () => void store.dispatch(CartActions.getMifiDataAttempt()));
  fireEvent.press(await screen.findByText('Adauga in cos'));
  await waitFor(() => expect(store.getState().cart.loading).toBe(false));
  expect(calls.filter(({ call }) => call === PACKAGE).map(({ body }) => body)).toEqual(expectedBodies);
});

test('sells the router while a phone that was added before gets no response', async () => {
  jest.useFakeTimers();
  const REMOVE = 'delete /bl/api/cart';
  const calls = mockApi({
    [REMOVE]: () => (calls.length === 1 ? NO_RESPONSE : {}),
    [PACKAGE]: primeSuccess({ orderItems: [] }),
  });
  renderScreen(MifiScreen, undefined, () => {
    const services = [{ defaultSku: { ...plan, salePrice: { amount: 9, currency: '€' } } }];
    store.dispatch(CartActions.getMifiDataSuccess({ products, services }));
    store.dispatch(CartActions.addToCartPhoneOnlyAttempt('PHONE'));
  });
  await act(() => jest.advanceTimersByTimeAsync(1000)); // the button ignores taps just after it has appeared
  fireEvent.press(screen.getByText('Adauga in cos'));
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(calls.map(({ call }) => call).slice(0, 3)).toEqual([REMOVE, REMOVE, PACKAGE]);
});
