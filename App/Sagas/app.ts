import { put } from 'redux-saga/effects';
import { configurationsApi } from '../Services/app';
import { AppActions } from '../Store/app';
import { call, latest } from './effects';

function* getSystemConfigurations() {
  try {
    const { transactionStatus, transactionSuccess } = (yield* call(configurationsApi.getAppConfigurations)).data;
    if (transactionStatus !== 0 || !transactionSuccess) throw new Error('The configurations were refused');
    yield put(AppActions.getConfigurationsSuccess(transactionSuccess.systemProperties));
  } catch {
    yield put(AppActions.getConfigurationsFailure());
  }
}

export function* watchAppActions() {
  yield latest(AppActions.getConfigurations, getSystemConfigurations);
}
