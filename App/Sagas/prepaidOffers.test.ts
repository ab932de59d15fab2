import { waitFor } from '@testing-library/react-native';
import {
  createPendingResponse,
  flushPromises,
  gatewayError,
  gatewaySuccess,
  httpError,
  mockApi,
  primeSuccess,
} from '../../test/mockApi';
import { signIn } from '../../test/signIn';
import type { AppUser } from '../Customer/appUser';
import { PAYU_BROWSER_PROPS } from '../Services/payment';
import { createStore } from '../Shell/createStore';
import { AppActions } from '../Store/app';
import { OfferInAdvanceActions } from '../Store/offerInAdvance';
import { PaymentActions } from '../Store/payment';
import { getPaymentStatus } from '../Store/paymentLog';
import { QuoFlexActions } from '../Store/quoFlex';
import { getMissingCredit, isCreditPending, optionKey, TopUpActions } from '../Store/topUp';

const CURRENT = 'get offers/prepaid/current';
const BENEFITS = 'get subscriber/cost-control';
const BALANCE = 'get subscriber/prepaid/balance/credit';
const STATUS = 'get open/api/schedule';
const CHANGE = 'put offers/prepaid/available/5201/';
const lists = {
  [CURRENT]: gatewaySuccess({ activeOffersList: [] }),
  [BENEFITS]: gatewaySuccess({}),
  [BALANCE]: gatewaySuccess({ balance: 3 }),
};

function startWithResponses(table: Record<string, unknown>) {
  const calls = mockApi({ ...lists, ...table });
  const store = createStore();
  signIn({
    webUser: { username: 'elena' },
    legacyUser: { qlSsoUsername: 'elena' },
    legacyRole: { qlPhoneNumber: '40700100103', qlCustomerType: 'prepaid' },
  });
  return {
    store,
    getCalls: () => calls.map(({ call }) => call),
    getBody: (name: string) => calls.find(({ call }) => call === name)?.body,
  };
}

const offer = { offerId: '5201', customerType: 'prepaid', qlPhoneNumber: '40700100103' };
const payer = { topUpEmail: 'elena@example.ro', topUpFirstName: 'Elena', topUpLastName: 'Marin' };
const bySavedCard = { tokenId: 'ID1', directPaymentWithNewCard: false, saveCreditCard: false };
const byNewCard = { directPaymentWithNewCard: true, saveCreditCard: true };

test.each([
  ['success', gatewaySuccess({}), 'activatePrepaidOfferSuccess', false],
  ['declined', gatewayError({ faultCode: 'EC04105' }), 'activatePrepaidOfferFailure', false],
  ['no response', undefined, 'activatePrepaidOfferFailure', true],
  ['a firewall’s web page', '<html></html>', 'activatePrepaidOfferFailure', true],
])('buys an offer from credit: %s', async (_, response, modalContent, isOutcomeUnknown) => {
  jest.spyOn(console, 'error').mockImplementation();
  const { store, getCalls, getBody } = startWithResponses({ [CHANGE]: response });
  store.dispatch(TopUpActions.activatePrepaidOfferRequest(offer));
  store.dispatch(TopUpActions.activatePrepaidOfferRequest(offer));
  await waitFor(() =>
    expect(store.getState().topUp).toMatchObject({ modalContent, isPaying: false, isOutcomeUnknown }),
  );
  // After a declined purchase, only the credit is reloaded, because it may have been too low.
  const reloads =
    modalContent === 'activatePrepaidOfferFailure' && !isOutcomeUnknown ? [BALANCE] : [BALANCE, CURRENT, BENEFITS];
  await waitFor(() => expect(getCalls()).toEqual([CHANGE, ...reloads]));
  expect(getBody(CHANGE)).toEqual({ operation: '1' });
});

