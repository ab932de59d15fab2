import { fireEvent, render, screen } from '@testing-library/react-native';
import { CodeInput } from './CodeInput';

test.each(['1234', 'Cod: 1234', '١٢٣٤'])('accepts the code %s', (text) => {
  const onComplete = jest.fn();
  render(<CodeInput label="Cod" onComplete={onComplete} />);
  fireEvent.changeText(screen.getByLabelText('Cod'), text);
  expect(onComplete.mock.calls).toEqual([['1234']]);
});
