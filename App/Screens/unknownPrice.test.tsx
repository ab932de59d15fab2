import { fireEvent, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import type { Action } from 'redux';
import { mockApi } from '../../test/mockApi';
import { renderScreen } from '../../test/renderScreen';
import { signIn } from '../../test/signIn';
import { CartActions } from '../Store/cart';
import { CountriesActions } from '../Store/countries';
import { ProductDetailsActions } from '../Store/productDetails';
import { QuoFlexActions } from '../Store/quoFlex';
import { RoamingActions } from '../Store/roamingState';
import { SimOnlyActions } from '../Store/simOnly';
import { store } from '../Store/store';
import { SubscriptionActions } from '../Store/subscription';
import { TierCards } from './ChangeYourNumber/TierCards';
import { QuoFlexOptionDetailsScreen } from './QuoFlex/QuoFlexOptionDetailsScreen';
import { CountryOptions } from './Roaming/CountryOptions';
import { ProductDetails } from './Shop/ProductDetails';
import { MifiScreen } from './ShopPlans/MifiScreen';
import { SimScreen } from './ShopPlans/SimScreen';
import { SubscriptionScreen } from './ShopPlans/SubscriptionScreen';

const offer = { name: 'Offer', defaultSku: { id: 'SKU', active: true } };
const country = { countryName: 'Grecia', RelatedOffers: [7] };
const chooseTier = jest.fn();

test.each<[string, ComponentType, () => Action | undefined, button: RegExp]>([
  [
    'a plan with a number',
    SubscriptionScreen,
    () => SubscriptionActions.getSubscriptionSuccess({ services: [offer] }),
    /numar nou/i,
  ],
  ['a SIM card', SimScreen, () => SimOnlyActions.getSimProductSuccess(offer), /cos/i],
  ['a router', MifiScreen, () => CartActions.getMifiDataSuccess({ products: [offer], services: [offer] }), /cos/i],
  [
    'a phone',
    () => <ProductDetails product={offer} />,
    () => ProductDetailsActions.getProductSuccess(offer, [], []),
    /co[sș]/i,
  ],
  [
    'another Flex plan',
    QuoFlexOptionDetailsScreen,
    () => {
      store.dispatch(QuoFlexActions.getQuoFlexStatusDataSuccess({ payload: { id: 'FS-1' } }));
      return QuoFlexActions.setFlexProps('selectedFlexOffer', offer);
    },
    /Activează/,
  ],
  [
    'a roaming option',
    () => <CountryOptions user={store.getState().auth.user as never} country={country} />,
    () => {
      signIn({ legacyRole: { qlCustomerType: 'postpaid' } });
      store.dispatch(CountriesActions.CSSuccess({ offersList: [{ offerId: 7, offerName: 'Europa' }] }));
      return RoamingActions.getElligibleSuccess([{ offerId: 7 }]);
    },
    /Activează/,
  ],
  [
    'a phone number',
    () => <TierCards tiers={[{ name: 'Gold', eligible: true }]} onChoose={chooseTier} />,
    () => undefined,
    /Gold/,
  ],
])('disables buying %s without a price', (_, Screen, createAction, name) => {
  const calls = mockApi({});
  renderScreen(Screen, undefined, () => {
    const action = createAction();
    if (action) store.dispatch(action);
  });
  expect(screen.getAllByText(/Preț indisponibil/)).not.toHaveLength(0);
  const callCount = calls.length;
  const [button] = screen.getAllByRole(/Gold/.test(name.source) ? 'radio' : 'button', { name });
  expect(button).toBeDisabled();
  fireEvent.press(button);
  expect([calls.length, chooseTier.mock.calls]).toEqual([callCount, []]);
});
