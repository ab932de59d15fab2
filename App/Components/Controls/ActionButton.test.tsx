import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { IsCovered } from 'rn-qlx-foundation/Components/IsCovered';
import { countLayer } from 'rn-qlx-foundation/Components/openLayers';
import { ActionButton } from './ActionButton';

jest.unmock('./useSeenPress');

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());
const pass = (time: number) => act(() => jest.advanceTimersByTime(time));
const button = () => screen.getByRole('button');

test('a button that is busy takes no second press', () => {
  const pay = jest.fn();
  render(<ActionButton text="Plătește" onPress={pay} />);
  pass(600);
  fireEvent.press(screen.getByRole('button', { name: 'Plătește' }));
  screen.rerender(<ActionButton text="Plătește" onPress={pay} loading />);
  pass(600);
  fireEvent.press(screen.getByRole('button', { name: 'Se încarcă...', busy: true }));
  expect(pay).toHaveBeenCalledTimes(1);
});

test.each<[what: string, former: object, around: { isCovered?: boolean; hasSheet?: boolean }]>([
  ['the next step has the same button', { text: 'Continuă' }, {}],
  ['it was busy', { loading: true }, {}],
  ['something lay over it', {}, { isCovered: true }],
  ['a sheet has slid off it since the press', {}, { hasSheet: true }],
])('the second press of a double one does not pay, a later one does: %s', async (_, former, around) => {
  const { isCovered = false, hasSheet = false } = around;
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  const pay = jest.fn();
  const closeSheet = hasSheet ? countLayer() : () => {};
  const form = (isUnder: boolean, look = {}) => (
    <IsCovered value={isUnder}>
      <ActionButton text="Plătește" onPress={pay} {...look} />
    </IsCovered>
  );
  render(form(isCovered, former));
  pass(600);
  screen.rerender(form(false));
  act(closeSheet);
  pass(hasSheet ? 150 : 450);
  await user.press(button());
  expect(pay).not.toHaveBeenCalled();
  pass(150);
  await user.press(button());
  expect(pay).toHaveBeenCalledTimes(1);
});

test('a finger that went down on the last step does not pay by lifting', () => {
  const pay = jest.fn();
  render(<ActionButton text="Continuă" onPress={jest.fn()} />);
  pass(600);
  fireEvent(button(), 'pressIn');
  screen.rerender(<ActionButton text="Plătește" onPress={pay} />);
  pass(600);
  fireEvent.press(button());
  expect(pay).not.toHaveBeenCalled();
});
