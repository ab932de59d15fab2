import { put } from 'redux-saga/effects';
import { convertMsisdn } from '../Customer/msisdn';
import { type QtvLine, qtvService } from '../Services/quorvelTv';
import { type QtvModalContent, QuorvelTvActions, tvDeviceKey, tvOptionKey } from '../Store/quorvelTv';
import type { RootState } from '../Store/reducers';
import type { ActionOf } from '../Store/slice';
import { TopUpActions } from '../Store/topUp';
import { getOptionCreditChanges } from './credit';
import { rememberScreen } from './tools/currentScreen';
import { call, cancelOn, select, watchLatest } from './tools/effects';
import { runPayment } from './tools/payments';
import { createRequestSaga, createRetryingRequestSaga } from './tools/requestSaga';

/** Once the customer has left the TV screen, what it loads is nobody's: the next visit would show it. */
const cancelOnLeave = <A>(worker: (action: A) => Generator) =>
  cancelOn(QuorvelTvActions.setQtvInitialState.type, worker);

const roleOf = ({ quorvelTv }: RootState) => quorvelTv.selectedIdentity?.qtvUserRole;

const fetchDevices = (state: RootState) =>
  qtvService.getDevices(convertMsisdn(state.quorvelTv.selectedIdentity?.PrimaryResourceValue), roleOf(state));

function lineOf({ auth, dashboard }: RootState): QtvLine {
  const { customerType, qlPhoneNumber, sid } = auth.user?.legacyRole ?? {};
  return { customerType, msisdn: qlPhoneNumber, sid, bcd: dashboard.profile?.billCycleDate };
}

/** The sheet still says that nobody knows whether it was done. */
const isUnknownOutcomeShown = (content: QtvModalContent) =>
  select(({ quorvelTv }) => quorvelTv.isOutcomeUnknown && quorvelTv.modalContent === content);

function* deleteDevice({ data }: ActionOf<typeof QuorvelTvActions.deleteDeviceAttempt>) {
  const state = yield* select((all) => all);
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
  const line = lineOf(yield* select((all) => all));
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
  // The customer has closed the sheet but not the screen: it opens again for the outcome.
  yield put(QuorvelTvActions.setModalContent(state === 'done' ? 'activateOfferSuccess' : 'activateOfferError'));
  yield put(QuorvelTvActions.toggleModalQtv(true));
}

/** Asks for the devices again: only the back end knows what a failed change has done. */
function* reloadDevices() {
  if (yield* select(({ quorvelTv }) => quorvelTv.selectedIdentity)) yield put(QuorvelTvActions.getDevicesAttempt());
}

export function* watchQuorvelTvActions() {
  yield watchLatest(
    QuorvelTvActions.getQtvListAttempt,
    cancelOnLeave(
      createRetryingRequestSaga(
        qtvService.getQtvList,
        QuorvelTvActions.getQtvListSuccess,
        QuorvelTvActions.getQtvListError,
      ),
    ),
  );
  yield watchLatest(
    QuorvelTvActions.getDevicesAttempt,
    cancelOnLeave(
      createRetryingRequestSaga(
        (_, state) => fetchDevices(state),
        QuorvelTvActions.getDevicesSuccess,
        QuorvelTvActions.getDevicesError,
      ),
    ),
  );
  yield watchLatest(
    QuorvelTvActions.renameDeviceAttempt,
    createRequestSaga(
      ({ data }, state) => qtvService.renameDevice(data, roleOf(state)),
      QuorvelTvActions.renameDeviceSuccess,
      QuorvelTvActions.renameDeviceError,
    ),
  );
  yield watchLatest(QuorvelTvActions.deleteDeviceAttempt, deleteDevice);
  yield watchLatest(
    [QuorvelTvActions.renameDeviceSuccess, QuorvelTvActions.renameDeviceError, QuorvelTvActions.deleteDeviceError],
    reloadDevices,
  );
  yield watchLatest(
    QuorvelTvActions.resetPinAttempt,
    createRequestSaga(
      // The customer's own role, not the one they have for the service.
      ({ defaultUserId }, { auth }) => qtvService.resetPin(defaultUserId, auth.user?.legacyRole?.userRole),
      QuorvelTvActions.resetPinSuccess,
      QuorvelTvActions.resetPinError,
    ),
  );
  yield watchLatest(
    QuorvelTvActions.getAvailableOffersAttempt,
    createRetryingRequestSaga(
      (_, state) => qtvService.getAvailableOffers(lineOf(state)),
      QuorvelTvActions.getAvailableOffersSuccess,
      QuorvelTvActions.getAvailableOffersError,
    ),
  );
  yield watchLatest(QuorvelTvActions.activateOfferAttempt, activateOffer);
}
