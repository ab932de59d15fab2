import { put } from 'redux-saga/effects';
import { phoneNumber } from '../Customer/appUser';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import type { CallFailure } from '../Services/answer';
import { payingToken, quoFlexService } from '../Services/quoFlex';
import { failureOf } from '../Services/request';
import {
  changeOf,
  type FlexOffer,
  type FlexPlan,
  flexOrderOf,
  isSamePlan,
  QuoFlexActions as on,
  planOf,
  type SummaryBody,
  stopOf,
} from '../Store/quoFlex';
import type { ActionOf } from '../Store/slice';
import { quiet } from './tools/announce';
import { asks, reads } from './tools/asks';
import { banner } from './tools/banner';
import { call, latest, leading, select } from './tools/effects';
import { fromHere, untilOn, whileOpen } from './tools/here';
import { pays } from './tools/payments';
import { fillCart, isInCart, noteAbout, tellOfChange } from './tools/sharedCart';

const { navigate } = rootNavigationService;

/** The cart holds one plan: nothing is added to one that couldn't be emptied. */
function* addToCartFlex({ data }: ActionOf<typeof on.addToCartFlexAttempt>) {
  const isStillHere = fromHere();
  try {
    const added = yield* fillCart({ for: 'Flex' }, () => quoFlexService.addToCartFlex(data));
    yield put(on.addToCartFlexSuccess(added));
    if (isStillHere()) yield* call(navigate, 'QuoFlexCartScreen');
  } catch (error) {
    yield put(on.addToCartFlexError(failureOf(error)));
    yield banner('danger', 'alert_error_message', 'QuoFlexProductScreen');
  }
}

/** Of the cart; something of the shop may lie in it by now. */
function* flexItems() {
  const items = yield* call(quoFlexService.getCart);
  const note = yield* noteAbout(items);
  return note?.for === 'Flex' ? items : [];
}

/** Only the plan that the customer sees is ordered, on their line. Whatever else the cart holds by now is shown to them first. */
function* isAsShown() {
  const { auth, quoFlex } = yield* select((state) => state);
  const items = yield* flexItems();
  const isShown = yield* isInCart(quoFlex.cartItems, auth.user, items);
  if (!isShown) {
    yield put(on.getCartSuccess(items));
    yield tellOfChange(ORDERED_FROM);
  }
  return isShown;
}

function* continueOnBoarding({ data }: ActionOf<typeof on.continueOnBoardingAttempt>) {
  const isStillHere = fromHere();
  try {
    yield* quiet();
    yield* call(quoFlexService.continueOnBoarding, data);
    yield put(on.continueOnBoardingSuccess('continueOnBoardingSuccess'));
    if (data.navigationScreen && isStillHere()) yield* call(navigate, data.navigationScreen);
  } catch (error) {
    yield put(on.continueOnBoardingError(failureOf(error)));
  }
}

/** The body of the summary's sheet. */
function refusalOf({ code = '', data }: Partial<CallFailure> = {}): SummaryBody {
  if (['prime_already_set', 'client_has_another_order'].includes(code)) return 'checkoutFlexAlreadyActivated';
  return data?.warningCode === 'insufficient_funds' ? 'checkoutFlexNoFunds' : 'checkoutFlexError';
}

const PAGE = 'QuoFlexPayWithNewCardScreen';
/** Screens on which an order may be under way: from these the customer is led to the bank's page and to the outcome. */
const ORDERED_FROM = [
  'QuoFlexSummaryScreen',
  'QuoFlexDeliveryScreen',
  'QuoFlexCollectDataScreen',
  'QuoFlexCartScreen',
  'DashboardScreen',
] as const;

function* checkoutFlex({ data }: ActionOf<typeof on.checkoutFlexAttempt>) {
  const isByNewCard = (yield* select(payingToken)) === null;
  try {
    if (!(yield* isAsShown())) return;
  } catch (error) {
    yield put(on.getCartError(failureOf(error)));
    yield banner('danger', 'alert_error_message', ...ORDERED_FROM);
    return;
  }
  let isKept = false;
  const { state, fault, answer } = yield* pays({
    what: flexOrderOf(yield* select(({ auth }) => phoneNumber(auth.user))),
    send: () => quoFlexService.checkoutFlex(data),
    isByPage: isByNewCard,
    pageOf: (given) => (isByNewCard ? given?.payuResponse : { url3DS: given?.payuResponse?.url3DS }),
    *show(given) {
      isKept = true;
      yield put(on.checkoutFlexSuccess(given));
      yield* untilOn(...ORDERED_FROM);
      yield* call(navigate, PAGE);
    },
  });
  if (state === 'done') {
    if (!isKept) yield put(on.checkoutFlexSuccess(answer));
    yield* untilOn(PAGE, ...ORDERED_FROM);
    yield* call(navigate, 'QuoFlexOrderSuccessScreen');
  } else if (state === 'refused' || fault) {
    yield put(on.checkoutFlexError(fault, state === 'unanswered'));
    yield put(on.setFlexProps('modalContent', refusalOf(fault)));
    yield put(on.setFlexProps('isModalVisible', true));
  } // else the bank's page was left for the summary, which says it
}

