import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { mockApi, primeSuccess } from '../../../test/mockApi';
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
