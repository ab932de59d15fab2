import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { lazyComponent } from 'rn-qlx-foundation/Components/lazyComponent';
import { ErrorBoundary } from './ErrorBoundary';

test('reloads a screen whose file failed to load', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const load = jest.fn().mockRejectedValueOnce(new Error('offline'));
  load.mockResolvedValue(() => <Text>Factura</Text>);
  const Lazy = lazyComponent(load);
  render(
    <ErrorBoundary>
      <Lazy />
    </ErrorBoundary>,
  );
  fireEvent.press(await screen.findByRole('button'));
  expect(await screen.findByText('Factura')).toBeVisible();
});
