import { put } from 'redux-saga/effects';
import { convertMsisdn } from '../Customer/msisdn';
import { quorvelTvTexts as texts, tvOptionTexts } from '../Localisation/quorvelTvTexts';
import { type QtvLine, qtvService } from '../Services/quorvelTv';
import { QuorvelTvActions, tvDeviceKey, tvOptionKey } from '../Store/quorvelTv';
import type { RootState } from '../Store/reducers';
import type { ActionOf } from '../Store/tools/slice';
import { TopUpActions } from '../Store/topUp';
import { createChangeSaga, showOutcome, watchChange } from './tools/changes';
import { getOptionCreditChanges } from './tools/credit';
import { call, cancelOn, select, watchLatest } from './tools/effects';
import { createRetryingRequestSaga } from './tools/requestSaga';
import { runPayment } from './tools/runPayment';

/** Cancels the worker when the user leaves the TV screen. Otherwise, the next visit would show its result. */
const cancelOnLeave = <A>(worker: (action: A) => Generator) =>
  cancelOn(QuorvelTvActions.setQtvInitialState.type, worker);

const roleOf = ({ quorvelTv }: RootState) => quorvelTv.selectedIdentity?.qtvUserRole;

const fetchDevices = (state: RootState) =>
  qtvService.getDevices(convertMsisdn(state.quorvelTv.selectedIdentity?.PrimaryResourceValue), roleOf(state));

function selectTvLine({ auth, dashboard }: RootState): QtvLine {
  const { customerType, qlPhoneNumber, sid } = auth.user?.legacyRole ?? {};
  return { customerType, msisdn: qlPhoneNumber, sid, bcd: dashboard.profile?.billCycleDate };
}

/** Reloads the devices, because a change may have been made even if the request failed. */
function* reloadDevices() {
  if (yield* select(({ quorvelTv }) => quorvelTv.selectedIdentity)) yield put(QuorvelTvActions.getDevicesAttempt());
}

function* renameDevice({ data }: ActionOf<typeof QuorvelTvActions.renameDeviceAttempt>) {
  const role = yield* select(roleOf);
  const families = yield* select(({ quorvelTv }) => quorvelTv.devices?.deviceFamilies ?? []);
  const device = families.flatMap(({ devices }) => devices).find(({ udid }) => udid === data.udid);
  const from = device && { name: device.name };
  const { state, error } = yield* runPayment({
    paymentKey: `${tvDeviceKey(data.udid)} named ${data.deviceName}`,
    isSessionOnly: true,
    send: () => qtvService.renameDevice(data, role),
    getChanges: () => [{ recordKey: tvDeviceKey(data.udid), fields: { name: data.deviceName }, from }],
  });
  if (state === 'done') yield* showOutcome(QuorvelTvActions.renameDeviceSuccess());
  else yield* showOutcome(QuorvelTvActions.renameDeviceError(error), error);
  yield* reloadDevices();
}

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
      return !devices.deviceFamilies.some((family) => family.devices.some(({ udid }) => udid === data.udid));
    },
    onLateSuccess: () => showOutcome(QuorvelTvActions.deleteDeviceSuccess()),
  });
  if (outcome === 'done') yield* showOutcome(QuorvelTvActions.deleteDeviceSuccess());
  else {
    yield* showOutcome(QuorvelTvActions.deleteDeviceError(error), error);
    yield* reloadDevices();
  }
}

const resetPin = createChangeSaga(
  // The role of the user's line, not their role in the TV service.
  ({ defaultUserId }: ActionOf<typeof QuorvelTvActions.resetPinAttempt>, { auth }) =>
    qtvService.resetPin(defaultUserId, auth.user?.legacyRole?.userRole),
  QuorvelTvActions.resetPinSuccess,
  QuorvelTvActions.resetPinError,
);

function* activateOffer({ offer }: ActionOf<typeof QuorvelTvActions.activateOfferAttempt>) {
  const line = yield* select(selectTvLine);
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
    onLateSuccess: () => showOutcome(QuorvelTvActions.activateOfferSuccess()),
    refreshAfterMinutes: 2,
  });
  if (state === 'done') yield* showOutcome(QuorvelTvActions.activateOfferSuccess());
  else {
    const reason = state === 'unanswered' ? tvOptionTexts.activationUnknown : error;
    yield* showOutcome(QuorvelTvActions.activateOfferError(error), reason);
  }
}

export function watchQuorvelTvActions() {
  const ends = [QuorvelTvActions.setQtvInitialState(), QuorvelTvActions.toggleModalQtv(false)];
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
  watchChange(QuorvelTvActions.renameDeviceAttempt, renameDevice, () => texts.sheetTitles.editDevice, ...ends);
  watchChange(QuorvelTvActions.deleteDeviceAttempt, deleteDevice, () => texts.deleteDevice, ...ends);
  watchChange(QuorvelTvActions.resetPinAttempt, resetPin, () => texts.pin, ...ends);
  watchLatest(
    QuorvelTvActions.getAvailableOffersAttempt,
    cancelOn(
      QuorvelTvActions.resetAvailableOffers.type,
      createRetryingRequestSaga(
        (_, state) => qtvService.getAvailableOffers(selectTvLine(state)),
        QuorvelTvActions.getAvailableOffersSuccess,
        QuorvelTvActions.getAvailableOffersError,
      ),
    ),
  );
  watchChange(QuorvelTvActions.activateOfferAttempt, activateOffer, ({ offer }) => offer.offerName, ...ends);
}