const listPeriods = (...startDates: string[]) => ({
  activeOffersList: startDates.map((startDate) => ({ offerId: '5201', offerName: '', startDate })),
});
test.each([
  ['has a new period', ['2026-12-30'], 'activatePrepaidOfferSuccess'],
  ['is listed twice', ['2026-12-01', '2026-12-01'], 'activatePrepaidOfferSuccess'],
  ['has the same period', ['2026-12-01'], 'activatePrepaidOfferFailure'],
  ['has ended', [], 'activatePrepaidOfferFailure'],
])('verifies a purchase whose response was lost: the offer %s', async (_, startDates, modalContent) => {
  const { store } = startWithResponses({
    [CHANGE]: undefined,
    [CURRENT]: gatewaySuccess(listPeriods(...startDates)),
  });
  store.dispatch(TopUpActions.getCurrentOffersSuccess(listPeriods('2026-12-01')));
  store.dispatch(TopUpActions.activatePrepaidOfferRequest(offer));
  await waitFor(() => expect(store.getState().topUp).toMatchObject({ modalContent, isPaying: false }));
});

test('doesn’t take the last purchase of an offer for the next one, whose response was lost', async () => {
  const responses = [gatewaySuccess({}), undefined];
  const { store } = startWithResponses({
    [CHANGE]: () => responses.shift(),
    [CURRENT]: () => gatewaySuccess(listPeriods(responses.length ? '2026-12-01' : '2026-12-30')),
  });
  store.dispatch(TopUpActions.getCurrentOffersSuccess(listPeriods('2026-12-01')));
  for (const modalContent of ['activatePrepaidOfferSuccess', 'activatePrepaidOfferFailure']) {
    store.dispatch(TopUpActions.activatePrepaidOfferRequest(offer));
    await waitFor(() => expect(store.getState().topUp).toMatchObject({ modalContent, isPaying: false }));
  }
});

test('reports insufficient credit that was unknown before', async () => {
  const { store } = startWithResponses({ [CHANGE]: gatewayError({}), [BALANCE]: gatewaySuccess({ balance: 1 }) });
  const option = { offerId: '5201', offerName: 'Extra 1 GB', offerPrice: 2 };
  store.dispatch(TopUpActions.setTopUpProps('selectedOffer', option));
  expect(getMissingCredit(store.getState().topUp)).toBe(0);
  store.dispatch(TopUpActions.activatePrepaidOfferRequest(offer));
  await waitFor(() => expect(store.getState().topUp.modalContent).toBe('activatePrepaidOfferInsufficientFunds'));
  expect(getMissingCredit(store.getState().topUp)).toBe(1);
});

test.each([
  ['isn’t counted yet', 1, true],
  ['is counted', 6, false],
])('detects whether an offer was declined because of a pending top-up, which %s', async (_, reported, isPending) => {
  const { store } = startWithResponses({
    'post payment/recharge': gatewaySuccess({}),
    [CHANGE]: gatewayError({}),
    [BALANCE]: gatewaySuccess({ balance: reported }),
  });
  store.dispatch(TopUpActions.getBalanceSuccess({ balance: 1 }));
  store.dispatch(TopUpActions.setTopUpProps('selectedOffer', { offerId: '5201', offerName: '1 GB', offerPrice: 2 }));
  const card = { cardToken: 'T1', directPaymentWithNewCard: false, saveCreditCard: false };
  store.dispatch(TopUpActions.topUpAttempt({ topUpAmount: 5, ...card }));
  await waitFor(() => expect(store.getState().topUp).toMatchObject({ modalContent: 'topUpSuccess', balance: 6 }));
  store.dispatch(TopUpActions.activatePrepaidOfferRequest(offer));
  await waitFor(() => expect(store.getState().topUp.modalContent).toBe('activatePrepaidOfferFailure'));
  expect(isCreditPending(store.getState().topUp)).toBe(isPending);
});

test.each([
  ['all of it is paid back', 5, 5, { allowPayByCard: true }],
  ['a part is paid back', 5, 3, {}],
  ['the debt is unknown', undefined, 5, {}],
])('updates the open offer after a user who owes credit has topped up: %s', async (_, debt, topUpAmount, changes) => {
  const option = { offerId: '5201', offerName: 'Extra 1 GB', offerPrice: 2 };
  const { store, getCalls } = startWithResponses({
    'post payment/recharge': gatewaySuccess({}),
    'get offers/prepaid/available': gatewaySuccess({ eligibleOptionsCategories: [{ eligibleOffersList: [option] }] }),
  });
  store.dispatch(OfferInAdvanceActions.getEiaOrderSuccess({ value: { status: 1, debt } }));
  store.dispatch(TopUpActions.setTopUpProps('selectedOffer', option));
  store.dispatch(TopUpActions.getAvailableOffersListSuccess({}));
  const card = { cardToken: 'T1', directPaymentWithNewCard: false, saveCreditCard: false };
  store.dispatch(TopUpActions.topUpAttempt({ topUpAmount, ...card }));
  await waitFor(() => expect(getCalls()).toContain('get /ppb/api/eia/order')); // requested after the offers
  expect(store.getState().topUp.selectedOffer).toEqual({ ...option, ...changes });
});

