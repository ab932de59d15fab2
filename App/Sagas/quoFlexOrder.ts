import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import { getPhoneNumber, isSameLine } from '../Customer/appUser';
import { type FlexOrderError, getFlexOrderError } from '../Localisation/flexOrderErrors';
import { orderTexts } from '../Localisation/orderTexts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import type { AlertRoute } from '../Navigation/routeNames';
import type { ApiError } from '../Services/http/apiResponse';
import { toApiError } from '../Services/http/request';
import { createFlexOrder, getFlexEmail, quoFlexService } from '../Services/quoFlex';
import { OfferInAdvanceActions } from '../Store/offerInAdvance';
import { getCartNote } from '../Store/purchase';
import { flexOrderKey, PORT_IN, QuoFlexActions } from '../Store/quoFlex';
import type { RootState } from '../Store/reducers';
import type { ActionOf } from '../Store/tools/slice';
import { isEqual } from '../Store/tools/structuralSharing';
import { createOrderAlert, rememberScreen, waitForScreen } from './tools/currentScreen';
import { call, cancelOn, select, watchLatest, watchLeading } from './tools/effects';
import { createLoadAndOpenSaga } from './tools/loadAndOpenSaga';
import { waitForOnboarding } from './tools/onboarding';
import { createRequestSaga } from './tools/requestSaga';
import { runPayment } from './tools/runPayment';
import {
  emptyCart,
  findOrderChange,
  loadCart,
  reconcileCartNote,
  replaceCartContents,
  waitForOrder,
} from './tools/sharedCart';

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
    yield* waitForOrder(); // otherwise, an order that is being sent would get this contract type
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

const CARD_SCREEN = 'QuoFlexPayWithNewCardScreen';
/** Screens where users may wait for an order. Only from these does the app open the bank's page and the result. */
const CHECKOUT_SCREENS = [
  'QuoFlexSummaryScreen',
  'QuoFlexDeliveryScreen',
  'QuoFlexCollectDataScreen',
  'QuoFlexPortInDataScreen',
  'QuoFlexPortInInfoScreen',
  'QuoFlexCartScreen',
  'DashboardScreen',
] as const;
/** Screens where users change an order. It isn't sent from there. */
const EDITING_SCREENS: AlertRoute[] = [
  'QuoFlexListScreen',
  'QuoFlexProductScreen',
  'QuoFlexPortInDataScreen',
  'QuoFlexCollectDataScreen',
  'QuoFlexDeliveryScreen',
];
const ORDER_SCREENS = [...CHECKOUT_SCREENS, ...EDITING_SCREENS];

const showOrderAlert = createOrderAlert(QuoFlexActions.checkoutFlexAttempt);

/** Returns everything that the user has chosen or entered for the order. */
function getOrderDetails(state: RootState) {
  const { flowType, selectedFlexOffer, personData, portInData, migratedNoType } = state.quoFlex;
  const order = createFlexOrder({ email: getFlexEmail(state), agreeTermsAndConditions: true }, state);
  const portIn = flowType === PORT_IN && { personData, portInData, migratedNoType };
  return [selectedFlexOffer?.defaultSku, order, portIn];
}

/** Returns whether the user has neither changed the order since they confirmed it, nor gone back to do so. */
const isOrderUnchanged = (confirmed: RootState) => (state: RootState) =>
  !EDITING_SCREENS.some((name) => name === state.navigation.currentRoute) &&
  isEqual(getOrderDetails(state), getOrderDetails(confirmed));

/**
 * Returns why the bank's page for this order mustn't open, if there is a reason. Another line has other data, and another
 * card may have been selected for a top-up, so neither counts as a change. `note` is that of the ordered cart.
 */
const findChangeBeforePayment = (confirmed: RootState, note: ReturnType<typeof getCartNote>) => (state: RootState) => {
  if (state.cart.loading || getCartNote(state) !== note) return 'flexReplaced';
  if (!isSameLine(state.auth.user, confirmed.auth.user)) return undefined;
  return isOrderUnchanged(confirmed)({ ...state, payment: confirmed.payment }) ? undefined : 'orderChanged';
};

