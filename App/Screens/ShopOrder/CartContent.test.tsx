import { act, fireEvent, screen } from '@testing-library/react-native';
import { flushPromises, mockApi, NO_RESPONSE } from '../../../test/mockApi';
import { mockNavigator } from '../../../test/mockNavigator';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import { CartActions } from '../../Store/cart';
import { CartNoteActions } from '../../Store/cartNotes';
import type { Purchase } from '../../Store/orderItems';
import { store } from '../../Store/store';
import { CartContent } from './CartContent';

const price = { amount: 24, currency: '€' };
const plan = { category: 'serviciiDigital', name: 'Total 24', salePrice: price, totalPrice: price };

const VETTING = ['VettingScreen', { stage: 'serviceOnlyVetting' }];
const DELIVERY = ['CollectShippingAddressScreen'];

function renderCart(purchase: Purchase, prepare?: () => void) {
  const navigate = jest.fn();
  mockNavigator(navigate);
  renderScreen(() => <CartContent purchase={purchase} />, undefined, prepare);
  return navigate;
}

test.each<[Purchase['kind'], route: unknown[]]>([
  ['plan', VETTING],
  ['router', VETTING],
  ['phone', DELIVERY],
  ['sim', DELIVERY],
])('opens the next screen for a %s', (kind, route) => {
  const navigate = renderCart({ kind, item: plan });
  fireEvent.press(screen.getByText('Continuă'));
  expect(navigate).toHaveBeenCalledWith(...route);
});

test.each([
  ['Pentru numărul meu, 0700100102', { for: 'own number', number: '40700100102' }],
  ['Pentru un număr nou', { for: 'new number' }],
])('asks which number a contract is for if the cart was filled elsewhere: %s', (optionText, note) => {
  const navigate = renderCart({ kind: 'plan', item: plan }, () => {
    signIn({ webUser: { username: 'ana', phone_number: '40700100102' } });
    store.dispatch(CartActions.refreshCartSuccess({ orderItems: [plan] }));
  });
  fireEvent.press(screen.getByText('Continuă'));
  expect(navigate).not.toHaveBeenCalled();
  fireEvent.press(screen.getByText(optionText));
  expect(store.getState().cartNotes.notes.ana).toMatchObject(note);
  fireEvent.press(screen.getByText('Continuă'));
  expect(navigate).toHaveBeenCalledWith(...VETTING);
});

test('doesn’t continue if the cart contains products that it can’t show', () => {
  const item = { ...plan, category: 'telefoane' };
  const navigate = renderCart({ kind: 'phone', item }, () =>
    store.dispatch(CartActions.refreshCartSuccess({ orderItems: [item, { ...item }] })),
  );
  expect(screen.getByText(/mai multe produse decât vezi/)).toBeVisible();
  fireEvent.press(screen.getByText('Continuă'));
  expect(navigate).not.toHaveBeenCalled();
});

test.each<[string, Purchase]>([
  ['of a plan', { kind: 'plan', item: { ...plan, salePrice: undefined } }],
  ['of a phone', { kind: 'phone', item: { ...plan, totalPrice: undefined } }],
  ['of a phone’s plan', { kind: 'phone', item: plan, plan: { category: 'serviciiDigital' } }],
])('doesn’t continue without the price %s', (_, purchase) => {
  const navigate = renderCart(purchase);
  expect(screen.getAllByText('Preț indisponibil')).not.toHaveLength(0);
  fireEvent.press(screen.getByText('Continuă'));
  expect(navigate).not.toHaveBeenCalled();
});

test('sends a voucher code once on "done", and no empty one', async () => {
  const calls = mockApi({ 'post /bl/api/cart/promoCode/A': NO_RESPONSE });
  renderCart({ kind: 'phone', item: plan });
  const field = screen.getByLabelText('Cod Voucher');
  for (const code of [' ', 'A', 'A']) {
    fireEvent.changeText(field, code);
    fireEvent(field, 'submitEditing');
    await act(flushPromises);
  }
  expect(calls).toHaveLength(1);
});

test.each<[Purchase['kind'], route: unknown[]]>([
  ['router', VETTING],
  ['phone', DELIVERY],
])('uses the currency of the %s for a plan without one', (kind, route) => {
  const item = { ...plan, totalPrice: { amount: 99, currency: 'lei' } };
  const navigate = renderCart({ kind, item, plan: { category: 'serviciiMifi', salePrice: { amount: 12 } } });
  expect(screen.getAllByText('99 lei')).toHaveLength(2); // the advance and the total
  expect(screen.getByText('12 €')).toBeVisible();
  fireEvent.press(screen.getByText('Continuă'));
  expect(navigate).toHaveBeenCalledWith(...route);
});

test('doesn’t continue with an offer for another of the user’s numbers', () => {
  const navigate = renderCart({ kind: 'plan', item: plan }, () => {
    signIn({ webUser: { username: 'ana', phone_number: '40700100102' } });
    store.dispatch(CartNoteActions.noteCart('ana', { for: 'own number', number: '40700100101' }));
  });
  expect(screen.getByText(/este pentru numărul 0700100101/)).toBeVisible();
  fireEvent.press(screen.getByText('Continuă'));
  expect(navigate).not.toHaveBeenCalled();
});
