import { act, renderHook } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { useKeyboardMetrics } from './useBottomInset';

const emitKeyboardEvent = (event: string) => DeviceEventEmitter.emit(event, { endCoordinates: { screenY: 500 } });

test('on iOS what opens while the keyboard slides away hears that it has gone', () => {
  const former = renderHook(useKeyboardMetrics);
  act(() => ['keyboardWillShow', 'keyboardDidShow', 'keyboardWillHide'].forEach(emitKeyboardEvent));
  expect(former.result.current).toBeUndefined();
  const { result } = renderHook(useKeyboardMetrics);
  act(() => emitKeyboardEvent('keyboardDidHide'));
  expect(result.current).toBeUndefined();
});
