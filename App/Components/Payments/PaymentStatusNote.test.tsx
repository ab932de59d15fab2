import { act, screen } from '@testing-library/react-native';
import { renderScreen } from '../../../tools/renderScreen';
import { PaymentLogActions } from '../../Store/payments';
import { store } from '../../Store/store';
import { PaymentStatusNote } from './PaymentStatusNote';

test('what was done a few minutes ago is told no longer than that, also on a screen that stays open', () => {
  jest.useFakeTimers();
  renderScreen(
    () => <PaymentStatusNote paymentKey="bill 7001" />,
    undefined,
    () => {
      store.dispatch(PaymentLogActions.beginPayment(1, 'bill 7001'));
      store.dispatch(PaymentLogActions.notePayment(1, 'done'));
    },
  );
  act(() => jest.advanceTimersByTime(10 * 60_000)); // some back ends take longer than others
  expect(screen.getByText(/acum câteva minute/)).toBeVisible();
  act(() => jest.advanceTimersByTime(21 * 60_000));
  expect(screen.queryByText(/acum câteva minute/)).toBeNull();
});
