import type { Task } from 'redux-saga';
import { all, cancel, delay, fork, put, call as start } from 'redux-saga/effects';
import { quietly } from '../Analytics/quietly';
import { contentFor } from '../Customer/dashboardContent';
import { isCable, isHybrid, isStranger } from '../Customer/kinds';
import { hostBridge } from '../Platform/hostBridge';
import { dashboardApi as api } from '../Services/dashboard';
import { failureOf } from '../Services/request';
import { AuthActions } from '../Store/auth';
import { DashboardActions, type DashboardRequest, type Details } from '../Store/dashboard';
import type { ActionOf } from '../Store/slice';
import { call, every, latest, select } from './tools/effects';
import { untilAnswered } from './tools/untilAnswered';

type Load = (data: DashboardRequest) => Generator;

/** How long a tile waits for its call. */
const PATIENCE = 20_000;

/**
 * A call that fails or takes too long costs its own tile alone. What comes late is shown all the same, and what nobody
 * answers is asked for again.
 */
function* attempt(load: Load, data: DashboardRequest, ...failures: { type: string }[]) {
  const tell = () => all(failures.map((failure) => put(failure)));
  const patience: Task = yield fork(function* () {
    yield delay(PATIENCE);
    yield tell();
  });
  try {
    yield* untilAnswered(() => load(data), tell);
  } catch (failure) {
    failureOf(failure); // reports content that lacks what it must have
    yield tell();
  }
  yield cancel(patience);
}

const isNonCustomer = ({ user, userData }: DashboardRequest) => !isCable(user, userData) && isStranger(user);

function* loadContent(data: DashboardRequest) {
  const content = yield* call(api.getDashboardConfig);
  const dashboardConfig = JSON.stringify(contentFor(content, data.user, data.userData));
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

const detail = (ask: () => Promise<Partial<Details>>): Load =>
  function* () {
    yield put(DashboardActions.saveDetails(yield* call(ask)));
  };
const loadLabels = detail(async () => ({ labels: await api.getLabels() }));
const loadConfig = detail(async () => ({ config: (await api.getConfig()) ?? null }));

function* loadProfile(data: DashboardRequest) {
  const profile = yield* call(api.getProfile, data);
  if (!profile) return;
  quietly(() => hostBridge.setUserProfile(JSON.stringify(profile)));
  yield put(DashboardActions.saveDetails({ profile }));
}

/** Everything is asked for at once. Who is no customer has nothing but the content. */
function* loadDashboardSaga({ data }: ActionOf<typeof DashboardActions.loadDashboardRequest>) {
  const { discoveryFailure, loadDashboardFailure, saveDetails } = DashboardActions;
  const tray = start(attempt, loadTray, data, saveDetails({ trayError: true, trayLoading: false }));
  yield all(
    isNonCustomer(data)
      ? [start(attempt, loadContent, data, discoveryFailure(), loadDashboardFailure()), tray]
      : [
          start(attempt, loadContent, data, discoveryFailure()),
          start(attempt, loadConsumption, data, loadDashboardFailure()),
          tray,
          ...[loadLabels, loadConfig, loadProfile].map((load) => start(attempt, load, data)),
        ],
  );
}

function* loadPayment(data: DashboardRequest) {
  yield put(DashboardActions.getPaymentSuccess(yield* call(api.getPayment, data)));
}

function* getPaymentSaga({ data }: ActionOf<typeof DashboardActions.getPaymentRequest>) {
  yield* attempt(loadPayment, data, DashboardActions.getPaymentFailure(''));
}

/**
 * Asks ahead while the sign-in is still under way: for the content, which is the same for everybody, and at a start for
 * the figures of the line that the phone remembers.
 */
function* prepare() {
  api.getDashboardConfig.ahead();
  api.getTrayConfig.ahead();
  const { auth, app } = yield* select((state) => state);
  if (!auth.user?.legacyRole || app.hideSplash) return;
  const data = { user: auth.user, userData: auth.user.legacyRole };
  if (isNonCustomer(data)) return;
  if (!isCable(data.user)) api.getCostControl.ahead(data);
  if (!isHybrid(data.user)) api.getPayment.ahead(data);
}

export function* watchDashboardActions() {
  yield latest(DashboardActions.loadDashboardRequest, loadDashboardSaga);
  yield latest(DashboardActions.getPaymentRequest, getPaymentSaga);
  yield every(AuthActions.login, prepare);
}
