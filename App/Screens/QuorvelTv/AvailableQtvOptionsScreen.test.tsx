import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { gatewaySuccess, mockApi } from '../../../test/mockApi';
import { mockAppState } from '../../../test/mockAppState';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import { store } from '../../Store/store';
import { AvailableQtvOptionsScreen } from './AvailableQtvOptionsScreen';

test('closes its sheet with the screen, so that the next TV screen doesn’t open it', async () => {
  const eligibleOffersList = [{ offerName: 'Sport', offerPrice: 5 }];
  const eligibleServicesCategories = [{ category: 'Quorvel TV', eligibleOffersList }];
  mockApi({ 'get /offers/prepaid/available': { transactionSuccess: { eligibleServicesCategories } } });
  renderScreen(AvailableQtvOptionsScreen, undefined, () => signIn({ legacyRole: { qlCustomerType: 'prepaid' } }));
  fireEvent.press(await screen.findByRole('button', { name: 'Activează opțiune' }));
  expect(screen.getByText('Activezi opțiunea?')).toBeVisible();
  screen.unmount();
  expect(store.getState().quorvelTv).toMatchObject({ isModalVisible: false, loading: false });
});

const OPTIONS = '/offers/prepaid/available';
const offers = (offerPrice: number) =>
  gatewaySuccess({
    eligibleServicesCategories: [
      { category: 'Quorvel TV', eligibleOffersList: [{ offerName: 'Sport', offerPrice, promoId: `P${offerPrice}` }] },
    ],
  });

test('sells an option at the price that the user has seen, even after hours in the background', async () => {
  const changeAppState = mockAppState();
  const responses: Record<string, unknown> = { [`get ${OPTIONS}`]: offers(4), [`put ${OPTIONS}`]: gatewaySuccess({}) };
  const calls = mockApi(responses);
  renderScreen(AvailableQtvOptionsScreen, undefined, () =>
    signIn({ isSeamless: true, legacyRole: { qlCustomerType: 'prepaid' } }),
  );
  fireEvent.press(await screen.findByRole('button', { name: 'Activează opțiune' }));
  expect(await screen.findByText(/4 ?€.*Sport|Sport.*4 ?€/)).toBeVisible();

  responses[`get ${OPTIONS}`] = offers(7);
  const now = Date.now();
  await changeAppState('background');
  jest.spyOn(Date, 'now').mockReturnValue(now + 3_600_000);
  await changeAppState('active');
  expect(await screen.findByText('Prețul s-a schimbat. Acum este 7€.')).toBeVisible();
  fireEvent.press(screen.getByRole('button', { name: 'Continuă' }));
  await waitFor(() => expect(calls).toContainEqual({ call: `put ${OPTIONS}`, body: { promoId: 'P7' } }));
});
