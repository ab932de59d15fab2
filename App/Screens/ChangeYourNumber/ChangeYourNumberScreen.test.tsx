import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { createPendingResponse, mockApi, primeSuccess } from '../../../test/mockApi';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import { ChangeYourNumberActions } from '../../Store/changeYourNumber';
import { PaymentLogActions } from '../../Store/paymentLog';
import { SessionActions } from '../../Store/session';
import { store } from '../../Store/store';
import { creditKey } from '../../Store/topUp';
import { ChangeYourNumberScreen } from './ChangeYourNumberScreen';

const ELIGIBILITY = 'get /ppb/api/cyn/eligibility';
const VOUCHER = 'get /srm/api/cyn/voucher/NUMAR2';
const tiers = (cost: number) => primeSuccess({ value: [{ name: 'Gold', eligible: true, cost }] });

test('keeps the voucher of a previous visit, but not the numbers of the kind that was selected then', async () => {
  const { pending, respond } = createPendingResponse();
  mockApi({ [ELIGIBILITY]: tiers(12), [VOUCHER]: primeSuccess(2), 'get /srm/api/cyn/next/gold': pending });
  const { close, reopen } = renderScreen(ChangeYourNumberScreen, undefined, () => {
    signIn({ isSeamless: true });
    store.dispatch(ChangeYourNumberActions.checkNumberVoucherSuccess(2, 'NUMAR2'));
  });
  fireEvent.press(await screen.findByRole('radio', { name: /Gold/ }));
  close();
  reopen();
  await screen.findByRole('radio', { name: /Gold/ });
  await act(() => respond(primeSuccess([{ msisdnLocked: '722334455' }])));
  expect(screen.queryByText('0722334455')).toBeNull();
  expect(screen.getByText('Voucher aplicat: NUMAR2')).toBeVisible();
});

test('keeps a refused voucher when the user types into the full field, and accepts another one', async () => {
  mockApi({ [ELIGIBILITY]: tiers(12), [VOUCHER]: primeSuccess(2) });
  renderScreen(ChangeYourNumberScreen, undefined, () => signIn({ isSeamless: true }));
  const field = await screen.findByLabelText('Voucher');
  for (const text of ['NUMAR1', 'NUXMAR1']) fireEvent.changeText(field, text);
  expect(field.props.value).toBe('NUMAR1');
  fireEvent.changeText(field, ' NUMAR2'); // pasted
  expect(await screen.findByText('Voucher aplicat: NUMAR2')).toBeVisible();
});

/** Selects a number for 12 €, less a voucher for 2 €, and opens the question whether to change it. */
async function openQuestion() {
  mockApi({
    [ELIGIBILITY]: tiers(12),
    [VOUCHER]: primeSuccess(2),
    'get /srm/api/cyn/next/gold': primeSuccess([{ msisdnLocked: '722334455' }]),
  });
  renderScreen(ChangeYourNumberScreen, undefined, () => {
    signIn({ isSeamless: true });
    store.dispatch(ChangeYourNumberActions.checkNumberVoucherSuccess(2, 'NUMAR2'));
  });
  fireEvent.press(await screen.findByRole('radio', { name: /Gold/ }));
  fireEvent.press(await screen.findByText('0722334455'));
  fireEvent.press(screen.getByRole('button', { name: 'Schimbă numărul' }));
  await screen.findByRole('button', { name: 'Da, schimb numărul' });
}

test('closes the question when the numbers are loaded again for a new session', async () => {
  await openQuestion();
  act(() => void store.dispatch(SessionActions.loginPrime('token', '0700100103')));
  await waitFor(() => expect(screen.queryByText('Sigur vrei să schimbi numărul de telefon?')).not.toBeOnTheScreen());
});

test('warns users whose credit is too low if they have just topped up', async () => {
  mockApi({ [ELIGIBILITY]: primeSuccess({ value: [] }) });
  renderScreen(ChangeYourNumberScreen, undefined, () => {
    signIn({ isSeamless: true, legacyRole: { qlPhoneNumber: '40700100103' } });
    store.dispatch(PaymentLogActions.beginPayment(1, creditKey('0700100103')));
    store.dispatch(PaymentLogActions.notePayment(1, 'unanswered'));
  });
  act(() => {
    store.dispatch(ChangeYourNumberActions.setCynModalContent('insufficientFunds'));
    store.dispatch(ChangeYourNumberActions.setCynModal(true));
  });
  expect(await screen.findByText(/Nu știm dacă ultima reîncărcare a reușit/)).toBeVisible();
});
