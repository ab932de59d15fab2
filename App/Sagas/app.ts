import { REHYDRATE, type RehydrateAction } from 'redux-persist';
import { put, takeEvery } from 'redux-saga/effects';
import { recordError } from '../Analytics/crashReporter';
import { configurationsApi } from '../Services/app';
import { AppActions } from '../Store/app';
import { call, watchLatest } from './tools/effects';

function* getSystemConfigurations() {
  try {
    const { systemProperties = [] } = yield* call(configurationsApi.getAppConfigurations);
    yield put(AppActions.getConfigurationsSuccess(systemProperties));
  } catch {
    yield put(AppActions.getConfigurationsFailure());
  }
}

export function* watchAppActions() {
  watchLatest(AppActions.getConfigurations, getSystemConfigurations);
  yield takeEvery(REHYDRATE, ({ err }: RehydrateAction) => err && recordError(err));
}
