import { put } from 'redux-saga/effects';
import { convertMsisdn } from '../Customer/msisdn';
import { type QtvLine, qtvService } from '../Services/quorvelTv';
import { deviceOf, QuorvelTvActions as on, type QtvModalContent, tvOptionOf } from '../Store/quorvelTv';
import type { RootState } from '../Store/reducers';
import type { ActionOf } from '../Store/slice';
import { TopUpActions } from '../Store/topUp';
import { optionChange } from './credit';
import { asks, reads } from './tools/asks';
import { call, latest, select, until } from './tools/effects';
import { fromHere } from './tools/here';
import { pays } from './tools/payments';

/** Once the customer has left the TV screen, what it loads is nobody's: the next visit would show it. */
const whileHere = <A>(worker: (action: A) => Generator) => until(on.setQtvInitialState.type, worker);

const roleOf = ({ quorvelTv }: RootState) => quorvelTv.selectedIdentity?.qtvUserRole;

const devicesOf = (state: RootState) =>
  qtvService.getDevices(convertMsisdn(state.quorvelTv.selectedIdentity?.PrimaryResourceValue), roleOf(state));

function lineOf({ auth, dashboard }: RootState): QtvLine {
  const { customerType, qlPhoneNumber, sid } = auth.user?.legacyRole ?? {};
  return { customerType, msisdn: qlPhoneNumber, sid, bcd: dashboard.profile?.billCycleDate };
}

/** The sheet still says that nobody knows whether it was done. */
const isDoubtShown = (content: QtvModalContent) =>
  select(({ quorvelTv }) => quorvelTv.isOutcomeUnknown && quorvelTv.modalContent === content);

function* deleteDevice({ data }: ActionOf<typeof on.deleteDeviceAttempt>) {
  const state = yield* select((all) => all);
  const { selectedIdentity } = state.quorvelTv;
  const { state: outcome, fault } = yield* pays({
    what: deviceOf(data.udid),
    send: () => qtvService.deleteDevice(data, roleOf(state)),
    *readAnew() {
      const devices = yield* call(devicesOf, state);
      if (selectedIdentity && selectedIdentity === (yield* select(({ quorvelTv }) => quorvelTv.selectedIdentity)))
        yield put(on.getDevicesSuccess(devices));
      return !devices.deviceFamilies?.some((family) => family.devices?.some(({ udid }) => udid === data.udid));
    },
    *tellLate() {
      if (yield* isDoubtShown('deleteDeviceError')) yield put(on.toggleModalQtv(false));
    },
  });
  yield put(outcome === 'done' ? on.deleteDeviceSuccess() : on.deleteDeviceError(fault));
}

function* activateOffer({ offer }: ActionOf<typeof on.activateOfferAttempt>) {
  const isHere = fromHere();
  const line = lineOf(yield* select((all) => all));
  const changes = yield* optionChange(line.customerType, offer.offerPrice);
  const { state, fault } = yield* pays({
    what: tvOptionOf(offer, line.msisdn),
    send: () => qtvService.activateOffer(line, offer),
    changes: () => changes,
    *readAnew() {
      if (line.customerType === 'prepaid') yield put(TopUpActions.getBalanceAttempt());
      const offers = yield* call(qtvService.getAvailableOffers, line);
      yield put(on.getAvailableOffersSuccess(offers));
      return !offers.some(({ offerName }) => offerName === offer.offerName);
    },
    *tellLate() {
      if (yield* isDoubtShown('activateOfferError')) yield put(on.setModalContent('activateOfferSuccess'));
    },
    minutesToCount: 2,
  });
  const isClosed = yield* select(({ quorvelTv }) => !quorvelTv.isModalVisible);
  yield put(state === 'done' ? on.activateOfferSuccess() : on.activateOfferError(fault));
  if (!isClosed || !isHere()) return;
  // The customer has closed the sheet but not the screen: it opens again for the outcome.
  yield put(on.setModalContent(state === 'done' ? 'activateOfferSuccess' : 'activateOfferError'));
  yield put(on.toggleModalQtv(true));
}

/** Asks for the devices again: only the back end knows what a failed change has done. */
function* reloadDevices() {
  if (yield* select(({ quorvelTv }) => quorvelTv.selectedIdentity)) yield put(on.getDevicesAttempt());
}

export function* watchQuorvelTvActions() {
  yield latest(on.getQtvListAttempt, whileHere(reads(qtvService.getQtvList, on.getQtvListSuccess, on.getQtvListError)));
  yield latest(
    on.getDevicesAttempt,
    whileHere(reads((_, state) => devicesOf(state), on.getDevicesSuccess, on.getDevicesError)),
  );
  yield latest(
    on.renameDeviceAttempt,
    asks(
      ({ data }, state) => qtvService.renameDevice(data, roleOf(state)),
      on.renameDeviceSuccess,
      on.renameDeviceError,
    ),
  );
  yield latest(on.deleteDeviceAttempt, deleteDevice);
  yield latest([on.renameDeviceSuccess, on.renameDeviceError, on.deleteDeviceError], reloadDevices);
  yield latest(
    on.resetPinAttempt,
    asks(
      // The customer's own role, not the one they have for the service.
      ({ defaultUserId }, { auth }) => qtvService.resetPin(defaultUserId, auth.user?.legacyRole?.userRole),
      on.resetPinSuccess,
      on.resetPinError,
    ),
  );
  yield latest(
    on.getAvailableOffersAttempt,
    reads(
      (_, state) => qtvService.getAvailableOffers(lineOf(state)),
      on.getAvailableOffersSuccess,
      on.getAvailableOffersError,
    ),
  );
  yield latest(on.activateOfferAttempt, activateOffer);
}
