import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { gatewaySuccess, mockApi, NO_RESPONSE } from '../../../test/mockApi';
import { mockAppState } from '../../../test/mockAppState';
import { renderScreen } from '../../../test/renderScreen';
import '../../Components/TopUp/TopUpSheet';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { OptionDetailsScreen } from './OptionDetailsScreen';

beforeEach(() => jest.useFakeTimers()); // for the sheet's animation

const { getBalanceAttempt, getBalanceSuccess, setTopUpProps } = TopUpActions;
const option = { offerId: '7', offerName: 'Nationala 8 GB', offerPrice: 5, allowPayByCredit: true };

test.each([
  ['too little', [getBalanceSuccess({ balance: '3.50' })], 'Credit insuficient'],
  ['just enough', [getBalanceSuccess({ balance: '5.00' })], /Vrei să activezi/],
  [
    'enough after a top-up, while the balance reloads',
    [getBalanceSuccess({ balance: '3.50' }), getBalanceAttempt()],
    /Vrei să activezi/,
  ],
])('checks the credit before buying an option: %s', async (_, credit, expected) => {
  mockApi({ 'get subscriber/prepaid/balance/credit': NO_RESPONSE });
  renderScreen(OptionDetailsScreen);
  act(() => void [setTopUpProps('selectedOffer', option), ...credit].map(store.dispatch));
  fireEvent.press(await screen.findByRole('button', { name: 'Activează cu credit existent' }));
  expect(await screen.findByText(expected)).toBeTruthy();
});

test('offers a top-up first if the credit was spent while the user was away', async () => {
  const changeAppState = mockAppState();
  mockApi({ 'get subscriber/prepaid/balance/credit': gatewaySuccess({ balance: 1 }) });
  renderScreen(OptionDetailsScreen);
  act(() => void [setTopUpProps('selectedOffer', option), getBalanceSuccess({ balance: 5 })].map(store.dispatch));
  await changeAppState('background');
  jest.setSystemTime(Date.now() + 3_600_000);
  await changeAppState('active');
  await waitFor(() => expect(store.getState().topUp.balance).toBe(1));
  fireEvent.press(screen.getByRole('button', { name: 'Activează cu credit existent' }));
  expect(await screen.findByText('Credit insuficient')).toBeTruthy();
});
