import { put } from 'redux-saga/effects';
import { getPhoneNumber } from '../Customer/appUser';
import { topUpTexts } from '../Localisation/topUpTexts';
import { quoFlexService } from '../Services/quoFlex';
import {
  type FlexOffer,
  type FlexPlan,
  flexPlanKey,
  flexStopKey,
  flexSwitchKey,
  isSamePlan,
  QuoFlexActions,
} from '../Store/quoFlex';
import { store } from '../Store/store';
import { showOutcome, watchChange } from './tools/changes';
import { call, select, watchLatest } from './tools/effects';
import { createRequestSaga, createRetryingRequestSaga } from './tools/requestSaga';
import { runPayment } from './tools/runPayment';

function* deleteQuoFlexOffer() {
  const { quoFlexScheduleId } = yield* select(({ quoFlex }) => quoFlex);
  const { state, error, response } = yield* runPayment({
    paymentKey: flexStopKey(quoFlexScheduleId),
    send: () => quoFlexService.deleteQuoFlexOffer(quoFlexScheduleId),
    refreshAndVerify: async () => (await quoFlexService.getQuoFlexStatusData())?.id === undefined,
    onLateSuccess: () => showOutcome(QuoFlexActions.deleteQuoFlexOfferSuccess({})),
  });
  if (state === 'done') yield* showOutcome(QuoFlexActions.deleteQuoFlexOfferSuccess(response));
  else yield* showOutcome(QuoFlexActions.deleteQuoFlexOfferError(error, state === 'unanswered'), error);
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
    getChanges: () => [{ recordKey: flexPlanKey(number), fields: { ...toFlexPlan(offer), gracePeriod: null }, from }],
    send: () => quoFlexService.switchQuoFlexOffer(quoFlexScheduleId, offer?.defaultSku?.id),
    showBankPage: (response) => showOutcome(QuoFlexActions.switchQuoFlexOfferSuccess(response)),
    *refreshAndVerify() {
      const plan = yield* call(quoFlexService.getQuoFlexStatusData);
      yield put(QuoFlexActions.getQuoFlexStatusDataSuccess({ payload: plan }));
      return plan !== undefined && offer !== null && isSamePlan(plan, offer);
    },
    refreshAfterMinutes: 2,
  });
  const { state, error } = outcome;
  if (state === 'done') yield* showOutcome(QuoFlexActions.switchQuoFlexOfferSuccess({}));
  else if (!outcome.hasLeftBankPage) {
    const isUnknown = state === 'unanswered';
    const reason = isUnknown ? topUpTexts.paymentUnknown : error;
    yield* showOutcome(QuoFlexActions.switchQuoFlexOfferError(error, isUnknown), reason);
  }
}

export function watchQuoFlexActions() {
  const { getFlexProfile, getFlexOffers, getQuoFlexStatusData } = quoFlexService;
  watchLatest(
    QuoFlexActions.getFlexProfileAttempt,
    createRequestSaga(getFlexProfile, QuoFlexActions.getFlexProfileSuccess, QuoFlexActions.getFlexProfileError),
  );
  watchLatest(
    QuoFlexActions.getFlexOffersAttempt,
    createRetryingRequestSaga(getFlexOffers, QuoFlexActions.getFlexOffersSuccess, QuoFlexActions.getFlexOffersError),
    'session',
  );
  watchLatest(
    QuoFlexActions.getQuoFlexStatusDataAttempt,
    createRetryingRequestSaga(
      getQuoFlexStatusData,
      (payload) => QuoFlexActions.getQuoFlexStatusDataSuccess({ payload }),
      QuoFlexActions.getQuoFlexStatusDataError,
    ),
  );
  const { deleteQuoFlexOfferAttempt, switchQuoFlexOfferAttempt } = QuoFlexActions;
  const closeSheet = QuoFlexActions.showQuoFlexModal(false);
  const getPlanName = () => store.getState().quoFlex.quoFlexStatusData?.offerName;
  const getSelectedName = () => store.getState().quoFlex.selectedFlexOffer?.name;
  watchChange(deleteQuoFlexOfferAttempt, deleteQuoFlexOffer, getPlanName, closeSheet);
  watchChange(switchQuoFlexOfferAttempt, switchQuoFlexOffer, getSelectedName, closeSheet);
}
