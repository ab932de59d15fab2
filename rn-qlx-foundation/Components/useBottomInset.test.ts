import { act, renderHook } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { useKeyboardMetrics } from './useBottomInset';

const emitKeyboardEvent = (event: string) => DeviceEventEmitter.emit(event, { endCoordinates: { screenY: 500 } });

test('notices that the keyboard has closed, even if mounted during its closing animation on iOS', () => {
  const earlierHook = renderHook(useKeyboardMetrics);
  act(() => ['keyboardWillShow', 'keyboardDidShow', 'keyboardWillHide'].forEach(emitKeyboardEvent));
  expect(earlierHook.result.current).toBeUndefined();
  const { result } = renderHook(useKeyboardMetrics);
  act(() => emitKeyboardEvent('keyboardDidHide'));
  expect(result.current).toBeUndefined();
});
