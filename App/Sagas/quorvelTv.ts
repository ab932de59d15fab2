import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import { convertMsisdn } from '../Customer/msisdn';
import type { CallFailure } from '../Services/answer';
import { type QtvLine, qtvService } from '../Services/quorvelTv';
import { QuorvelTvActions } from '../Store/quorvelTv';
import type { RootState } from '../Store/reducers';
import { asks } from './asks';
import { latest, latestOf, select, until } from './effects';

type Question<A, T> = [
  ask: (state: RootState, action: A) => Promise<T>,
  given: (answer: T) => Action,
  failed: (failure: CallFailure) => Action,
];
/** Asks with what the store knows, and stores the answer or the failure. */
const asksFrom = <A, T>(...[ask, given, failed]: Question<A, T>) =>
  function* (action: A) {
    const state = yield* select((all) => all);
    yield* asks(() => ask(state, action), given, failed)(action);
  };

type Creator = ((...values: never[]) => Action<string>) & { type: string };
const latestQuestion = <C extends Creator, T>(creator: C, ...question: Question<ReturnType<C>, T>) =>
  latest<ReturnType<C>>(creator, asksFrom(...question));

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
  yield latest(
    QuorvelTvActions.getQtvListAttempt,
    whileOpen(asks(qtvService.getQtvList, QuorvelTvActions.getQtvListSuccess, QuorvelTvActions.getQtvListError)),
  );
  yield latest(
    QuorvelTvActions.getDevicesAttempt,
    whileOpen(
      asksFrom(
        (state) =>
          qtvService.getDevices(convertMsisdn(state.quorvelTv.selectedIdentity?.PrimaryResourceValue), roleOf(state)),
        QuorvelTvActions.getDevicesSuccess,
        QuorvelTvActions.getDevicesError,
      ),
    ),
  );
  yield latestQuestion(
    QuorvelTvActions.renameDeviceAttempt,
    (state, { data }) => qtvService.renameDevice(data, roleOf(state)),
    QuorvelTvActions.renameDeviceSuccess,
    QuorvelTvActions.renameDeviceError,
  );
  yield latestQuestion(
    QuorvelTvActions.deleteDeviceAttempt,
    (state, { data }) => qtvService.deleteDevice(data, roleOf(state)),
    QuorvelTvActions.deleteDeviceSuccess,
    QuorvelTvActions.deleteDeviceError,
  );
  yield latestOf([QuorvelTvActions.renameDeviceSuccess, QuorvelTvActions.deleteDeviceSuccess], reloadDevices);
  yield latestQuestion(
    QuorvelTvActions.resetPinAttempt,
    // The customer's own role, not the one they have for the service.
    ({ auth }, { defaultUserId }) => qtvService.resetPin(defaultUserId, auth.user?.legacyRole?.userRole),
    QuorvelTvActions.resetPinSuccess,
    QuorvelTvActions.resetPinError,
  );
  yield latestQuestion(
    QuorvelTvActions.getAvailableOffersAttempt,
    (state) => qtvService.getAvailableOffers(lineOf(state)),
    QuorvelTvActions.getAvailableOffersSuccess,
    QuorvelTvActions.getAvailableOffersError,
  );
  yield latestQuestion(
    QuorvelTvActions.activateOfferAttempt,
    (state, { offer }) => qtvService.activateOffer(lineOf(state), offer),
    QuorvelTvActions.activateOfferSuccess,
    QuorvelTvActions.activateOfferError,
  );
}