test.each([
  ['success', bySavedCard, gatewaySuccess({}), 'activatePrepaidOfferSuccess'],
  ['the bank has to confirm', bySavedCard, gatewaySuccess({ url3DS: 'https://bank' }), 'activateOfferNoSavedCard'],
  ['a new card', byNewCard, gatewaySuccess({ htmlForm: '<p>' }), 'activateOfferNoSavedCard'],
  [
    'a new card that isn’t saved',
    { ...byNewCard, saveCreditCard: false },
    gatewaySuccess({ htmlForm: '<p>' }),
    'activateOfferNoSavedCard',
  ],
  ['no page to enter a new card', byNewCard, gatewaySuccess({}), 'activatePrepaidOfferFailure'],
  ['declined', bySavedCard, gatewayError({ faultCode: 'EC02406' }), 'activatePrepaidOfferFailure'],
])('buys an offer by card: %s', async (_, card, response, modalContent) => {
  jest.spyOn(console, 'error').mockImplementation();
  const { store, getCalls, getBody } = startWithResponses({ 'post payment/reo': response });
  store.dispatch(TopUpActions.activateOfferByCardAttempt({ offerId: '5201', ...payer, ...card }));
  await waitFor(() => expect(store.getState().topUp).toMatchObject({ modalContent, isPaying: false }));
  const newCard = card.saveCreditCard ? { saveCreditCard: true } : {};
  const cardFields = card === bySavedCard ? { token_id: 'ID1', ...PAYU_BROWSER_PROPS } : newCard;
  expect(getBody('post payment/reo')).toEqual({ email: 'elena@example.ro', offerId: '5201', ...cardFields });
  await waitFor(() => expect(getCalls().includes(CURRENT)).toBe(modalContent === 'activatePrepaidOfferSuccess'));
});

const savedCard = { token: 'T1', tokenId: 'ID1' };

test.each([
  ['success', [savedCard], primeSuccess({}), 'quoFlexManualPaymentSuccess'],
  ['an empty response', [savedCard], primeSuccess(null), 'quoFlexManualPaymentSuccess'],
  ['a new card', [], primeSuccess({ htmlForm: '<p>' }), 'quoFlexManualPaymentNoSavedCard'],
  [
    'a page next to the code instead of in the payload',
    [savedCard],
    { errorCode: 'no_error', url3DS: 'https://bank' },
    'quoFlexManualPaymentNoSavedCard',
  ],
  [
    'insufficient funds',
    [savedCard],
    { errorCode: 'payment', transactionFault: { faultCode: 'EC02406' } },
    'quoFlexManualPaymentNoFunds',
  ],
  ['declined', [savedCard], httpError(500, { code: 'EC1' }), 'quoFlexManualPaymentFailure'],
])('pays the Flex plan by card: %s', async (_, cards, response, modalContent) => {
  const PAY = 'post open/api/schedule/manual-payment';
  const overduePlan = { id: 'FS-1', gracePeriod: true };
  const { store, getCalls, getBody } = startWithResponses({ [PAY]: response, [STATUS]: primeSuccess(overduePlan) });
  store.dispatch(QuoFlexActions.getQuoFlexStatusDataSuccess({ payload: overduePlan }));
  store.dispatch(PaymentActions.getCardsSuccess({ cards }));
  store.dispatch(TopUpActions.quoFlexManualPaymentAttempt());
  await waitFor(() => expect(store.getState().topUp).toMatchObject({ modalContent, isPaying: false }));
  const cardFields = cards.length ? { tokenId: 'ID1', ...PAYU_BROWSER_PROPS } : { saveCreditCard: true };
  expect(getBody(PAY)).toEqual({ scheduleId: 'FS-1', ...cardFields });
  const isPaid = modalContent === 'quoFlexManualPaymentSuccess';
  await waitFor(() => expect(getCalls().includes(STATUS)).toBe(isPaid));
  await waitFor(() => expect(store.getState().quoFlex.quoFlexStatusData?.gracePeriod).toBe(isPaid ? null : true));
});

