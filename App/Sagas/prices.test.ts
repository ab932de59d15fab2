import { act, renderHook, waitFor } from '@testing-library/react-native';
import { createElement, type PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import {
  createPendingResponse,
  gatewaySuccess,
  httpError,
  mockApi,
  NO_RESPONSE,
  primeSuccess,
} from '../../test/mockApi';
import { mockAppState } from '../../test/mockAppState';
import { signIn } from '../../test/signIn';
import { useArePricesOutdated, usePriceReload } from '../Components/Frame/usePriceReload';
import { createStore } from '../Shell/createStore';
import type { PriceList } from '../Store/prices';
import { QuoFlexActions } from '../Store/quoFlex';
import type { RootState } from '../Store/reducers';
import { TopUpActions } from '../Store/topUp';

/** Creates the store, and functions that render a hook and simulate a return to the app. */
function startApp() {
  jest.useFakeTimers();
  const changeAppState = mockAppState();
  const store = createStore();
  const wrapper = ({ children }: PropsWithChildren) => createElement(Provider, { store, children });
  return {
    store,
    render: <T>(hook: () => T) => renderHook(hook, { wrapper }),
    async returnAfter(minutes: number) {
      await changeAppState('background');
      jest.setSystemTime(Date.now() + minutes * 60_000);
      await changeAppState('active');
    },
  };
}

const offer = { offerId: '7', offerName: 'A', offerPrice: 7 };
const offers = [{ category: 'Quorvel TV', eligibleOffersList: [offer] }];

test.each<[PriceList, Record<string, unknown>, (state: RootState) => unknown]>([
  [
    'options',
    { 'get offers/prepaid/available': gatewaySuccess({ eligibleOptionsCategories: offers }) },
    ({ topUp }) => topUp.availableOffersList?.eligibleOptionsCategories?.[0]?.eligibleOffersList?.[0].offerPrice,
  ],
  [
    'TV options',
    { 'get /offers/prepaid/available': gatewaySuccess({ eligibleServicesCategories: offers }) },
    ({ quorvelTv }) => quorvelTv.availableOffers?.[0]?.offerPrice,
  ],
  [
    'roaming options',
    { 'get new_kivo_roaming_tariffs_prep.json': gatewaySuccess({ offersList: [offer] }) },
    ({ countries }) => countries.countryData?.offersList?.[0].offerPrice,
  ],
  [
    'phone numbers',
    { 'get /ppb/api/cyn/eligibility': primeSuccess({ value: [{ name: 'Gold', cost: 7 }] }) },
    ({ changeYourNumber }) => changeYourNumber.cards?.[0].cost,
  ],
  [
    'Flex plans',
    { 'get /bl/api/catalog/searchQuorvelOpen': primeSuccess({ services: [{ name: 'A', salePrice: { amount: 7 } }] }) },
    ({ quoFlex }) => quoFlex.flexOffers[0]?.salePrice?.amount,
  ],
  [
    'own Flex plan',
    { 'get open/api/schedule': primeSuccess({ id: 'F-1', amountEur: 7 }) },
    ({ quoFlex }) => quoFlex.quoFlexStatusData?.amountEur,
  ],
  [
    'credit in advance',
    { 'get /ppb/api/eia/order': primeSuccess({ value: { status: 1, debt: 7 } }) },
    ({ offerInAdvance }) => offerInAdvance.debt,
  ],
])(
  'reloads the prices of %s after hours in the background, until it succeeds',
  async (list, responses, selectPrice) => {
    jest.spyOn(console, 'error').mockImplementation();
    const { store, render, returnAfter } = startApp();
    signIn({ isSeamless: true, legacyRole: { customerType: 'prepaid', qlCustomerType: 'prepaid' } });
    render(() => usePriceReload(list));
    const isOutdated = () => store.getState().prices.outdated[list] !== undefined;

    const outage = Object.keys(responses).map((call) => [call, httpError(503, {})]);
    const calls = mockApi(Object.fromEntries(outage));
    await returnAfter(1);
    expect(calls).toEqual([]);
    expect(isOutdated()).toBe(false);

    await returnAfter(600);
    await act(() => jest.advanceTimersByTimeAsync(1000));
    expect(calls.length).toBeGreaterThan(0);
    expect(isOutdated()).toBe(true);

    mockApi(responses);
    await act(() => jest.advanceTimersByTimeAsync(10_000));
    expect(selectPrice(store.getState())).toBe(7);
    expect(isOutdated()).toBe(false);
  },
);

test('sells nothing until the prices are loaded, even if another screen that shows them closes', async () => {
  const { store, render, returnAfter } = startApp();
  const { result } = render(() => useArePricesOutdated('options'));
  const screenAbove = render(() => usePriceReload('options'));
  const request = 'get offers/prepaid/available';
  const calls = mockApi({ [request]: httpError(503, {}) });
  await returnAfter(60);
  screenAbove.unmount();
  await act(() => jest.advanceTimersByTimeAsync(60 * 60_000));
  expect(calls.length).toBeLessThan(70); // otherwise, all apps together would overload a server that is recovering
  expect(result.current).toBe(true);

  mockApi({ [request]: gatewaySuccess({ eligibleOptionsCategories: offers }) });
  act(() => void store.dispatch(TopUpActions.getAvailableOffersListRequest())); // by its refresh button
  await waitFor(() => expect(result.current).toBe(false));
});

test.each<PriceList>(['options', 'roaming options', 'Flex plans', 'own Flex plan'])(
  'sells nothing at the previous prices of %s on a screen that opens after the user has returned',
  async (list) => {
    const { render, returnAfter } = startApp();
    const calls = mockApi({});
    await returnAfter(60);
    expect(calls).toEqual([]);
    const { result } = render(() => useArePricesOutdated(list));
    await act(() => jest.advanceTimersByTimeAsync(100));
    expect(result.current).toBe(true);
    expect(calls).toHaveLength(1);
  },
);

test('doesn’t load the prices again that such a screen has loaded itself', async () => {
  const { store, render, returnAfter } = startApp();
  const calls = mockApi({ 'get offers/prepaid/available': gatewaySuccess({ eligibleOptionsCategories: offers }) });
  await returnAfter(60);
  render(() => usePriceReload('options'));
  store.dispatch(TopUpActions.getAvailableOffersListRequest());
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(render(() => useArePricesOutdated('options')).result.current).toBe(false);
  expect(calls).toHaveLength(1);
});

test.each([
  ['before they are loaded again', false],
  ['while they are being loaded', true],
])('sells no Flex plan at its previous price if the user selects another line %s', async (_, isLoading) => {
  const { render, returnAfter } = startApp();
  const calls = mockApi({ 'get /bl/api/catalog/searchQuorvelOpen': NO_RESPONSE });
  const renderSheet = () => render(() => useArePricesOutdated('Flex plans')).result;
  const selectLine = (qlPhoneNumber: string) => signIn({ legacyRole: { qlPhoneNumber } });
  selectLine('0700100103');
  await returnAfter(60);
  if (isLoading) renderSheet();
  await act(() => jest.advanceTimersByTimeAsync(100));
  act(() => void selectLine('0700100104'));
  const sheet = renderSheet();
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(sheet.current).toBe(true);
  expect(calls).toHaveLength(isLoading ? 2 : 1);
});

test('keeps new prices when the response to a request from hours ago arrives', async () => {
  jest.useFakeTimers();
  const toResponse = (amount: number) => primeSuccess({ services: [{ name: 'A', salePrice: { amount } }] });
  const { pending, respond } = createPendingResponse();
  const responses: Record<string, unknown> = { 'get /bl/api/catalog/searchQuorvelOpen': pending };
  mockApi(responses);
  const store = createStore();
  store.dispatch(QuoFlexActions.getFlexOffersAttempt());
  await jest.advanceTimersByTimeAsync(0);
  jest.setSystemTime(Date.now() + 60 * 60_000);
  responses['get /bl/api/catalog/searchQuorvelOpen'] = toResponse(7);
  await respond(toResponse(5));
  expect(store.getState().quoFlex.flexOffers).toMatchObject([{ salePrice: { amount: 7 } }]);
});