function* deleteQuoFlexOffer() {
  const { quoFlexScheduleId } = yield* select(({ quoFlex }) => quoFlex);
  const { state, fault, answer } = yield* pays({
    what: stopOf(quoFlexScheduleId),
    send: () => quoFlexService.deleteQuoFlexOffer(quoFlexScheduleId),
    readAnew: async () => !(await quoFlexService.getQuoFlexStatusData()),
    *tellLate() {
      const { modalContent, isOutcomeUnknown } = yield* select(({ quoFlex }) => quoFlex);
      const isDoubtShown = modalContent === 'stopOfferError' && isOutcomeUnknown;
      if (isDoubtShown) yield put(on.setModalContent('stopOfferSuccess'));
    },
  });
  if (state === 'done') yield put(on.deleteQuoFlexOfferSuccess(answer));
  else yield put(on.deleteQuoFlexOfferError(fault, state === 'unanswered'));
  if (state !== 'refused') yield put(on.getQuoFlexStatusDataAttempt());
}

/** The plan as it is paid for each month. */
const paidFor = (offer: FlexOffer | null): Partial<FlexPlan> => ({
  offerId: offer?.externalId,
  offerName: offer?.name,
  amountEur: offer?.salePrice?.amount,
});

function* switchQuoFlexOffer() {
  const { quoFlexScheduleId, selectedFlexOffer: offer } = yield* select(({ quoFlex }) => quoFlex);
  const number = yield* select(({ auth }) => phoneNumber(auth.user));
  const { state, fault } = yield* pays({
    what: changeOf(offer, number),
    changes: () => [{ record: planOf(number), fields: { ...paidFor(offer), gracePeriod: null } }],
    send: () => quoFlexService.switchQuoFlexOffer(quoFlexScheduleId, offer?.defaultSku?.id),
    *show(answer) {
      yield put(on.switchQuoFlexOfferSuccess(answer));
    },
    *readAnew() {
      const plan = yield* call(quoFlexService.getQuoFlexStatusData);
      yield put(on.getQuoFlexStatusDataSuccess({ payload: plan }));
      return plan !== undefined && offer !== null && isSamePlan(plan, offer);
    },
    minutesToCount: 2,
  });
  if (state === 'done') yield put(on.switchQuoFlexOfferSuccess({}));
  else if (state === 'refused' || fault) yield put(on.switchQuoFlexOfferError(fault, state === 'unanswered'));
}

export function* watchQuoFlexActions() {
  const { getFlexProfile, getFlexOffers, removeFromCart, getQuoFlexStatusData } = quoFlexService;
  yield latest(on.getFlexProfileAttempt, asks(getFlexProfile, on.getFlexProfileSuccess, on.getFlexProfileError));
  yield latest(on.getFlexOffersAttempt, asks(getFlexOffers, on.getFlexOffersSuccess, on.getFlexOffersError), 'session');
  yield latest(on.getCartAttempt, asks(flexItems, on.getCartSuccess, on.getCartError));
  yield latest(on.removeFromCartAttempt, asks(removeFromCart, on.removeFromCartSuccess, on.removeFromCartError));
  yield latest(
    on.getQuoFlexStatusDataAttempt,
    reads(getQuoFlexStatusData, (payload) => on.getQuoFlexStatusDataSuccess({ payload }), on.getQuoFlexStatusDataError),
  );
  yield latest(on.addToCartFlexAttempt, addToCartFlex);
  yield latest(on.continueOnBoardingAttempt, continueOnBoarding);
  // A second press pays nothing twice.
  yield leading(on.checkoutFlexAttempt, checkoutFlex, 'session');
  yield leading(on.deleteQuoFlexOfferAttempt, deleteQuoFlexOffer);
  yield leading(on.switchQuoFlexOfferAttempt, whileOpen(on.showQuoFlexModal, switchQuoFlexOffer));
}
