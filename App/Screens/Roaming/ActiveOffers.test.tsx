import { fireEvent, screen } from '@testing-library/react-native';
import { mockApi, NO_RESPONSE } from '../../../test/mockApi';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import { CountriesActions } from '../../Store/countries';
import { useAppSelector } from '../../Store/hooks';
import { RoamingActions } from '../../Store/roamingState';
import { store } from '../../Store/store';
import { ActiveOffers } from './ActiveOffers';

function Offers() {
  const user = useAppSelector(({ auth }) => auth.user);
  return user && <ActiveOffers user={user} />;
}

test.each([
  ['refused', { transactionStatus: 2, transactionFault: { faultCode: 'EC00004' } }, 'Eroare'],
  ['no response', undefined, 'Nu am primit confirmarea'],
])('reports an error about ending an option only if that was refused: %s', async (_, response, title) => {
  mockApi({
    'delete offers/postpaid/current/40700100104/7/1/2/': response,
    'get offers/postpaid/current/40700100104/7/': NO_RESPONSE,
    'get offers/postpaid/available/40700100104/7/': NO_RESPONSE,
  });
  renderScreen(Offers, undefined, () => {
    signIn({ legacyRole: { qlPhoneNumber: '40700100104', qlSid: '7', qlCustomerType: 'postpaid' } });
    const offer = { offerId: 1, offerName: 'Europa Plus' };
    store.dispatch(CountriesActions.CSSuccess({ countryList: [], offersList: [{ ...offer, offerPrice: 4 }] }));
    store.dispatch(RoamingActions.getActiveOffersListSuccess({ activeOffersList: [{ ...offer, instanceId: 2 }] }));
  });
  fireEvent.press(screen.getByText('Europa Plus'));
  fireEvent.press(await screen.findByText('dezactivare'));
  fireEvent.press(await screen.findByText('DA'));
  expect(await screen.findByText(title)).toBeVisible();
});
