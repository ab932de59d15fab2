import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import { getPhoneNumber } from '../Customer/appUser';
import { type FlexOrderError, getFlexOrderError } from '../Localisation/flexOrderErrors';
import { showAlertText } from '../Navigation/alerts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import type { ApiError } from '../Services/http/apiResponse';
import { toApiError } from '../Services/http/request';
import { createFlexOrder, quoFlexService } from '../Services/quoFlex';
import { CartActions } from '../Store/cart';
import { OfferInAdvanceActions } from '../Store/offerInAdvance';
import { type FlexOffer, flexOrderKey, QuoFlexActions } from '../Store/quoFlex';
import type { RootState } from '../Store/reducers';
import type { ActionOf } from '../Store/tools/slice';
import { rememberScreen, waitForView } from './tools/currentScreen';
import { call, cancelOn, watchEvery, watchLatest } from './tools/effects';
import { createLoadAndOpenSaga } from './tools/loadAndOpenSaga';
import { waitForOnboarding } from './tools/onboarding';
import { createOrderSaga } from './tools/orderSaga';
import { createRequestSaga } from './tools/requestSaga';
import { runPayment } from './tools/runPayment';
import { emptyCart, loadCart, reconcileCartNote, replaceCartContents } from './tools/sharedCart';

const { navigate } = rootNavigationService;

/**
 * Whether the user has chosen the number for a plan. A prepaid number is checked for owed credit before the plan is added
 * to the cart. Whatever was started for the previous choice ends here.
 */
export const isFlexChoice = (action: Action & { journey?: { type: string } }) =>
  action.type === QuoFlexActions.addToCartFlexAttempt.type ||
  (action.type === OfferInAdvanceActions.checkOfferEligibilityAttempt.type && action.journey?.type === 'QuoFlex');

const addToCartFlex = createLoadAndOpenSaga(
  'QuoFlexCartScreen',
  ['QuoFlexProductScreen'],
  ({ data }: ActionOf<typeof QuoFlexActions.addToCartFlexAttempt>) =>
    replaceCartContents({ for: 'Flex' }, () => quoFlexService.addToCartFlex(data)),
  QuoFlexActions.addToCartFlexSuccess,
  QuoFlexActions.addToCartFlexError,
);

/** Returns the Flex plan in the cart, or nothing if the cart contains a purchase from the shop. */
function* getFlexCartItems() {
  const items = yield* loadCart(quoFlexService.getCart);
  const note = yield* reconcileCartNote(items);
  return note?.for === 'Flex' ? items : [];
}

function* continueOnBoarding({ data }: ActionOf<typeof QuoFlexActions.continueOnBoardingAttempt>) {
  const isStillOnScreen = rememberScreen();
  try {
    yield* waitForOnboarding();
    yield* call(quoFlexService.continueOnBoarding, data);
    yield put(QuoFlexActions.continueOnBoardingSuccess('continueOnBoardingSuccess'));
    if (data.navigationScreen && isStillOnScreen()) yield* call(navigate, data.navigationScreen);
  } catch (error) {
    yield put(QuoFlexActions.continueOnBoardingError(toApiError(error)));
  }
}

function getCheckoutErrorContent({ code = '', data }: ApiError): FlexOrderError {
  if (['prime_already_set', 'client_has_another_order'].includes(code)) return 'checkoutFlexAlreadyActivated';
  return data?.warningCode === 'insufficient_funds' ? 'checkoutFlexNoFunds' : 'checkoutFlexError';
}

function* sendOrder({ data }: ActionOf<typeof QuoFlexActions.checkoutFlexAttempt>, seen: RootState) {
  const order = createFlexOrder(data, seen);
  const isByNewCard = order.cardToken === null;
  let isPageShown = false;
  const outcome = yield* runPayment({
    paymentKey: flexOrderKey(getPhoneNumber(seen.auth.user)),
    content: order,
    send: () => quoFlexService.checkoutFlex(order),
    requiresPaymentPage: isByNewCard,
    getBankPage: (response) => (isByNewCard ? response?.payuResponse : { url3DS: response?.payuResponse?.url3DS }),
    *showBankPage(response) {
      yield* waitForView();
      isPageShown = true;
      yield put(QuoFlexActions.checkoutFlexSuccess(response));
      yield put(CartActions.setCartProps('isOrdering', false));
      yield* call(navigate, 'QuoFlexPayWithNewCardScreen');
    },
  });
  const { state, error, response } = outcome;
  yield* waitForView();
  if (state === 'done') {
    if (!isPageShown) yield put(QuoFlexActions.checkoutFlexSuccess(response));
    yield* call(navigate, 'QuoFlexOrderSuccessScreen');
  } else if (!outcome.hasLeftBankPage) {
    yield put(QuoFlexActions.checkoutFlexError(error));
    yield* showOrderError(getCheckoutErrorContent(error), state === 'unanswered', seen.quoFlex.selectedFlexOffer);
  }
}

/** Shows the error in the sheet of the summary, or on the dashboard if the host has closed the summary. */
function* showOrderError(content: FlexOrderError, isOutcomeUnknown: boolean, plan: FlexOffer | null) {
  if (rootNavigationService.getCurrentRoute()?.name === 'DashboardScreen') {
    const { title, text } = getFlexOrderError(content, isOutcomeUnknown);
    showAlertText('danger', `${plan?.name}: ${isOutcomeUnknown ? text : `${title} ${text}`}`, 'DashboardScreen');
    return;
  }
  yield put(QuoFlexActions.setFlexProps('isOutcomeUnknown', isOutcomeUnknown));
  yield put(QuoFlexActions.setFlexProps('modalContent', content));
  yield put(QuoFlexActions.setFlexProps('isModalVisible', true));
}

const orderFlexPlan = createOrderSaga({
  selectItems: ({ quoFlex }) => quoFlex.cartItems,
  loadItems: getFlexCartItems,
  storeItems: QuoFlexActions.getCartSuccess,
  send: sendOrder,
});

export function watchQuoFlexOrderActions() {
  watchLatest(QuoFlexActions.addToCartFlexAttempt, cancelOn(isFlexChoice, addToCartFlex));
  watchLatest(
    QuoFlexActions.getCartAttempt,
    createRequestSaga(getFlexCartItems, QuoFlexActions.getCartSuccess, QuoFlexActions.getCartError),
  );
  watchLatest(
    QuoFlexActions.removeFromCartAttempt,
    createRequestSaga(emptyCart, QuoFlexActions.removeFromCartSuccess, QuoFlexActions.removeFromCartError),
  );
  watchLatest(QuoFlexActions.continueOnBoardingAttempt, continueOnBoarding);
  watchEvery(QuoFlexActions.checkoutFlexAttempt, orderFlexPlan, 'session');
}
