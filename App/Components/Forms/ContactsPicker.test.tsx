import { fireEvent, render, screen } from '@testing-library/react-native';
import * as contacts from '../../Platform/contacts';
import { ContactsPicker } from './ContactsPicker';

const contact = (givenName: string, familyName: string, ...numbers: string[]) => ({
  givenName,
  familyName,
  phoneNumbers: numbers.map((number) => ({ label: '', number })),
});
const PHONE = [
  contact('Radu', 'Stan', '0733 000-222'),
  contact('Ioana', '', '+٤٠ ٧٢٢ ٠٠٠ ١١١'),
  contact('Ana', 'Stoica'),
];

test.each([
  ['', ['Ana Stoica', 'Ioana', 'Radu Stan']],
  ['ST', ['Ana Stoica', 'Radu Stan']],
  ['radu stan', ['Radu Stan']],
  ['0733 0', ['Radu Stan']],
  ['٠٧٣٣ ٠', ['Radu Stan']],
  ['07330', []],
])('finds contacts by "%s"', async (text, names) => {
  jest.spyOn(contacts, 'readContacts').mockResolvedValue(PHONE);
  render(<ContactsPicker setPhoneNumber={jest.fn()} />);
  fireEvent.changeText(await screen.findByLabelText('Caută contact'), text);
  const results = screen.queryAllByRole('button', { name: /Ana|Ioana|Radu/ });
  expect(results.map(({ props }) => props.accessibilityLabel.split(',')[0])).toEqual(names);
});

test('returns the selected number in Latin digits, without spaces and country code', async () => {
  jest.spyOn(contacts, 'readContacts').mockResolvedValue(PHONE);
  const setPhoneNumber = jest.fn();
  render(<ContactsPicker setPhoneNumber={setPhoneNumber} />);
  for (const name of ['Radu Stan', 'Ioana', 'Ana Stoica']) fireEvent.press(await screen.findByText(name));
  expect(setPhoneNumber.mock.calls).toEqual([['0733000222'], ['0722000111'], ['']]);
});
