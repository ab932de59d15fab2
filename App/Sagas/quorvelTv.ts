import { put } from 'redux-saga/effects';
import { convertMsisdn } from '../Customer/msisdn';
import { type QtvLine, qtvService } from '../Services/quorvelTv';
import { type QtvModalContent, QuorvelTvActions, tvDeviceKey, tvOptionKey } from '../Store/quorvelTv';
import type { RootState } from '../Store/reducers';
import type { ActionOf } from '../Store/tools/slice';
import { TopUpActions } from '../Store/topUp';
import { getOptionCreditChanges } from './tools/credit';
import { rememberScreen } from './tools/currentScreen';
import { call, cancelOn, select, watchLatest } from './tools/effects';
import { runPayment } from './tools/payments';
import { createRequestSaga, createRetryingRequestSaga } from './tools/requestSaga';

/** Cancels the worker when the user leaves the TV screen. Otherwise, the next visit would show its result. */
const cancelOnLeave = <A>(worker: (action: A) => Generator) =>
  cancelOn(QuorvelTvActions.setQtvInitialState.type, worker);

const roleOf = ({ quorvelTv }: RootState) => quorvelTv.selectedIdentity?.qtvUserRole;

const fetchDevices = (state: RootState) =>
  qtvService.getDevices(convertMsisdn(state.quorvelTv.selectedIdentity?.PrimaryResourceValue), roleOf(state));

function lineOf({ auth, dashboard }: RootState): QtvLine {
  const { customerType, qlPhoneNumber, sid } = auth.user?.legacyRole ?? {};
  return { customerType, msisdn: qlPhoneNumber, sid, bcd: dashboard.profile?.billCycleDate };
}

/** Whether the sheet still shows that the outcome is unknown. */
const isUnknownOutcomeShown = (content: QtvModalContent) =>
  select(({ quorvelTv }) => quorvelTv.isOutcomeUnknown && quorvelTv.modalContent === content);

function* deleteDevice({ data }: ActionOf<typeof QuorvelTvActions.deleteDeviceAttempt>) {
  const state = yield* select((state) => state);
  const { selectedIdentity } = state.quorvelTv;
  const { state: outcome, error } = yield* runPayment({
    paymentKey: tvDeviceKey(data.udid),
    send: () => qtvService.deleteDevice(data, roleOf(state)),
    *refreshAndVerify() {
      const devices = yield* call(fetchDevices, state);
      if (selectedIdentity && selectedIdentity === (yield* select(({ quorvelTv }) => quorvelTv.selectedIdentity)))
        yield put(QuorvelTvActions.getDevicesSuccess(devices));
      return !devices.deviceFamilies?.some((family) => family.devices?.some(({ udid }) => udid === data.udid));
    },
    *onLateSuccess() {
      if (yield* isUnknownOutcomeShown('deleteDeviceError')) yield put(QuorvelTvActions.toggleModalQtv(false));
    },
  });
  yield put(outcome === 'done' ? QuorvelTvActions.deleteDeviceSuccess() : QuorvelTvActions.deleteDeviceError(error));
}

function* activateOffer({ offer }: ActionOf<typeof QuorvelTvActions.activateOfferAttempt>) {
  const isStillOnScreen = rememberScreen();
  const line = lineOf(yield* select((state) => state));
  const changes = yield* getOptionCreditChanges(line.customerType, offer.offerPrice);
  const { state, error } = yield* runPayment({
    paymentKey: tvOptionKey(offer, line.msisdn),
    send: () => qtvService.activateOffer(line, offer),
    getChanges: () => changes,
    *refreshAndVerify() {
      if (line.customerType === 'prepaid') yield put(TopUpActions.getBalanceAttempt());
      const offers = yield* call(qtvService.getAvailableOffers, line);
      yield put(QuorvelTvActions.getAvailableOffersSuccess(offers));
      return !offers.some(({ offerName }) => offerName === offer.offerName);
    },
    *onLateSuccess() {
      if (yield* isUnknownOutcomeShown('activateOfferError'))
        yield put(QuorvelTvActions.setModalContent('activateOfferSuccess'));
    },
    refreshAfterMinutes: 2,
  });
  const isClosed = yield* select(({ quorvelTv }) => !quorvelTv.isModalVisible);
  yield put(state === 'done' ? QuorvelTvActions.activateOfferSuccess() : QuorvelTvActions.activateOfferError(error));
  if (!isClosed || !isStillOnScreen()) return;
  // The user has closed the sheet, but is still on the screen. Open the sheet again to show the outcome.
  yield put(QuorvelTvActions.setModalContent(state === 'done' ? 'activateOfferSuccess' : 'activateOfferError'));
  yield put(QuorvelTvActions.toggleModalQtv(true));
}

/** Reloads the devices, because a change may have been made even if the request failed. */
function* reloadDevices() {
  if (yield* select(({ quorvelTv }) => quorvelTv.selectedIdentity)) yield put(QuorvelTvActions.getDevicesAttempt());
}

export function watchQuorvelTvActions() {
  watchLatest(
    QuorvelTvActions.getQtvListAttempt,
    cancelOnLeave(
      createRetryingRequestSaga(
        qtvService.getQtvList,
        QuorvelTvActions.getQtvListSuccess,
        QuorvelTvActions.getQtvListError,
      ),
    ),
  );
  watchLatest(
    QuorvelTvActions.getDevicesAttempt,
    cancelOnLeave(
      createRetryingRequestSaga(
        (_, state) => fetchDevices(state),
        QuorvelTvActions.getDevicesSuccess,
        QuorvelTvActions.getDevicesError,
      ),
    ),
  );
  watchLatest(
    QuorvelTvActions.renameDeviceAttempt,
    createRequestSaga(
      ({ data }, state) => qtvService.renameDevice(data, roleOf(state)),
      QuorvelTvActions.renameDeviceSuccess,
      QuorvelTvActions.renameDeviceError,
    ),
  );
  watchLatest(QuorvelTvActions.deleteDeviceAttempt, deleteDevice);
  watchLatest(
    [QuorvelTvActions.renameDeviceSuccess, QuorvelTvActions.renameDeviceError, QuorvelTvActions.deleteDeviceError],
    reloadDevices,
  );
  watchLatest(
    QuorvelTvActions.resetPinAttempt,
    createRequestSaga(
      // The role of the user's line, not their role in the TV service.
      ({ defaultUserId }, { auth }) => qtvService.resetPin(defaultUserId, auth.user?.legacyRole?.userRole),
      QuorvelTvActions.resetPinSuccess,
      QuorvelTvActions.resetPinError,
    ),
  );
  watchLatest(
    QuorvelTvActions.getAvailableOffersAttempt,
    createRetryingRequestSaga(
      (_, state) => qtvService.getAvailableOffers(lineOf(state)),
      QuorvelTvActions.getAvailableOffersSuccess,
      QuorvelTvActions.getAvailableOffersError,
    ),
  );
  watchLatest(QuorvelTvActions.activateOfferAttempt, activateOffer);
}
