import { fireEvent, screen } from '@testing-library/react-native';
import { mockApi } from '../../../tools/mockApi';
import { renderScreen } from '../../../tools/renderScreen';
import { CartActions } from '../../Store/cart';
import { store } from '../../Store/store';
import { MifiScreen } from './MifiScreen';

const router = { name: 'Router', defaultSku: { id: 1 } };

test('a router without its plan can’t be bought', () => {
  const calls = mockApi({});
  renderScreen(
    MifiScreen,
    undefined,
    () => void store.dispatch(CartActions.getMifiDataSuccess({ products: [router] })),
  );
  fireEvent.press(screen.getByText('Adauga in cos'));
  expect(calls).toEqual([]);
});
