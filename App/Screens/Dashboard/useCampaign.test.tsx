import { useIsFocused } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import { type PropsWithChildren, useState } from 'react';
import { Provider } from 'react-redux';
import { registerOpenLayer } from 'rn-qlx-foundation/Components/openLayers';
import type { AppUser } from '../../Customer/appUser';
import { hostBridge } from '../../Platform/hostBridge';
import { createStore } from '../../Shell/createStore';
import { useCampaign } from './useCampaign';

jest.mock('@react-navigation/native', () => ({ useIsFocused: jest.fn(() => true) }));
jest.mock('../../Platform/hostBridge', () => ({ hostBridge: { adobeTargetRequest: jest.fn() } }));

const customer = { legacyRole: {} } as AppUser;
const mockOffers = (text: string) =>
  jest.mocked(hostBridge.adobeTargetRequest).mockImplementation((_location, callback) => callback('', text));
const wait = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));

function StoreProvider({ children }: PropsWithChildren) {
  const [store] = useState(createStore);
  return <Provider store={store}>{children}</Provider>;
}

async function openDashboard() {
  const dashboard = renderHook(() => useCampaign(customer, true), { wrapper: StoreProvider });
  await act(async () => {}); // wait for the host's response
  return dashboard;
}

beforeEach(() => jest.useFakeTimers());

test('shows an offer after its delay, but not over another screen', async () => {
  mockOffers('[{"timetodisplay":"5"}]');
  const { result, rerender } = await openDashboard();
  wait(4);
  expect(result.current.offer).toBeUndefined();

  jest.mocked(useIsFocused).mockReturnValue(false);
  rerender({});
  wait(60);
  expect(result.current.offer).toBeUndefined();

  jest.mocked(useIsFocused).mockReturnValue(true);
  rerender({});
  wait(5);
  expect(result.current.offer).toEqual({ timetodisplay: '5' });
  expect(hostBridge.adobeTargetRequest).toHaveBeenCalledTimes(1);
});

test('delays an offer until the last sheet has closed', async () => {
  mockOffers('[{"timetodisplay":"5"}]');
  const close = registerOpenLayer();
  const { result } = await openDashboard();
  wait(60);
  expect(result.current.offer).toBeUndefined();
  act(close);
  wait(5);
  expect(result.current.offer).toBeDefined();
});

test.each(['', '[]', '{"timetodisplay":"0"}'])('shows nothing for the response "%s"', async (text) => {
  mockOffers(text);
  const { result } = await openDashboard();
  wait(60);
  expect(result.current.offer).toBeUndefined();
});

test('ignores a host without a campaign service', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  jest.mocked(hostBridge.adobeTargetRequest).mockImplementation(() => {
    throw new Error('The host application has no HostBridge.adobeTargetRequest.');
  });
  const { result } = await openDashboard();
  expect(result.current.offer).toBeUndefined();
});
