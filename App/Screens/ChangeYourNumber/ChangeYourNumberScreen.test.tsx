import { act, fireEvent, screen } from '@testing-library/react-native';
import { createPendingResponse, mockApi, primeSuccess } from '../../../test/mockApi';
import { mockAppState } from '../../../test/mockAppState';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import { ChangeYourNumberActions } from '../../Store/changeYourNumber';
import { PaymentLogActions } from '../../Store/payments';
import { store } from '../../Store/store';
import { creditKey } from '../../Store/topUp';
import { ChangeYourNumberScreen } from './ChangeYourNumberScreen';

test('keeps the voucher of a previous visit, but not the numbers of the kind that was selected then', async () => {
  const { pending, respond } = createPendingResponse();
  mockApi({
    'get /ppb/api/cyn/eligibility': primeSuccess({ value: [{ name: 'Gold', eligible: true, cost: 12 }] }),
    'get /srm/api/cyn/next/gold': pending,
  });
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

test('shows a new price, less the voucher, before the user confirms it', async () => {
  const changeAppState = mockAppState();
  const ELIGIBILITY = 'get /ppb/api/cyn/eligibility';
  const tiers = (cost: number) => primeSuccess({ value: [{ name: 'Gold', eligible: true, cost }] });
  const responses: Record<string, unknown> = {
    [ELIGIBILITY]: tiers(12),
    'get /srm/api/cyn/next/gold': primeSuccess([{ msisdnLocked: '722334455' }]),
  };
  mockApi(responses);
  renderScreen(ChangeYourNumberScreen, undefined, () => {
    signIn({ isSeamless: true });
    store.dispatch(ChangeYourNumberActions.checkNumberVoucherSuccess(2, 'NUMAR2'));
  });
  fireEvent.press(await screen.findByRole('radio', { name: /Gold/ }));
  fireEvent.press(await screen.findByText('0722334455'));
  fireEvent.press(screen.getByRole('button', { name: 'Schimbă numărul' }));
  await screen.findByRole('button', { name: 'Da, schimb numărul' });

  const { pending, respond } = createPendingResponse();
  responses[ELIGIBILITY] = pending;
  const now = Date.now();
  await changeAppState('background');
  jest.spyOn(Date, 'now').mockReturnValue(now + 3_600_000);
  await changeAppState('active');
  expect(screen.queryByRole('button', { name: 'Da, schimb numărul' })).toBeNull(); // loading
  await act(() => respond(tiers(15)));
  expect(await screen.findByText('Prețul s-a schimbat. Acum este 13€.')).toBeVisible();
  expect(screen.getByRole('button', { name: 'Da, schimb numărul' })).toBeEnabled();
  expect(screen.getByText(/0722334455.* 13€/)).toBeTruthy();
});

test('warns users whose credit is too low if they have just topped up', async () => {
  mockApi({ 'get /ppb/api/cyn/eligibility': primeSuccess({ value: [] }) });
  renderScreen(ChangeYourNumberScreen, undefined, () => {
    signIn({ isSeamless: true, legacyRole: { qlPhoneNumber: '40700100103' } });
    store.dispatch(PaymentLogActions.beginPayment(1, creditKey('0700100103')));
    store.dispatch(PaymentLogActions.notePayment(1, 'unanswered'));
  });
  act(() => {
    store.dispatch(ChangeYourNumberActions.setCynModalContent('insufficientFunds'));
    store.dispatch(ChangeYourNumberActions.setCynModal(true));
  });
  expect(await screen.findByText(/Nu știm dacă ultima plată a fost făcută/)).toBeVisible();
});
