import { fireEvent, render, screen } from '@testing-library/react-native';
import { ExpansionPanel, type ExpansionPanelProps } from './ExpansionPanel';

beforeEach(() => jest.useFakeTimers()); // stops all animations

const details = { calls: [{ title: '0700100113', price: '2.40 lei' }] };
const internet = { name: 'internet' };

test('requests the details at each tap until they have arrived, then opens', () => {
  const onShowMorePress = jest.fn();
  const panel = (props: Partial<ExpansionPanelProps<typeof internet>>) => (
    <ExpansionPanel
      buttonTitleOpen="more"
      buttonTitleClose="less"
      subscription={internet}
      onShowMorePress={onShowMorePress}
      {...props}
    />
  );
  const { rerender } = render(panel({}));
  fireEvent.press(screen.getByText('more'));
  expect(onShowMorePress).toHaveBeenCalledWith(internet);

  rerender(panel({ isShowMoreLoading: true }));
  expect(screen.queryByText('more')).toBeNull();
  rerender(panel({})); // the request failed
  fireEvent.press(screen.getByText('more'));
  expect(onShowMorePress).toHaveBeenCalledTimes(2);

  rerender(panel({ isShowMoreLoading: true }));
  rerender(panel(details));
  expect(screen.getByText('2.40 lei')).toBeTruthy();
  fireEvent.press(screen.getByText('less'));
  fireEvent.press(screen.getByText('more'));
  expect(onShowMorePress).toHaveBeenCalledTimes(2);
});
