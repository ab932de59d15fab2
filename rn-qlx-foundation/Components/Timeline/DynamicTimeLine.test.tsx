import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { DynamicTimeLine } from './DynamicTimeLine';

test('opens one step at a time, and reports each change', () => {
  const events: string[] = [];
  render(
    <DynamicTimeLine
      steps={[{ title: 'one' }, { title: 'two' }, { title: 'three' }]}
      initialActiveSections={[0]}
      onStepUpdate={({ title }, _, status) => events.push(`${title} ${status}`)}
      onTimeLineFinish={() => events.push('finished')}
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
  for (const [buttonText, openTitle] of [
    ['next', 'two'],
    ['back', 'one'],
    ['next', 'two'],
    ['skip', 'three'],
  ]) {
    fireEvent.press(screen.getByText(buttonText));
    expect(screen.getAllByText(/^open/).map(({ children }) => children[0])).toEqual([`open: ${openTitle}`]);
  }
  fireEvent.press(screen.getByText('next'));
  expect(screen.queryByText(/^open/)).toBeNull();
  expect(events).toEqual(['one COMPLETED', 'two NEW', 'one COMPLETED', 'two SKIPPED', 'finished', 'three COMPLETED']);
});
