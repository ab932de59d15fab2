import { fireEvent, screen } from '@testing-library/react-native';
import { answers } from '../../../tools/answers';
import { renderScreen } from '../../../tools/renderScreen';
import { CartActions } from '../../Store/cart';
import { store } from '../../Store/store';
import { MifiScreen } from './MifiScreen';

const router = { name: 'Router', defaultSku: { id: 1 } };

test.each([
  ['telefoane', false],
  ['produseMifi', true],
])('after a look at the router the purchase is what the cart holds: %s', (category, isRouter) => {
  renderScreen(MifiScreen, undefined, () => {
    store.dispatch(CartActions.refreshCartSuccess({ orderItems: [{ category }] }));
    store.dispatch(CartActions.getMifiDataSuccess({ products: [router] }));
    store.dispatch(CartActions.setIsMifiFlow(true));
  });
  screen.unmount();
  expect(store.getState().cart.isMifiFlow).toBe(isRouter);
});

test('a router without its plan can’t be bought', () => {
  const calls = answers({});
  renderScreen(
    MifiScreen,
    undefined,
    () => void store.dispatch(CartActions.getMifiDataSuccess({ products: [router] })),
  );
  fireEvent.press(screen.getByText('Adauga in cos'));
  expect(calls).toEqual([]);
});