const activeOffer = {
  offerId: '5201',
  offerName: 'Extra 1 GB',
  startDate: '2026-12-30T00:00:00',
  isRenewable: true,
  allowOfferDelete: true,
};
const endedOffer = { ...offer, startDate: activeOffer.startDate };
const STOPPED = { isRenewable: false };
const UNKNOWN = { isRenewalUnknown: true };

test.each([
  ['a renewal', TopUpActions.stopRecurrencePrepaidOfferRequest, '4', gatewaySuccess({}), true, [STOPPED, STOPPED]],
  ['an offer', TopUpActions.deactivatePrepaidOfferRequest, '0', gatewaySuccess({}), true, [null, {}]],
  ['an offer: declined', TopUpActions.deactivatePrepaidOfferRequest, '0', gatewayError({}), false, [{}, {}]],
  // The renewal may have ended. Ending it again would then delete the offer.
  [
    'a renewal: no response',
    TopUpActions.stopRecurrencePrepaidOfferRequest,
    '4',
    undefined,
    'unknown',
    [UNKNOWN, UNKNOWN],
  ],
])(
  'ends %s, although the gateway still returns the old list',
  async (_, request, operation, response, offerActivationStatus, changes) => {
    const oldList = { activeOffersList: [activeOffer, { ...activeOffer, startDate: '2026-12-31T00:00:00' }] };
    const { store, getCalls, getBody } = startWithResponses({ [CHANGE]: response, [CURRENT]: gatewaySuccess(oldList) });
    store.dispatch(TopUpActions.getCurrentOffersSuccess(oldList));
    store.dispatch(request(endedOffer));
    await waitFor(() => expect(store.getState().topUp).toMatchObject({ offerActivationStatus }));
    const expectedList = oldList.activeOffersList.flatMap((one, i) => (changes[i] ? { ...one, ...changes[i] } : []));
    expect(store.getState().topUp.currentOffers?.activeOffersList).toEqual(expectedList);
    expect(getBody(CHANGE)).toEqual({ operation });
    await waitFor(() => expect(getCalls()).toContain(BENEFITS));
    expect(store.getState().topUp.currentOffers?.activeOffersList).toEqual(expectedList);
  },
);

test.each([
  ['success', gatewaySuccess({}), true, STOPPED],
  ['no response', undefined, 'unknown', UNKNOWN],
])(
  'stops the renewal of an offer that was bought again, but is still listed with its old date: %s',
  async (_, response, offerActivationStatus, changes) => {
    const boughtOffer = { ...activeOffer, startDate: '2027-01-02T00:00:00' };
    const { store } = startWithResponses({
      [CHANGE]: response,
      [CURRENT]: gatewaySuccess({ activeOffersList: [boughtOffer] }),
    });
    store.dispatch(TopUpActions.getCurrentOffersSuccess({ activeOffersList: [activeOffer] }));
    store.dispatch(TopUpActions.stopRecurrencePrepaidOfferRequest(endedOffer));
    await waitFor(() => expect(store.getState().topUp).toMatchObject({ offerActivationStatus }));
    await waitFor(() =>
      expect(store.getState().topUp.currentOffers?.activeOffersList).toEqual([{ ...boughtOffer, ...changes }]),
    );
  },
);

test('doesn’t take an old list for proof that the renewal of an offer bought again has ended', async () => {
  const responses = [gatewaySuccess({}), undefined];
  const { store } = startWithResponses({
    [CHANGE]: () => responses.shift(),
    [CURRENT]: gatewaySuccess({ activeOffersList: [{ ...activeOffer, isRenewable: false }] }),
  });
  store.dispatch(TopUpActions.activatePrepaidOfferRequest(offer));
  await waitFor(() => expect(store.getState().topUp.modalContent).toBe('activatePrepaidOfferSuccess'));
  store.dispatch(TopUpActions.stopRecurrencePrepaidOfferRequest(endedOffer));
  await waitFor(() => expect(store.getState().topUp.offerActivationStatus).toBe('unknown'));
});

