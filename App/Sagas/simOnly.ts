import { put } from 'redux-saga/effects';
import { showAlert } from '../Navigation/alerts';
import { toApiError } from '../Services/http/request';
import { simOnlyApi } from '../Services/simOnly';
import { ProfileSelectors } from '../Store/profile';
import { beginPurchase } from '../Store/purchase';
import { SimOnlyActions } from '../Store/simOnly';
import type { ActionOf } from '../Store/tools/slice';
import { rememberScreen } from './tools/currentScreen';
import { call, select, watchLatest } from './tools/effects';
import { createLoadAndOpenSaga } from './tools/loadAndOpenSaga';
import { sendOnboarding, syncContractType } from './tools/onboarding';

/** Screens from which users open the list of SIM cards. */
const ENTRIES = ['EshopDashboardScreen', 'SimReplacementScreen'] as const;

function* simOnlyEntryPoint() {
  const isStillOnScreen = rememberScreen();
  beginPurchase('sim');
  try {
    yield* sendOnboarding(yield* select(ProfileSelectors.selectPersonalInfo), 'refresh');
    yield put(isStillOnScreen() ? SimOnlyActions.getSimListAttempt() : SimOnlyActions.getSimListError(null));
  } catch (error) {
    yield put(SimOnlyActions.getSimListError(toApiError(error)));
    showAlert('danger', 'alert_error_message', ...ENTRIES);
  }
}

const getSimList = createLoadAndOpenSaga(
  'SimListScreen',
  ENTRIES,
  simOnlyApi.getSimList,
  SimOnlyActions.getSimListSuccess,
  SimOnlyActions.getSimListError,
);

const getSimProduct = createLoadAndOpenSaga(
  'SimScreen',
  ['SimListScreen'],
  function* ({ simName }: ActionOf<typeof SimOnlyActions.getSimProductAttempt>) {
    yield* syncContractType(false);
    return yield* call(simOnlyApi.getSimProduct, simName);
  },
  SimOnlyActions.getSimProductSuccess,
  SimOnlyActions.getSimProductError,
);

export function watchSimOnlyActions() {
  watchLatest(SimOnlyActions.simOnlyEntryPoint, simOnlyEntryPoint);
  watchLatest(SimOnlyActions.getSimListAttempt, getSimList);
  watchLatest(SimOnlyActions.getSimProductAttempt, getSimProduct);
}
