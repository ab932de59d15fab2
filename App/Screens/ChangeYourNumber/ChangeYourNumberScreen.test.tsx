import { act, fireEvent, screen } from '@testing-library/react-native';
import { mockApi, primeSuccess } from '../../../test/mockApi';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import { ChangeYourNumberActions } from '../../Store/changeYourNumber';
import { store } from '../../Store/store';
import { ChangeYourNumberScreen } from './ChangeYourNumberScreen';

test('keeps the voucher of a previous visit, but not the numbers of the kind that was selected then', async () => {
  let respond = (_: unknown) => {};
  mockApi({
    'get /ppb/api/cyn/eligibility': primeSuccess({ value: [{ name: 'Gold', eligible: true, cost: 12 }] }),
    'get /srm/api/cyn/next/gold': new Promise((resolve) => (respond = resolve)),
  });
  const { close, reopen } = renderScreen(ChangeYourNumberScreen, undefined, () => {
    signIn({ isSeamless: true });
    store.dispatch(ChangeYourNumberActions.checkNumberVoucherSuccess(2, 'NUMAR2'));
  });
  fireEvent.press(await screen.findByRole('radio', { name: /Gold/ }));
  close();
  reopen();
  await screen.findByRole('radio', { name: /Gold/ });
  respond(primeSuccess([{ msisdnLocked: '722334455' }]));
  await act(() => new Promise(setImmediate));
  expect(screen.queryByText('0722334455')).toBeNull();
  expect(screen.getByText('Voucher aplicat: NUMAR2')).toBeVisible();
});
