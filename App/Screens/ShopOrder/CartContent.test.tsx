import { fireEvent, screen } from '@testing-library/react-native';
import { renderScreen } from '../../../tools/renderScreen';
import { standInNavigator } from '../../../tools/standInNavigator';
import type { Purchase } from '../../Store/cart';
import { CartContent } from './CartContent';

test.each<[Purchase['kind'], screen: string]>([
  ['plan', 'VettingScreen'],
  ['router', 'VettingScreen'],
  ['phone', 'CollectShippingAddressScreen'],
  ['sim', 'CollectShippingAddressScreen'],
])('who buys a %s goes on to %s', (kind, name) => {
  const opened = jest.fn();
  standInNavigator(opened);
  renderScreen(() => <CartContent purchase={{ kind, item: { category: '', name: 'Total 24' } }} />);
  fireEvent.press(screen.getByText('Continuă'));
  expect(opened).toHaveBeenCalledWith(name);
});
