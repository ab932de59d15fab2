import { fireEvent, render, screen } from '@testing-library/react-native';
import { act } from 'react';
import * as phone from '../../../Platform/otherApps';
import { AppsCard } from './AppsCard';

jest.mock('../../../Platform/otherApps', () => ({
  canOpen: jest.fn(),
  openAddress: jest.fn(async () => {}),
  readLocale: jest.fn(() => 'ro_RO'),
}));

const items = ['tv', 'club'].map((name) => ({
  name,
  extraInfo: { title: name, appSchema: `${name}://`, appId: '123', packageInfo: `ro.${name}` },
}));
const mockCanOpen = (isInstalled: (address: string) => Promise<boolean>) =>
  jest.mocked(phone.canOpen).mockImplementation(isInstalled);

test('opens installed apps, links to the store for others, and keeps the list if a check fails', async () => {
  mockCanOpen(async (address) => address === 'tv://');
  let checkAgain = () => {};
  render(
    <AppsCard
      title="Aplicații"
      items={items}
      images={{}}
      onRefreshConnectedApps={(callback) => {
        checkAgain = callback;
      }}
    />,
  );
  fireEvent.press(await screen.findByText('dashboard_app_open_action_label'));
  fireEvent.press(screen.getByTestId('DBotherAppButton2'));
  expect(jest.mocked(phone.openAddress).mock.calls).toEqual([
    ['tv://'],
    ['itms-apps://store.localhost/ro/app/id123?mt=8'],
  ]);

  mockCanOpen(async (address) => (address === 'tv://' ? Promise.reject(new Error('busy')) : true));
  await act(async () => checkAgain());
  expect(screen.getByTestId('DBotherAppButton2')).toBeVisible();

  mockCanOpen(async () => true);
  await act(async () => checkAgain());
  expect(screen.getAllByText('dashboard_app_open_action_label')).toHaveLength(2);
});
