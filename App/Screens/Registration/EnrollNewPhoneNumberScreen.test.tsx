import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { mockApi, primeSuccess } from '../../../test/mockApi';
import { renderScreen } from '../../../test/renderScreen';
import { EnrollNewPhoneNumberScreen } from './EnrollNewPhoneNumberScreen';

const CHECK = 'post /api/prepaid-registration/check-number';
const enterNumber = (number: string) =>
  fireEvent.changeText(screen.getByLabelText('Introdu numărul de telefon'), number);
const getOkButton = () => screen.getByRole('button', { name: 'OK' });

test('accepts only prepaid numbers, and can repeat a check that failed', async () => {
  mockApi({ [CHECK]: { errorCode: 'not_prepaid' } });
  renderScreen(EnrollNewPhoneNumberScreen);
  enterNumber('0700100104');
  await screen.findByText(/Numărul nu a putut fi înregistrat/);
  expect(getOkButton()).toBeDisabled();

  mockApi({});
  enterNumber('0700100111');
  await screen.findByText(/operațiunea nu s-a putut realiza/);
  const calls = mockApi({ [CHECK]: primeSuccess({}) });
  fireEvent.press(getOkButton());
  await waitFor(() => expect(screen.queryByText(/operațiunea nu s-a putut realiza/)).not.toBeOnTheScreen());
  expect(getOkButton()).toBeEnabled();
  expect(calls).toEqual([{ call: CHECK, body: { phoneNumber: '40700100111' } }]);

  enterNumber('070010011');
  expect(getOkButton()).toBeDisabled();
});
