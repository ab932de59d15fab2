import { screen, waitFor } from '@testing-library/react-native';
import { httpError, mockApi } from '../../../test/mockApi';
import { renderScreen } from '../../../test/renderScreen';
import { QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { FlexOptionsTab } from './FlexOptionsTab';

test('shows the plans of the previous visit if they fail to reload', async () => {
  mockApi({ 'get /bl/api/catalog/searchQuorvelOpen': httpError(500, {}) });
  renderScreen(FlexOptionsTab, {}, () => {
    const plan = { id: 7, externalId: '30007', name: 'Flex 7', salePrice: { amount: 7 } };
    store.dispatch(QuoFlexActions.getFlexOffersSuccess({ services: [plan] }));
    store.dispatch(
      TopUpActions.getCurrentOffersSuccess({ activeOffersList: [{ offerId: '30007', offerName: 'Flex 7' }] }),
    );
  });
  expect(screen.getByText('Flex 7')).toBeVisible();
  await waitFor(() => expect(store.getState().quoFlex.serverError).not.toBeNull());
  expect(screen.getByText('Flex 7')).toBeVisible();
});
