import type { Task } from 'redux-saga';
import { all, cancel, delay, fork, put } from 'redux-saga/effects';
import { runSafely } from '../Analytics/runSafely';
import { getVisibleContent } from '../Customer/dashboardContent';
import { isCable, isHybrid, isSignedInNonCustomer } from '../Customer/kinds';
import { hostBridge } from '../Platform/hostBridge';
import { dashboardApi as api } from '../Services/dashboard';
import { reportUnexpectedError } from '../Services/http/request';
import { AuthActions } from '../Store/auth';
import { DashboardActions, type DashboardRequest, type Details } from '../Store/dashboard';
import type { ActionOf } from '../Store/tools/slice';
import { call, select, watchEvery, watchLatest } from './tools/effects';
import { retryUntilResponse } from './tools/retryUntilResponse';

type TileLoader = (data: DashboardRequest) => Generator;

/** Time after which a tile shows an error. It still accepts a later response. */
const TIMEOUT_MS = 20_000;

/** Loads the data of one tile. An error only affects this tile. Without a response, the request is repeated. */
function* loadTile(load: TileLoader, data: DashboardRequest, ...failureActions: { type: string }[]) {
  const putFailures = () => all(failureActions.map((failureAction) => put(failureAction)));
  const timeout: Task = yield fork(function* () {
    yield delay(TIMEOUT_MS);
    yield putFailures();
  });
  try {
    yield* retryUntilResponse(() => load(data), putFailures);
  } catch (error) {
    reportUnexpectedError(error); // for example, if the content is incomplete
    yield putFailures();
  }
  yield cancel(timeout);
}

const isNonCustomer = ({ user, userData }: DashboardRequest) => !isCable(user, userData) && isSignedInNonCustomer(user);

function* loadContent(data: DashboardRequest) {
  const content = yield* call(api.getDashboardConfig);
  const dashboardConfig = JSON.stringify(getVisibleContent(content, data.user, data.userData));
  const trayConfig = yield* select(({ dashboard }) => dashboard.trayConfig);
  const save = isNonCustomer(data) ? DashboardActions.saveDiscoveryNonquorvel : DashboardActions.saveDiscovery;
  yield put(save({ dashboardConfig, trayConfig }));
}

function* loadConsumption(data: DashboardRequest) {
  const none = data.user.isSeamless ? {} : '';
  const costControl = isCable(data.user, data.userData) ? undefined : ((yield* call(api.getCostControl, data)) ?? none);
  const { profile, labels, config } = yield* select(({ dashboard }) => dashboard);
  yield put(DashboardActions.loadDashboardSuccess({ profile, labels, config, costControl }));
}

function* loadTray() {
  const trayConfig = yield* call(api.getTrayConfig);
  yield put(DashboardActions.saveDetails({ trayConfig, trayError: false, trayLoading: false }));
}

const createDetailsLoader = (request: () => Promise<Partial<Details>>): TileLoader =>
  function* () {
    yield put(DashboardActions.saveDetails(yield* call(request)));
  };
const loadLabels = createDetailsLoader(async () => ({ labels: await api.getLabels() }));
const loadConfig = createDetailsLoader(async () => ({ config: (await api.getConfig()) ?? null }));

function* loadProfile(data: DashboardRequest) {
  const profile = yield* call(api.getProfile, data);
  if (!profile) return;
  runSafely(() => hostBridge.setUserProfile(JSON.stringify(profile)));
  yield put(DashboardActions.saveDetails({ profile }));
}

/** Sends all requests at once. Non-customers only need the content and the tray. */
function* loadDashboardSaga({ data }: ActionOf<typeof DashboardActions.loadDashboardRequest>) {
  const { discoveryFailure, loadDashboardFailure, saveDetails } = DashboardActions;
  const tray = call(loadTile, loadTray, data, saveDetails({ trayError: true, trayLoading: false }));
  yield all(
    isNonCustomer(data)
      ? [call(loadTile, loadContent, data, discoveryFailure(), loadDashboardFailure()), tray]
      : [
          call(loadTile, loadContent, data, discoveryFailure()),
          call(loadTile, loadConsumption, data, loadDashboardFailure()),
          tray,
          ...[loadLabels, loadConfig, loadProfile].map((load) => call(loadTile, load, data)),
        ],
  );
}

function* loadPayment(data: DashboardRequest) {
  yield put(DashboardActions.getPaymentSuccess(yield* call(api.getPayment, data)));
}

function* getPaymentSaga({ data }: ActionOf<typeof DashboardActions.getPaymentRequest>) {
  yield* loadTile(loadPayment, data, DashboardActions.getPaymentFailure(''));
}

/**
 * Sends requests while the sign-in is still running: always for the content, which is the same for all users, and at
 * startup also for the data of the stored line.
 */
function* prefetchDashboard() {
  api.getDashboardConfig.prefetch();
  api.getTrayConfig.prefetch();
  const { auth, app } = yield* select((state) => state);
  if (!auth.user?.legacyRole || app.hideSplash) return;
  const data = { user: auth.user, userData: auth.user.legacyRole };
  if (isNonCustomer(data)) return;
  api.getProfile.prefetch(data);
  if (!isCable(data.user)) api.getCostControl.prefetch(data);
  if (!isHybrid(data.user)) api.getPayment.prefetch(data);
}

export function watchDashboardActions() {
  watchLatest(DashboardActions.loadDashboardRequest, loadDashboardSaga);
  watchLatest(DashboardActions.getPaymentRequest, getPaymentSaga);
  watchEvery(AuthActions.login, prefetchDashboard);
}
