/*
 * Loads the credit twice through the store and checks that the header shows the time of the latest
 * load each time.
 */
import { act, screen } from '@testing-library/react-native';
import { renderScreen } from '../../../test/renderScreen';
import { createAppUser } from '../../Customer/appUser';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { AccountHeader } from './AccountHeader';

test('shows when the credit was loaded', () => {
  const user = createAppUser({ accessToken: '', refreshToken: '', isSeamless: true });
  renderScreen(() => <AccountHeader user={user} onRefresh={() => {}} />);
  // Month 0 is January, so minute 5 gives 09:05 in local time. The plus sign turns the date into
  // milliseconds.
  const loadCredit = (minute: number) =>
    act(() => void store.dispatch(TopUpActions.getBalanceSuccess({ balance: 7 }, +new Date(2027, 0, 1, 9, minute))));
  loadCredit(5);
  expect(screen.getByText(/Actualizat la ora\s09:05/)).toBeVisible();
  loadCredit(20); // after a top-up
  expect(screen.getByText(/Actualizat la ora\s09:20/)).toBeVisible();
});
