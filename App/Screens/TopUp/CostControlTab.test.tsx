import { act, fireEvent, screen } from '@testing-library/react-native';
import { gatewaySuccess, mockApi } from '../../../test/mockApi';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { CostControlTab } from './CostControlTab';

const [music, films, maps] = ['Muzică', 'Filme', 'Hărți'].map((offerName, i) => ({
  offerId: 5201 + i,
  offerName,
  offerCategoryCode: 'INET',
  allowOfferDelete: true,
}));

const getEndCall = ({ offerId }: typeof music) => `put offers/prepaid/available/${offerId}/`;

/** Shows three active offers. */
function openTab() {
  const calls = mockApi({
    [getEndCall(music)]: gatewaySuccess({}),
    [getEndCall(films)]: gatewaySuccess({}),
    'get offers/prepaid/current': gatewaySuccess({ activeOffersList: [films, maps] }),
    'get subscriber/cost-control': gatewaySuccess({}),
  });
  const visit = renderScreen(CostControlTab, undefined, () => {
    signIn({ legacyRole: { qlPhoneNumber: '40700100103', qlCustomerType: 'prepaid' } });
    store.dispatch(TopUpActions.getCurrentOffersSuccess({ activeOffersList: [music, films, maps] }));
    store.dispatch(TopUpActions.getAggregatedBenefitsSuccess({}));
  });
  return { ...visit, getCalls: () => calls.map(({ call }) => call) };
}
const getCard = (name: string) => screen.getByRole('button', { name: new RegExp(name) });
async function endOffer(name: string) {
  fireEvent.press(getCard(name));
  fireEvent.press(screen.getByRole('button', { name: 'Șterge oferta' }));
  fireEvent.press(screen.getByRole('button', { name: 'Da, dezactivez oferta' }));
  expect(await screen.findByText(`Ai dezactivat opțiunea ${name}`)).toBeVisible();
}

test('closes the card of an offer that has ended, and no other', async () => {
  openTab();
  fireEvent.press(getCard('Muzică'));
  fireEvent.press(getCard('Hărți'));
  act(() => void store.dispatch(TopUpActions.getCurrentOffersSuccess({ activeOffersList: [films, maps] })));
  expect(getCard('Filme')).toBeCollapsed();
  expect(getCard('Hărți')).toBeExpanded();
});

test('asks before ending another offer, also if a link has closed the screen while the last result was shown', async () => {
  const { close, reopen, getCalls } = openTab();
  await endOffer('Muzică');
  close();
  reopen();
  await endOffer('Filme');
  expect(getCalls()).toContain(getEndCall(films));
});
