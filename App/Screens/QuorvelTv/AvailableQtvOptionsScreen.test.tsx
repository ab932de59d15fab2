import { fireEvent, screen } from '@testing-library/react-native';
import { mockApi } from '../../../test/mockApi';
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
