import { put } from 'redux-saga/effects';
import { getPhoneNumber } from '../Customer/appUser';
import { orderTexts } from '../Localisation/orderTexts';
import { showAlert, showAlertText } from '../Navigation/alerts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import type { ApiError } from '../Services/http/apiResponse';
import { toApiError } from '../Services/http/request';
import { getCardToken, quoFlexService } from '../Services/quoFlex';
import {
  type FlexOffer,
  type FlexPlan,
  flexOrderKey,
  flexPlanKey,
  flexStopKey,
  flexSwitchKey,
  isSamePlan,
  QuoFlexActions,
  type SummaryModalContent,
} from '../Store/quoFlex';
import type { ActionOf } from '../Store/tools/slice';
import { cancelOnClose, rememberScreen, waitForScreen } from './tools/currentScreen';
import { call, select, watchLatest, watchLeading } from './tools/effects';
import { createLoadAndOpenSaga } from './tools/loadAndOpenSaga';
import { waitForOnboarding } from './tools/onboarding';
import { hasLeftBankPage, runPayment } from './tools/payments';
import { createRequestSaga, createRetryingRequestSaga } from './tools/requestSaga';
import { isCartUnchanged, reconcileCartNote, replaceCartContents } from './tools/sharedCart';

const { navigate } = rootNavigationService;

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
  const items = yield* call(quoFlexService.getCart);
  const note = yield* reconcileCartNote(items);
  return note?.for === 'Flex' ? items : [];
}

