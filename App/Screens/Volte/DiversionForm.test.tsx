import { fireEvent, render, screen } from '@testing-library/react-native';
import { DiversionForm } from './DiversionForm';

test.each([
  ['+40 722 000 111', '0722000111'],
  ['021 300 00 00', '0213000000'],
  ['0044 7911 123456', null],
  ['0044791112', null],
  ['0400000000', null],
])('diverts calls only to Romanian numbers: %s', (typed, expected) => {
  const onSave = jest.fn();
  render(<DiversionForm isBusy={false} number={null} onSave={onSave} onClosed={jest.fn()} />);
  fireEvent.changeText(screen.getByLabelText('Numar'), typed);
  fireEvent.press(screen.getByText('Salveaza'));
  expect(onSave.mock.calls).toEqual(expected ? [[expected]] : []);
  expect(screen.queryAllByText('Numar de telefon invalid')).toHaveLength(expected ? 0 : 1);
});
