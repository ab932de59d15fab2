import { act, screen } from '@testing-library/react-native';
import { renderScreen } from '../../../test/renderScreen';
import { PaymentLogActions } from '../../Store/paymentLog';
import { store } from '../../Store/store';
import { PaymentStatusNote } from './PaymentStatusNote';

test('mentions a recent payment, and disappears after half an hour', () => {
  jest.useFakeTimers();
  renderScreen(
    () => <PaymentStatusNote paymentKey="bill 7001" />,
    undefined,
    () => {
      store.dispatch(PaymentLogActions.beginPayment(1, 'bill 7001'));
      store.dispatch(PaymentLogActions.notePayment(1, 'done'));
    },
  );
  act(() => jest.advanceTimersByTime(10 * 60_000));
  expect(screen.getByText(/acum câteva minute/)).toBeVisible();
  act(() => jest.advanceTimersByTime(21 * 60_000));
  expect(screen.queryByText(/acum câteva minute/)).toBeNull();
});