test('lets the user try again to stop a renewal once the reloaded list shows that it continues', async () => {
  jest.useFakeTimers();
  const { store } = startWithResponses({
    [CHANGE]: undefined,
    [CURRENT]: gatewaySuccess({ activeOffersList: [activeOffer] }),
  });
  const getActiveOffers = () => store.getState().topUp.currentOffers?.activeOffersList;
  store.dispatch(TopUpActions.stopRecurrencePrepaidOfferRequest(endedOffer));
  await jest.advanceTimersByTimeAsync(1000);
  expect(getActiveOffers()).toEqual([{ ...activeOffer, ...UNKNOWN }]);
  await jest.advanceTimersByTimeAsync(100_000);
  store.dispatch(TopUpActions.getCurrentOffersAttempt(store.getState().auth.user as AppUser));
  await jest.advanceTimersByTimeAsync(1000);
  expect(getActiveOffers()).toEqual([{ ...activeOffer, ...UNKNOWN }]); // the gateway may still return the old list
  await jest.advanceTimersByTimeAsync(20_000);
  expect(getActiveOffers()).toEqual([activeOffer]);
});

test('shows that a renewal has ended, although the user selected another line before the response', async () => {
  const { pending, respond } = createPendingResponse();
  const { store, getCalls } = startWithResponses({
    [CHANGE]: pending,
    [CURRENT]: gatewaySuccess({ activeOffersList: [activeOffer] }),
  });
  const ownUser = store.getState().auth.user as AppUser;
  store.dispatch(TopUpActions.stopRecurrencePrepaidOfferRequest(endedOffer));
  await waitFor(() => expect(getCalls()).toEqual([CHANGE]));
  signIn({ ...ownUser, legacyRole: { qlPhoneNumber: '40700100127' } });
  await respond(gatewaySuccess({}));
  signIn(ownUser);
  store.dispatch(TopUpActions.getCurrentOffersAttempt(ownUser));
  await waitFor(() =>
    expect(store.getState().topUp.currentOffers?.activeOffersList).toEqual([{ ...activeOffer, isRenewable: false }]),
  );
});

test.each([
  ['success', gatewaySuccess({}), activeOffer.startDate, 'activatePrepaidOfferSuccess'],
  ['no response, but a new date', undefined, '2027-01-02T00:00:00', 'activatePrepaidOfferSuccess'],
  // This may also be the old list, so the user is asked to check.
  ['no response, and the same date', undefined, activeOffer.startDate, 'activatePrepaidOfferFailure'],
])('lists an offer that is bought again just after it has ended: %s', async (_, response, startDate, modalContent) => {
  const responses = [gatewaySuccess({}), response];
  const { store } = startWithResponses({
    [CHANGE]: () => responses.shift(),
    [CURRENT]: () =>
      gatewaySuccess({ activeOffersList: [responses.length ? activeOffer : { ...activeOffer, startDate }] }),
  });
  const getActiveOffers = () => store.getState().topUp.currentOffers?.activeOffersList;
  store.dispatch(TopUpActions.getCurrentOffersSuccess({ activeOffersList: [activeOffer] }));
  store.dispatch(TopUpActions.deactivatePrepaidOfferRequest(endedOffer));
  await waitFor(() => expect(getActiveOffers()).toEqual([]));
  store.dispatch(TopUpActions.activatePrepaidOfferRequest(offer));
  await waitFor(() => expect(store.getState().topUp).toMatchObject({ modalContent, isPaying: false }));
  await waitFor(() => expect(getActiveOffers()).toEqual([{ ...activeOffer, startDate }]));
});

