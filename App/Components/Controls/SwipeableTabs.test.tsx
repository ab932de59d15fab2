import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { SwipeableTabs } from './SwipeableTabs';

const tabs = ['Cost control', 'Oferte', 'Istoric'].map((title) => ({
  key: title,
  title,
  scene: <Text testID="scene">{title}</Text>,
}));

test.each([
  ['when the user touches the selected one', () => fireEvent(screen.getByTestId('scene'), 'touchStart')],
  ['after a second', () => act(() => jest.advanceTimersByTime(1000))],
])('mounts the other tabs %s', (_, mountOthers) => {
  jest.useFakeTimers();
  render(<SwipeableTabs tabs={tabs} index={1} onChange={() => {}} />);
  const getMountedTabs = () =>
    screen.getAllByTestId('scene', { includeHiddenElements: true }).map(({ props }) => props.children);
  expect(getMountedTabs()).toEqual(['Oferte']);
  mountOthers();
  expect(getMountedTabs()).toEqual(['Cost control', 'Oferte', 'Istoric']);
});

test('underlines a tab that was selected before the tabs were measured', () => {
  jest.useFakeTimers();
  const { rerender } = render(<SwipeableTabs tabs={tabs} index={0} onChange={() => {}} />);
  const { onLayout } = screen.getByRole('tab', { name: 'Istoric' }).props;
  rerender(<SwipeableTabs tabs={tabs} index={2} onChange={() => {}} />);
  act(() => onLayout({ nativeEvent: { layout: { x: 200, width: 100 } } }));
  expect(screen.getByTestId('underline')).toHaveStyle({ left: 200, width: 100 });
});
