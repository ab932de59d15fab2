/*
 * Renders the SIM replacement screen against a mocked API and a payment log in which the last SIM
 * change got no answer, then moves fake time forward. It checks that the loaded PUK stays hidden
 * while that change is recent, and that a later retry brings it up.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { mockApi, primeSuccess } from '../../../test/mockApi';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import { PaymentLogActions } from '../../Store/paymentLog';
import { SimReplacementActions, simReplacementKey } from '../../Store/simReplacement';
import { store } from '../../Store/store';
import { SimReplacementScreen } from './SimReplacementScreen';

test('hides the PUK after a SIM change without a response, and can load it again later', async () => {
  jest.useFakeTimers();
  mockApi({ 'get /ppb/api/sr/simInfo': primeSuccess({ value: { imsi: '22601', puk1: '12345678', srn: '8940' } }) });
  renderScreen(SimReplacementScreen, undefined, () => {
    signIn({});
    // Uses the same IMSI as the mocked card, because the screen looks up the last change under a
    // key built from it.
    store.dispatch(PaymentLogActions.beginPayment(1, simReplacementKey('22601')));
    store.dispatch(PaymentLogActions.notePayment(1, 'unanswered'));
    store.dispatch(SimReplacementActions.getSimInfoAttempt());
  });
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.queryByText('12345678')).toBeNull();
  // Lets the change grow old enough for the missing data to count as an error, which shows the
  // retry button.
  await act(() => jest.advanceTimersByTimeAsync(6 * 60_000));
  fireEvent.press(screen.getByText(/ncearcă|ncarcă/));
  expect(await screen.findByText('12345678')).toBeVisible();
});
