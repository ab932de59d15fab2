import { act, renderHook } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { useKeyboard } from './useBottomInset';

const tell = (event: string) => DeviceEventEmitter.emit(event, { endCoordinates: { screenY: 500 } });

test('on iOS what opens while the keyboard slides away hears that it has gone', () => {
  const former = renderHook(useKeyboard);
  act(() => ['keyboardWillShow', 'keyboardDidShow', 'keyboardWillHide'].forEach(tell));
  expect(former.result.current).toBeUndefined();
  const { result } = renderHook(useKeyboard);
  act(() => tell('keyboardDidHide'));
  expect(result.current).toBeUndefined();
});
