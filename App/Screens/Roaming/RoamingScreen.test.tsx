import { act, fireEvent, screen } from '@testing-library/react-native';
import { mockApi, NO_RESPONSE } from '../../../test/mockApi';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import { GATEWAY_FAULT_CODES } from '../../Localisation/roamingTexts';
import { topUpTexts } from '../../Localisation/topUpTexts';
import { CountriesActions } from '../../Store/countries';
import { RoamingActions } from '../../Store/roamingState';
import { store } from '../../Store/store';
import { RoamingScreen } from './RoamingScreen';

const tariffs = {
  countryList: [{ countryName: 'Franța', countryCodeISO: 'FR', RelatedOffers: [1] }],
  offersList: [{ offerId: 1, offerName: 'Europa Plus', offerPrice: 4 }],
};
const PENDING: Record<string, unknown> = new Proxy({}, { get: () => NO_RESPONSE, has: () => true });
const selectNumber = (qlPhoneNumber: string, qlCustomerType = 'prepaid') =>
  signIn({ legacyRole: { qlPhoneNumber, qlCustomerType } });

/** Opens the question whether to buy an option. */
async function openOption(customerType?: string) {
  mockApi(PENDING);
  const link = { deeplink: '/new-kivo/roaming-travelling/fr/?utm_source=mail' };
  renderScreen(RoamingScreen, link, () => selectNumber('40700100117', customerType));
  act(() => {
    store.dispatch(CountriesActions.CSSuccess(tariffs));
    store.dispatch(RoamingActions.getElligibleSuccess([{ offerId: 1, offerName: 'Europa Plus' }]));
    store.dispatch(RoamingActions.getActiveOffersListFailure()); // otherwise, the screen waits for them
  });
  fireEvent.press(await screen.findByText('Activează opțiunea'));
  expect(await screen.findByText('Confirmă activarea')).toBeOnTheScreen();
}

test('closes the question about an option when another number is selected', async () => {
  await openOption();
  act(() => void selectNumber('40700100127'));
  expect(screen.queryByText('Confirmă activarea')).toBeNull();
});

test.each([
  ['refused', GATEWAY_FAULT_CODES.EC04103, 'A apărut o eroare'],
  ['no response', topUpTexts.activationUnknown, 'Nu am primit confirmarea'],
])('reports an error about an option only if the purchase was refused: %s', async (_, reason, title) => {
  await openOption();
  act(() => void store.dispatch(RoamingActions.activateRoamingOfferFailure(reason)));
  expect(await screen.findByText(title)).toBeOnTheScreen();
});

test.each([
  ['a prepaid customer whose offers are unknown', 'prepaid', undefined, 1],
  ['a prepaid customer without a national offer', 'prepaid', false, 0],
  ['a customer with a contract', 'postpaid', true, 0],
])('warns only customers who may lose a national offer: %s', async (_, customerType, isNational, warnings) => {
  await openOption(customerType);
  const activeOffersList = [{ offerId: 2, isNational }];
  if (isNational !== undefined)
    act(() => void store.dispatch(RoamingActions.getActiveOffersListSuccess({ activeOffersList })));
  expect(screen.queryAllByText(topUpTexts.endsNationalOffers)).toHaveLength(warnings);
});
