import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { lazyComponent } from 'rn-qlx-foundation/Components/lazyComponent';
import { crashService } from '../Platform/crashService';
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

test('reports which component returned something that can’t be rendered', () => {
  jest.spyOn(console, 'error').mockImplementation();
  const { calls } = jest.mocked(crashService.log).mockClear().mock;
  const BillRow = () => ({}) as ReactNode;
  render(
    <ErrorBoundary>
      <BillRow />
    </ErrorBoundary>,
  );
  expect(calls).toEqual([[expect.stringContaining('at BillRow')], [expect.stringContaining('not valid')]]);
});
