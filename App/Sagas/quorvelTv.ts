import { put } from 'redux-saga/effects';
import { convertMsisdn } from '../Customer/msisdn';
import { type QtvLine, qtvService } from '../Services/quorvelTv';
import { QuorvelTvActions } from '../Store/quorvelTv';
import type { RootState } from '../Store/reducers';
import { asks } from './tools/asks';
import { latest, select, until } from './tools/effects';

/** Once the customer has left the TV screen, what it loads is nobody's: the next visit would show it. */
const whileOpen = <A>(worker: (action: A) => Generator) => until(QuorvelTvActions.setQtvInitialState.type, worker);

const roleOf = ({ quorvelTv }: RootState) => quorvelTv.selectedIdentity?.qtvUserRole;

function lineOf({ auth, dashboard }: RootState): QtvLine {
  const { customerType, qlPhoneNumber, sid } = auth.user?.legacyRole ?? {};
  return { customerType, msisdn: qlPhoneNumber, sid, bcd: dashboard.profile?.billCycleDate };
}

/** What has become of them only the back end knows. */
function* reloadDevices() {
  if (yield* select(({ quorvelTv }) => quorvelTv.selectedIdentity)) yield put(QuorvelTvActions.getDevicesAttempt());
}

export function* watchQuorvelTvActions() {
  const on = QuorvelTvActions;
  yield latest(on.getQtvListAttempt, whileOpen(asks(qtvService.getQtvList, on.getQtvListSuccess, on.getQtvListError)));
  yield latest(
    on.getDevicesAttempt,
    whileOpen(
      asks(
        (_, state) =>
          qtvService.getDevices(convertMsisdn(state.quorvelTv.selectedIdentity?.PrimaryResourceValue), roleOf(state)),
        on.getDevicesSuccess,
        on.getDevicesError,
      ),
    ),
  );
  yield latest(
    on.renameDeviceAttempt,
    asks(
      ({ data }, state) => qtvService.renameDevice(data, roleOf(state)),
      on.renameDeviceSuccess,
      on.renameDeviceError,
    ),
  );
  yield latest(
    on.deleteDeviceAttempt,
    asks(
      ({ data }, state) => qtvService.deleteDevice(data, roleOf(state)),
      on.deleteDeviceSuccess,
      on.deleteDeviceError,
    ),
  );
  yield latest([on.renameDeviceSuccess, on.deleteDeviceSuccess], reloadDevices);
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
    asks(
      (_, state) => qtvService.getAvailableOffers(lineOf(state)),
      on.getAvailableOffersSuccess,
      on.getAvailableOffersError,
    ),
  );
  yield latest(
    on.activateOfferAttempt,
    asks(
      ({ offer }, state) => qtvService.activateOffer(lineOf(state), offer),
      on.activateOfferSuccess,
      on.activateOfferError,
    ),
  );
}
