import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { DynamicTimeLine } from './DynamicTimeLine';

test('opens one step at a time, and reports each change', () => {
  const told: string[] = [];
  render(
    <DynamicTimeLine
      steps={[{ title: 'one' }, { title: 'two' }, { title: 'three' }]}
      initialActiveSections={[0]}
      onStepUpdate={({ title }, _, status) => told.push(`${title} ${status}`)}
      onTimeLineFinish={() => told.push('finished')}
      renderStepBody={({ step, isActive, onNextStep, onSkipStep, onPreviousStep }) =>
        isActive && (
          <>
            <Text>{`open: ${step.title}`}</Text>
            <Text onPress={onNextStep}>next</Text>
            <Text onPress={onSkipStep}>skip</Text>
            <Text onPress={onPreviousStep}>back</Text>
          </>
        )
      }
    />,
  );
  for (const [press, open] of [
    ['next', 'two'],
    ['back', 'one'],
    ['next', 'two'],
    ['skip', 'three'],
  ]) {
    fireEvent.press(screen.getByText(press));
    expect(screen.getAllByText(/^open/).map(({ children }) => children[0])).toEqual([`open: ${open}`]);
  }
  fireEvent.press(screen.getByText('next'));
  expect(screen.queryByText(/^open/)).toBeNull();
  expect(told).toEqual(['one COMPLETED', 'two NEW', 'one COMPLETED', 'two SKIPPED', 'finished', 'three COMPLETED']);
});
