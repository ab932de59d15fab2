import { put } from 'redux-saga/effects';
import { configurationsApi } from '../Services/app';
import { AppActions } from '../Store/app';
import { call, latest } from './effects';

function* getSystemConfigurations() {
  try {
    const { systemProperties } = yield* call(configurationsApi.getAppConfigurations);
    yield put(AppActions.getConfigurationsSuccess(systemProperties));
  } catch {
    yield put(AppActions.getConfigurationsFailure());
  }
}

export function* watchAppActions() {
  yield latest(AppActions.getConfigurations, getSystemConfigurations);
}
