import { act, fireEvent, screen } from '@testing-library/react-native';
import { gatewaySuccess, mockApi } from '../../../test/mockApi';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import type { OwnOffer } from '../../Store/prepaidOffers';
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
function openTab(firstOffer: OwnOffer = music, responses = {}) {
  const calls = mockApi({
    [getEndCall(music)]: gatewaySuccess({}),
    [getEndCall(films)]: gatewaySuccess({}),
    'get offers/prepaid/current': gatewaySuccess({ activeOffersList: [films, maps] }),
    'get subscriber/cost-control': gatewaySuccess({}),
    ...responses,
  });
  const visit = renderScreen(CostControlTab, undefined, () => {
    signIn({ legacyRole: { qlPhoneNumber: '40700100103', qlCustomerType: 'prepaid' } });
    store.dispatch(TopUpActions.getCurrentOffersSuccess({ activeOffersList: [firstOffer, films, maps] }));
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

test('doesn’t offer to stop a renewal again if there was no response, because that could delete the offer', async () => {
  const renewingOffer = { ...music, isRenewable: true };
  openTab(renewingOffer, {
    [getEndCall(music)]: undefined,
    'get offers/prepaid/current': gatewaySuccess({ activeOffersList: [renewingOffer] }),
  });
  fireEvent.press(getCard('Muzică'));
  fireEvent.press(screen.getByRole('button', { name: 'Opreşte recurența' }));
  fireEvent.press(screen.getByRole('button', { name: 'Da, dezactivez recurența ofertei' }));
  expect(await screen.findByText('Nu am primit confirmarea')).toBeVisible();
  expect(getCard('Muzică')).toBeExpanded();
  expect(screen.queryByRole('button', { name: 'Opreşte recurența' })).toBeNull();
});

test('asks before ending another offer, also if a link has closed the screen while the last result was shown', async () => {
  const { close, reopen, getCalls } = openTab();
  await endOffer('Muzică');
  close();
  reopen();
  await endOffer('Filme');
  expect(getCalls()).toContain(getEndCall(films));
});
