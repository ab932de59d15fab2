import { render } from '@testing-library/react-native';
import { Stepper } from './Stepper';

const steps = ['one', 'two', 'three'].map((i18nKey) => ({ i18nKey }));

test.each([
  [1, 2, ['next']],
  [2, 1, ['previous']],
  [2, 3, ['next', 'finish']],
  [0, 2, []],
  [1, 1, []],
])('calls the right callbacks from step %i to %i: %j', (from, to, expected) => {
  const events: string[] = [];
  const stepper = (activeStepIndex: number) => (
    <Stepper
      steps={steps}
      activeStepIndex={activeStepIndex}
      onNextStep={() => events.push('next')}
      onPreviousStep={() => events.push('previous')}
      onFinishSteps={() => events.push('finish')}
    />
  );
  const { rerender } = render(stepper(from));
  rerender(stepper(to));
  expect(events).toEqual(expected);
});