/** Returns whether the order is still what the user has confirmed. Otherwise shows an alert. */
function* verifyOrder(confirmed: RootState) {
  try {
    const { items, change } = yield* findOrderChange(
      confirmed,
      confirmed.quoFlex.cartItems,
      getFlexCartItems,
      isOrderUnchanged(confirmed),
    );
    if (!change) return true;
    yield put(items ? QuoFlexActions.getCartSuccess(items) : QuoFlexActions.setFlexProps('loading', false));
    yield showOrderAlert(ORDER_SCREENS, 'warning', orderTexts[items?.length ? change : 'flexReplaced']);
  } catch (error) {
    yield put(QuoFlexActions.getCartError(toApiError(error)));
    yield showOrderAlert(ORDER_SCREENS, 'danger', orderTexts.notSent);
  }
  return false;
}

function* checkoutFlex({ data }: ActionOf<typeof QuoFlexActions.checkoutFlexAttempt>) {
  const state = yield* select((state) => state); // as confirmed: the user may go back and change it now
  const isStillOnScreen = rememberScreen();
  try {
    if (yield* verifyOrder(state)) yield* sendOrder(data, state, isStillOnScreen);
  } finally {
    yield put(QuoFlexActions.setFlexProps('isOrdering', false));
  }
}

type FlexOrder = ActionOf<typeof QuoFlexActions.checkoutFlexAttempt>['data'];

/**
 * Sends the order. Its response is only stored on `CHECKOUT_SCREENS`, because a change of plan has its bank's page in the
 * same fields.
 */
function* sendOrder(order: FlexOrder, confirmed: RootState, isStillOnScreen: () => boolean) {
  const { flowType, selectedFlexOffer } = confirmed.quoFlex;
  const content = createFlexOrder(order, confirmed);
  const isByNewCard = content.cardToken === null;
  const note = yield* select(getCartNote);
  let isPageShown = false;
  let change: 'flexReplaced' | 'orderChanged' | undefined;
  const outcome = yield* runPayment({
    paymentKey: flexOrderKey(getPhoneNumber(confirmed.auth.user)),
    content,
    send: () => quoFlexService.checkoutFlex(content),
    requiresPaymentPage: isByNewCard,
    getBankPage: (response) => (isByNewCard ? response?.payuResponse : { url3DS: response?.payuResponse?.url3DS }),
    *showBankPage(response) {
      yield put(QuoFlexActions.setFlexProps('loading', false));
      yield* waitForScreen(...CHECKOUT_SCREENS);
      change = yield* select(findChangeBeforePayment(confirmed, note));
      if (change) return false; // so that nothing is ordered
      isPageShown = true;
      yield put(QuoFlexActions.checkoutFlexSuccess(response));
      yield* call(navigate, CARD_SCREEN);
    },
  });
  const { state, error, response } = outcome;
  if (state === 'done') {
    yield put(QuoFlexActions.setFlexProps('loading', false));
    yield* waitForScreen(CARD_SCREEN, ...CHECKOUT_SCREENS);
    if (!isPageShown) yield put(QuoFlexActions.checkoutFlexSuccess(response));
    // The next screen is about this order, even if the user has chosen something else since.
    yield put(QuoFlexActions.setFlexProps('flowType', flowType));
    yield put(QuoFlexActions.setFlexProps('selectedFlexOffer', selectedFlexOffer));
    yield* call(navigate, 'QuoFlexOrderSuccessScreen');
  } else if (change) yield showOrderAlert(ORDER_SCREENS, 'warning', orderTexts[change]);
  else if (!outcome.hasLeftBankPage) {
    yield put(QuoFlexActions.checkoutFlexError(error));
    yield* showOrderError(getCheckoutErrorContent(error), state === 'unanswered', confirmed, isStillOnScreen);
  }
}

/** Shows the error in the sheet of the summary where the user has ordered, or on the next screen if they have left. */
function* showOrderError(
  content: FlexOrderError,
  isOutcomeUnknown: boolean,
  { quoFlex: { selectedFlexOffer } }: RootState,
  isStillOnScreen: () => boolean,
) {
  if (isStillOnScreen()) {
    yield put(QuoFlexActions.setFlexProps('isOutcomeUnknown', isOutcomeUnknown));
    yield put(QuoFlexActions.setFlexProps('modalContent', content));
    yield put(QuoFlexActions.setFlexProps('isModalVisible', true));
    return;
  }
  const { title, text } = getFlexOrderError(content, isOutcomeUnknown);
  const message = isOutcomeUnknown ? text : `${title} ${text}`;
  yield showOrderAlert(CHECKOUT_SCREENS, 'danger', `${selectedFlexOffer?.name}: ${message}`);
}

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
  // `watchLeading`, so that a double tap doesn't pay twice.
  watchLeading(QuoFlexActions.checkoutFlexAttempt, checkoutFlex, 'session');
}
