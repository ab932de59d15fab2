import { put } from 'redux-saga/effects';
import { quietly } from '../Analytics/quietly';
import { contentFor, type DashboardContent, isCable, isServedAsNonCustomer } from '../Customer/dashboardContent';
import { hostBridge } from '../Platform/hostBridge';
import { dashboardApi as api } from '../Services/dashboard';
import { failureOf } from '../Services/request';
import { DashboardActions, type DashboardRequest } from '../Store/dashboard';
import type { ActionOf } from '../Store/slice';
import { call, latest } from './effects';

function* load({ data }: ActionOf<typeof DashboardActions.loadDashboardRequest>) {
  const { user, userData } = data;
  const content = (yield* call(api.getDashboardConfig)) as DashboardContent;
  const trayConfig = yield* call(api.getTrayConfig);
  const discovery = { dashboardConfig: JSON.stringify(contentFor(content, user, userData)), trayConfig };
  if (!isCable(user, userData) && isServedAsNonCustomer(user)) {
    yield put(DashboardActions.saveDiscoveryNonquorvel(discovery));
    return;
  }
  yield put(DashboardActions.saveDiscovery(discovery));

  const labels = yield* call(api.getLabels);
  const config = yield* call(api.getConfig);
  const profile = yield* call(api.getProfile, data);
  const costControl = isCable(user, userData) ? undefined : yield* call(api.getCostControl, data);
  if (profile) quietly(() => hostBridge.setUserProfile(JSON.stringify(profile)));
  yield put(
    DashboardActions.loadDashboardSuccess({
      profile,
      labels,
      config,
      costControl: isCable(user, userData) ? undefined : (costControl ?? (user.isSeamless ? {} : '')),
    }),
  );
}

function* loadDashboardSaga(action: ActionOf<typeof DashboardActions.loadDashboardRequest>) {
  try {
    yield* load(action);
  } catch (failure) {
    failureOf(failure); // content that lacks what it must have is reported
    yield put(DashboardActions.loadDashboardFailure());
  }
}

function* loadPayment({ user, userData }: DashboardRequest) {
  if (isCable(user)) return yield* call(api.getORBBilling);
  return userData.customerType === 'prepaid'
    ? yield* call(api.getCreditPrepaid)
    : yield* call(api.getBilling, { user, userData });
}

function* getPaymentSaga({ data }: ActionOf<typeof DashboardActions.getPaymentRequest>) {
  try {
    const payment = yield* loadPayment(data);
    yield put(payment ? DashboardActions.getPaymentSuccess(payment) : DashboardActions.getPaymentFailure(''));
  } catch (failure) {
    failureOf(failure); // content that lacks what it must have is reported
    yield put(DashboardActions.getPaymentFailure(''));
  }
}

export function* watchDashboardActions() {
  yield latest(DashboardActions.loadDashboardRequest, loadDashboardSaga);
  yield latest(DashboardActions.getPaymentRequest, getPaymentSaga);
}