/** Returns whether the cart still contains the plan that the user sees, for the same line. Otherwise shows an alert. */
function* verifyShownOrder() {
  const { auth, quoFlex } = yield* select((state) => state);
  const items = yield* getFlexCartItems();
  const isShown = yield* isCartUnchanged(quoFlex.cartItems, auth.user, items);
  if (!isShown) {
    yield put(QuoFlexActions.getCartSuccess(items));
    showAlertText('warning', orderTexts.cartChanged, ...CHECKOUT_SCREENS);
  }
  return isShown;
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

function getCheckoutErrorContent({ code = '', data }: Partial<ApiError> = {}): SummaryModalContent {
  if (['prime_already_set', 'client_has_another_order'].includes(code)) return 'checkoutFlexAlreadyActivated';
  return data?.warningCode === 'insufficient_funds' ? 'checkoutFlexNoFunds' : 'checkoutFlexError';
}

const CARD_SCREEN = 'QuoFlexPayWithNewCardScreen';
/** Screens where users may wait for an order. Only from these does the app open the bank's page and the result. */
const CHECKOUT_SCREENS = [
  'QuoFlexSummaryScreen',
  'QuoFlexDeliveryScreen',
  'QuoFlexCollectDataScreen',
  'QuoFlexCartScreen',
  'DashboardScreen',
] as const;

function* checkoutFlex({ data }: ActionOf<typeof QuoFlexActions.checkoutFlexAttempt>) {
  const isByNewCard = (yield* select(getCardToken)) === null;
  try {
    if (!(yield* verifyShownOrder())) return;
  } catch (error) {
    yield put(QuoFlexActions.getCartError(toApiError(error)));
    showAlert('danger', 'alert_error_message', ...CHECKOUT_SCREENS);
    return;
  }
  let isSuccessStored = false;
  const outcome = yield* runPayment({
    paymentKey: flexOrderKey(yield* select(({ auth }) => getPhoneNumber(auth.user))),
    send: () => quoFlexService.checkoutFlex(data),
    requiresPaymentPage: isByNewCard,
    getBankPage: (response) => (isByNewCard ? response?.payuResponse : { url3DS: response?.payuResponse?.url3DS }),
    *showBankPage(response) {
      isSuccessStored = true;
      yield put(QuoFlexActions.checkoutFlexSuccess(response));
      yield* waitForScreen(...CHECKOUT_SCREENS);
      yield* call(navigate, CARD_SCREEN);
    },
  });
  const { state, error, response } = outcome;
  if (state === 'done') {
    if (!isSuccessStored) yield put(QuoFlexActions.checkoutFlexSuccess(response));
    yield* waitForScreen(CARD_SCREEN, ...CHECKOUT_SCREENS);
    yield* call(navigate, 'QuoFlexOrderSuccessScreen');
  } else if (!hasLeftBankPage(outcome)) {
    yield put(QuoFlexActions.checkoutFlexError(error, state === 'unanswered'));
    yield put(QuoFlexActions.setFlexProps('modalContent', getCheckoutErrorContent(error)));
    yield put(QuoFlexActions.setFlexProps('isModalVisible', true));
  }
}

function* deleteQuoFlexOffer() {
  const { quoFlexScheduleId } = yield* select(({ quoFlex }) => quoFlex);
  const { state, error, response } = yield* runPayment({
    paymentKey: flexStopKey(quoFlexScheduleId),
    send: () => quoFlexService.deleteQuoFlexOffer(quoFlexScheduleId),
    refreshAndVerify: async () => !(await quoFlexService.getQuoFlexStatusData()),
    *onLateSuccess() {
      const { modalContent, isOutcomeUnknown } = yield* select(({ quoFlex }) => quoFlex);
      const isUnknownOutcomeShown = modalContent === 'stopOfferError' && isOutcomeUnknown;
      if (isUnknownOutcomeShown) yield put(QuoFlexActions.setModalContent('stopOfferSuccess'));
    },
  });
  if (state === 'done') yield put(QuoFlexActions.deleteQuoFlexOfferSuccess(response));
  else yield put(QuoFlexActions.deleteQuoFlexOfferError(error, state === 'unanswered'));
  if (state !== 'refused') yield put(QuoFlexActions.getQuoFlexStatusDataAttempt());
}

/** Returns the fields of the active plan that this offer changes. */
const toFlexPlan = (offer: FlexOffer | null): Partial<FlexPlan> => ({
  offerId: offer?.externalId,
  offerName: offer?.name,
  amountEur: offer?.salePrice?.amount,
});

function* switchQuoFlexOffer() {
  const { quoFlexScheduleId, quoFlexStatusData, selectedFlexOffer: offer } = yield* select(({ quoFlex }) => quoFlex);
  const from = quoFlexStatusData ? { offerId: quoFlexStatusData.offerId } : undefined;
  const number = yield* select(({ auth }) => getPhoneNumber(auth.user));
  const outcome = yield* runPayment({
    paymentKey: flexSwitchKey(offer, number),
    getChanges: () => [{ record: flexPlanKey(number), fields: { ...toFlexPlan(offer), gracePeriod: null }, from }],
    send: () => quoFlexService.switchQuoFlexOffer(quoFlexScheduleId, offer?.defaultSku?.id),
    *showBankPage(response) {
      yield put(QuoFlexActions.switchQuoFlexOfferSuccess(response));
    },
    *refreshAndVerify() {
      const plan = yield* call(quoFlexService.getQuoFlexStatusData);
      yield put(QuoFlexActions.getQuoFlexStatusDataSuccess({ payload: plan }));
      return plan !== undefined && offer !== null && isSamePlan(plan, offer);
    },
    refreshAfterMinutes: 2,
  });
  const { state, error } = outcome;
  if (state === 'done') yield put(QuoFlexActions.switchQuoFlexOfferSuccess({}));
  else if (!hasLeftBankPage(outcome)) yield put(QuoFlexActions.switchQuoFlexOfferError(error, state === 'unanswered'));
}

export function watchQuoFlexActions() {
  const { getFlexProfile, getFlexOffers, removeFromCart, getQuoFlexStatusData } = quoFlexService;
  watchLatest(
    QuoFlexActions.getFlexProfileAttempt,
    createRequestSaga(getFlexProfile, QuoFlexActions.getFlexProfileSuccess, QuoFlexActions.getFlexProfileError),
  );
  watchLatest(
    QuoFlexActions.getFlexOffersAttempt,
    createRequestSaga(getFlexOffers, QuoFlexActions.getFlexOffersSuccess, QuoFlexActions.getFlexOffersError),
    'session',
  );
  watchLatest(
    QuoFlexActions.getCartAttempt,
    createRequestSaga(getFlexCartItems, QuoFlexActions.getCartSuccess, QuoFlexActions.getCartError),
  );
  watchLatest(
    QuoFlexActions.removeFromCartAttempt,
    createRequestSaga(removeFromCart, QuoFlexActions.removeFromCartSuccess, QuoFlexActions.removeFromCartError),
  );
  watchLatest(
    QuoFlexActions.getQuoFlexStatusDataAttempt,
    createRetryingRequestSaga(
      getQuoFlexStatusData,
      (payload) => QuoFlexActions.getQuoFlexStatusDataSuccess({ payload }),
      QuoFlexActions.getQuoFlexStatusDataError,
    ),
  );
  watchLatest(QuoFlexActions.addToCartFlexAttempt, addToCartFlex);
  watchLatest(QuoFlexActions.continueOnBoardingAttempt, continueOnBoarding);
  // `watchLeading`, so that a double tap doesn't pay twice.
  watchLeading(QuoFlexActions.checkoutFlexAttempt, checkoutFlex, 'session');
  watchLeading(QuoFlexActions.deleteQuoFlexOfferAttempt, deleteQuoFlexOffer);
  watchLeading(
    QuoFlexActions.switchQuoFlexOfferAttempt,
    cancelOnClose(QuoFlexActions.showQuoFlexModal, switchQuoFlexOffer),
  );
}
