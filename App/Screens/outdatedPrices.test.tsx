import { act, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { mockApi } from '../../test/mockApi';
import { renderScreen } from '../../test/renderScreen';
import { signIn } from '../../test/signIn';
import { FlexPlanSheet, openFlexSwitch } from '../Components/Flex/FlexPlanSheet';
import { TopUpModal } from '../Components/TopUp/TopUpModal';
import '../Components/TopUp/TopUpSheet';
import { PRICE_UNKNOWN } from '../Localisation/paymentStatusTexts';
import { ChangeYourNumberActions } from '../Store/changeYourNumber';
import { OfferInAdvanceActions } from '../Store/offerInAdvance';
import { PriceActions, type PriceList } from '../Store/prices';
import { QuoFlexActions } from '../Store/quoFlex';
import { store } from '../Store/store';
import { TopUpActions } from '../Store/topUp';
import { openTopUp } from '../Store/topUpSheet';
import { ChangeNumberSheet } from './ChangeYourNumber/ChangeNumberSheet';
import { OfferInAdvanceDetailsScreen } from './OfferInAdvance/OfferInAdvanceDetailsScreen';
import { OptionSheet } from './QuorvelTv/OptionSheet';
import { openSheet } from './QuorvelTv/sheet';
import { PaymentOverlay } from './Roaming/PaymentOverlay';

const ignore = () => {};
const option = { offerId: 7, offerName: 'Net', offerPrice: 5 };
const selectOption = () => store.dispatch(TopUpActions.setTopUpProps('selectedOffer', option));

test.each<[string, PriceList, ComponentType, open: () => void, button: string]>([
  [
    'an option from credit',
    'options',
    TopUpModal,
    () => {
      selectOption();
      openTopUp('activatePrepaidOffer', { kind: 'option', isFromCredit: true });
    },
    'Da, activez oferta',
  ],
  [
    'an option by card',
    'options',
    TopUpModal,
    () => {
      selectOption();
      openTopUp('activateOfferPaymentWithCard', { kind: 'option', isFromCredit: false });
    },
    'Plătește',
  ],
  [
    'an expired Flex plan',
    'own Flex plan',
    TopUpModal,
    () => {
      const payload = { id: 'F-1', offerName: 'Flex', amountEur: 5, gracePeriod: true };
      store.dispatch(QuoFlexActions.getQuoFlexStatusDataSuccess({ payload }));
      openTopUp('quoFlexManualPayment', { kind: 'Flex plan' });
    },
    'Plătește',
  ],
  [
    'another Flex plan',
    'Flex plans',
    FlexPlanSheet,
    () => {
      store.dispatch(QuoFlexActions.setFlexProps('selectedFlexOffer', { name: 'Flex', salePrice: { amount: 5 } }));
      openFlexSwitch();
    },
    'Activează oferta',
  ],
  [
    'a roaming option',
    'roaming options',
    () => <PaymentOverlay visible user={store.getState().auth.user as never} offer={option} closeModal={ignore} />,
    ignore,
    'Activează opțiunea',
  ],
  [
    'a TV option',
    'TV options',
    () => <OptionSheet offer={{ offerName: 'Sport', offerPrice: 5 }} />,
    () => openSheet('activateOffer'),
    'Continuă',
  ],
  [
    'a phone number',
    'phone numbers',
    () => <ChangeNumberSheet price={5} />,
    () => store.dispatch(ChangeYourNumberActions.setCynModal(true)),
    'Da, schimb numărul',
  ],
  [
    'credit in advance',
    'credit in advance',
    OfferInAdvanceDetailsScreen,
    () => store.dispatch(OfferInAdvanceActions.getEiaOrderSuccess({ value: { status: 1, debt: 5 } })),
    'Returnează creditul primit',
  ],
])('waits for the current price of %s, and says so if it can’t be loaded', async (_, list, Sheet, open, name) => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation();
  mockApi({});
  const legacyRole = { qlPhoneNumber: '0700100103', qlCustomerType: 'prepaid' };
  renderScreen(Sheet, undefined, () => signIn({ isSeamless: true, legacyRole }));
  act(open);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  const getState = () => [screen.queryByRole('button', { name }) !== null, screen.queryByText(PRICE_UNKNOWN) !== null];
  expect(getState()).toEqual([true, false]);
  act(() => void store.dispatch(PriceActions.expirePrices([list])));
  expect(getState()).toEqual([false, false]);
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(getState()).toEqual([false, true]);
  act(() => void store.dispatch(PriceActions.endPriceReload(list)));
  expect(getState()).toEqual([true, false]);
});
