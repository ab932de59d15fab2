import { act, fireEvent, screen } from '@testing-library/react-native';
import { LinearGradient } from 'expo-linear-gradient';
import { View } from 'react-native';
import { renderScreen } from '../../../test/renderScreen';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { HistoryTab } from './HistoryTab';

test('animates the placeholder only while the tab is open', () => {
  jest.useFakeTimers();
  renderScreen(HistoryTab);
  for (const box of screen.UNSAFE_getAllByType(View))
    fireEvent(box, 'layout', { nativeEvent: { layout: { width: 100, height: 20 } } });
  const countHighlights = () => {
    act(() => jest.advanceTimersByTime(2000));
    return screen.UNSAFE_queryAllByType(LinearGradient).length;
  };
  expect(countHighlights()).toBe(0);
  act(() => store.dispatch(TopUpActions.setCustomScene(2)));
  expect(countHighlights()).toBeGreaterThan(0);
  act(() => store.dispatch(TopUpActions.setCustomScene(0)));
  expect(countHighlights()).toBe(0);
});