test.each([
  ['the offer', TopUpActions.deactivatePrepaidOfferRequest, '40700100103', undefined],
  ['the offer, while another line is selected', TopUpActions.deactivatePrepaidOfferRequest, '40700100127', undefined],
  ['its renewal', TopUpActions.stopRecurrencePrepaidOfferRequest, '40700100103', 'done'],
])('allows buying an offer again only after it has ended: %s', async (_, request, qlPhoneNumber, expected) => {
  const { pending, respond } = createPendingResponse();
  const responses = [() => gatewaySuccess({}), pending];
  const { store } = startWithResponses({ [CHANGE]: () => responses.shift()?.() });
  const getLog = () => store.getState().paymentLog.log;
  const getStatus = () => getPaymentStatus(store.getState().paymentLog, optionKey('5201', '40700100103'));
  store.dispatch(TopUpActions.activatePrepaidOfferRequest(offer));
  await waitFor(() => expect(getStatus()).toBe('done'));
  store.dispatch(request(offer));
  await flushPromises();
  signIn({ ...store.getState().auth.user, legacyRole: { qlPhoneNumber } });
  await respond(gatewaySuccess({}));
  await waitFor(() => expect(getLog().map(({ state }) => state)).toEqual(['done', 'done']));
  expect(getStatus()).toBe(expected);
});

test('keeps an offer that was bought again before the response to its end arrived', async () => {
  const { pending, respond } = createPendingResponse();
  const responses = [pending, () => gatewaySuccess({})];
  const { store } = startWithResponses({
    [CHANGE]: () => responses.shift()?.(),
    [CURRENT]: gatewaySuccess({ activeOffersList: [activeOffer] }),
  });
  store.dispatch(TopUpActions.getCurrentOffersSuccess({ activeOffersList: [activeOffer] }));
  store.dispatch(TopUpActions.deactivatePrepaidOfferRequest(endedOffer));
  await flushPromises();
  store.dispatch(TopUpActions.activatePrepaidOfferRequest(offer));
  await waitFor(() => expect(store.getState().topUp.modalContent).toBe('activatePrepaidOfferSuccess'));
  await respond(gatewaySuccess({}));
  expect(store.getState().topUp.currentOffers?.activeOffersList).toEqual([activeOffer]);
  expect(getPaymentStatus(store.getState().paymentLog, optionKey('5201', '40700100103'))).toBe('done');
});

test('reloads the offers after one has ended, even if the sheet was closed', async () => {
  const { pending, respond } = createPendingResponse();
  const { store, getCalls } = startWithResponses({
    [CHANGE]: pending,
  });
  store.dispatch(TopUpActions.deactivatePrepaidOfferRequest(offer));
  await waitFor(() => expect(getCalls()).toEqual([CHANGE]));
  store.dispatch(TopUpActions.resetActivationOffer());
  respond(gatewaySuccess({}));
  await waitFor(() => expect(getCalls()).toContain(CURRENT));
  expect(store.getState().topUp.offerActivationStatus).toBeNull();
});

test('shows the account once the connection returns', async () => {
  jest.useFakeTimers();
  const responses = {
    ...lists,
    'get offers/prepaid/available': gatewaySuccess({ eligibleOptionsCategories: [] }),
    'get recharges/history': gatewaySuccess({ monthlyRechargeHistoryList: [] }),
  };
  const { store } = startWithResponses(Object.fromEntries(Object.keys(responses).map((call) => [call, undefined])));
  const user = store.getState().auth.user as AppUser;
  store.dispatch(TopUpActions.getCurrentOffersAttempt(user));
  store.dispatch(TopUpActions.getAggregatedBenefitsAttempt(user));
  store.dispatch(TopUpActions.getAvailableOffersListRequest());
  store.dispatch(TopUpActions.getPrePaymentHistoryAttempt());
  store.dispatch(TopUpActions.getBalanceAttempt());
  await jest.advanceTimersByTimeAsync(1000);
  const { errorCurrentOffers, errorAggregatedBenefits, errorMessage, errorHistory } = store.getState().topUp;
  expect([errorCurrentOffers, errorAggregatedBenefits, errorMessage, errorHistory]).not.toContain(null);

  mockApi(responses);
  store.dispatch(AppActions.changeNetworkStatus(true));
  await jest.advanceTimersByTimeAsync(1000);
  expect(store.getState().topUp).toMatchObject({
    balance: 3,
    balanceErr: false,
    currentOffers: { activeOffersList: [] },
    errorCurrentOffers: null,
    aggregatedBenefits: {},
    errorAggregatedBenefits: null,
    availableOffersList: { eligibleOptionsCategories: [] },
    errorMessage: null,
    history: [],
    errorHistory: null,
  });
});
