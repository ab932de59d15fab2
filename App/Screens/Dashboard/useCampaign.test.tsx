import { useIsFocused } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import { type PropsWithChildren, useState } from 'react';
import { Provider } from 'react-redux';
import { countLayer } from 'rn-qlx-foundation/Components/openLayers';
import type { AppUser } from '../../Customer/appUser';
import { hostBridge } from '../../Platform/hostBridge';
import { createStore } from '../../Shell/createStore';
import { useCampaign } from './useCampaign';

jest.mock('@react-navigation/native', () => ({ useIsFocused: jest.fn(() => true) }));
jest.mock('../../Platform/hostBridge', () => ({ hostBridge: { adobeTargetRequest: jest.fn() } }));
jest.mock('../../Theme/device', () => ({ IS_IOS_DEVICE: false }));

const customer = { legacyRole: {} } as AppUser;
const answer = (text: string) =>
  jest.mocked(hostBridge.adobeTargetRequest).mockImplementation((_location, _onFailure, onSuccess) => onSuccess(text));
const wait = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));

function Phone({ children }: PropsWithChildren) {
  const [store] = useState(createStore);
  return <Provider store={store}>{children}</Provider>;
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('an offer shows after its delay, and never over another screen', () => {
  answer('[{"timetodisplay":"5"}]');
  const { result, rerender } = renderHook(() => useCampaign(customer, true), { wrapper: Phone });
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

test('an offer waits until the last sheet has closed', () => {
  answer('[{"timetodisplay":"5"}]');
  const close = countLayer();
  const { result } = renderHook(() => useCampaign(customer, true), { wrapper: Phone });
  wait(60);
  expect(result.current.offer).toBeUndefined();
  act(close);
  wait(5);
  expect(result.current.offer).toBeDefined();
});

test.each(['', '[]', '{"timetodisplay":"0"}'])('an answer without offers shows nothing: "%s"', (text) => {
  answer(text);
  const { result } = renderHook(() => useCampaign(customer, true), { wrapper: Phone });
  wait(60);
  expect(result.current.offer).toBeUndefined();
});

test('a host without a campaign service costs nobody the dashboard', () => {
  jest.spyOn(console, 'error').mockImplementation();
  jest.mocked(hostBridge.adobeTargetRequest).mockImplementation(() => {
    throw new Error('The host application has no HostBridge.adobeTargetRequest.');
  });
  expect(renderHook(() => useCampaign(customer, true), { wrapper: Phone }).result.current.offer).toBeUndefined();
});
