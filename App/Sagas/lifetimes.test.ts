import { waitFor } from '@testing-library/react-native';
import { flushPromises } from '../../test/mockApi';
import { signIn } from '../../test/signIn';
import { createAppUser, type LegacyRole } from '../Customer/appUser';
import { configurationsApi } from '../Services/app';
import { billingApi } from '../Services/billing';
import { cartApi } from '../Services/cart';
import { creditCardsApi } from '../Services/creditCards';
import { paymentApi } from '../Services/payment';
import { profileService } from '../Services/profile';
import { quoFlexService } from '../Services/quoFlex';
import { requireServiceApi } from '../Services/requireService';
import { createStore } from '../Shell/createStore';
import { AppActions } from '../Store/app';
import { AuthActions } from '../Store/auth';
import { BillingActions } from '../Store/billing';
import { CartActions } from '../Store/cart';
import { CreditCardsActions } from '../Store/creditCards';
import { DraftActions } from '../Store/drafts';
import { FlowActions } from '../Store/flow';
import { PaymentActions } from '../Store/payment';
import { QuoFlexActions } from '../Store/quoFlex';
import type { RootState } from '../Store/reducers';
import { RequireServiceActions } from '../Store/requireService';

const line = (qlSid: string): { legacyRole: LegacyRole } => ({
  legacyRole: { qlPhoneNumber: `407001001${qlSid}`, qlSid },
});

const CARD = { token: 'T1' };

/** Sends requests with each lifetime. They get their responses when `respond` is called. */
async function startPendingRequests() {
  const resolvers: (() => void)[] = [];
  const mockPendingResponse = <Api extends object>(api: Api, name: keyof Api, response: unknown) =>
    jest
      .spyOn(api, name as never)
      .mockImplementation((() => new Promise((resolve) => resolvers.push(() => resolve(response)))) as never);
  mockPendingResponse(billingApi, 'getORBCurrentBill', { bill: { id: '7001' } });
  mockPendingResponse(creditCardsApi, 'getCreditCards', { cards: [CARD] });
  mockPendingResponse(paymentApi, 'getCards', { cards: [CARD] });
  mockPendingResponse(quoFlexService, 'getQuoFlexStatusData', { id: 'F-1' });
  mockPendingResponse(quoFlexService, 'getFlexOffers', { services: [{ name: 'Flex 9' }] });
  jest.spyOn(profileService, 'continueOnBoarding').mockResolvedValue({});
  const cart = { orderItems: [{ category: 'sim' }] };
  jest.spyOn(cartApi, 'getCart').mockResolvedValue(cart);
  mockPendingResponse(cartApi, 'checkout', { order: { orderNumber: 'O-1' } });
  mockPendingResponse(requireServiceApi, 'getManufacturers', ['Kaleo']);
  mockPendingResponse(configurationsApi, 'getAppConfigurations', { systemProperties: [{ key: 'a', value: 'b' }] });

  const store = createStore();
  signIn(line('04'));
  store.dispatch(BillingActions.getCurrentBill({}));
  store.dispatch(CreditCardsActions.getCreditCards());
  store.dispatch(PaymentActions.getCardsAttempt());
  store.dispatch(QuoFlexActions.getQuoFlexStatusDataAttempt());
  store.dispatch(QuoFlexActions.getFlexOffersAttempt());
  store.dispatch(CartActions.refreshCartSuccess(cart));
  store.dispatch(FlowActions.setAnnounced({ flowType: 'RET', msisdn: '', isConfirmed: true }));
  store.dispatch(CartActions.checkoutAttempt(true));
  store.dispatch(RequireServiceActions.getManufacturersAttempt());
  store.dispatch(AppActions.getConfigurations());
  await waitFor(() => expect(resolvers).toHaveLength(8));
  return {
    store,
    async respond() {
      for (const resolve of resolvers) resolve();
      await flushPromises();
    },
  };
}

const OF_THE_LINE = {
  bill: ({ billing }: RootState) => billing.currentBillSuccess,
  'saved cards': ({ creditCards }: RootState) => creditCards.cards,
  'cards to pay with': ({ payment }: RootState) => payment.selectedPaymentMethod,
  'Flex plan': ({ quoFlex }: RootState) => quoFlex.quoFlexStatusData,
};
const OF_THE_SESSION = {
  'Flex plans on offer': ({ quoFlex }: RootState) => quoFlex.flexOffers[0] ?? null,
  order: ({ cart }: RootState) => cart.order?.checkoutSummary ?? null,
  makers: ({ requireService }: RootState) => requireService.manufacturers,
};
const listLoadedData = (state: RootState) =>
  Object.entries({ ...OF_THE_LINE, ...OF_THE_SESSION, settings: ({ app }: RootState) => app.configurations[0] ?? null })
    .filter(([, selectData]) => selectData(state) !== null)
    .map(([name]) => name);

const selectLine = (sid: string) =>
  AuthActions.selectedIdentitySuccess({
    user: createAppUser({ accessToken: 'a', refreshToken: 'r', isSeamless: false, ...line(sid) }),
    selected: [],
    isAssociating: false,
  });

test.each([
  [
    'the same line is selected again',
    [selectLine('04')],
    [...Object.keys(OF_THE_LINE), ...Object.keys(OF_THE_SESSION)],
  ],
  ['another line is selected', [selectLine('14')], Object.keys(OF_THE_SESSION)],
  ['the user starts to log out', [AuthActions.userLogoutRequest()], []],
  ['the session has ended', [AuthActions.userLogoutSuccess()], []],
])('stores only responses that are still relevant when %s', async (_, actions, expected) => {
  const { store, respond } = await startPendingRequests();
  for (const action of actions) store.dispatch(action);
  await respond();
  expect(listLoadedData(store.getState())).toEqual([...expected, 'settings']);
});

test('doesn’t save a draft after the session has ended', async () => {
  const { store } = await startPendingRequests();
  const form = { firstName: 'Ana' };
  const getDraft = () => store.getState().drafts.flexPerson;
  store.dispatch(DraftActions.keepDraft('flexPerson', form));
  expect(getDraft()).toEqual(form);
  store.dispatch(AuthActions.userLogoutSuccess());
  store.dispatch(DraftActions.keepDraft('flexPerson', form));
  expect(getDraft()).toEqual({});
  signIn(line('14'));
  expect(getDraft()).toEqual({});
  store.dispatch(DraftActions.keepDraft('flexPerson', form));
  expect(getDraft()).toEqual(form);
});
