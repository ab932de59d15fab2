import { put } from 'redux-saga/effects';
import { quoFlexService } from '../Services/quoFlex';
import { QuoFlexActions } from '../Store/quoFlex';
import { call, latest } from './effects';

function* getQuoFlexStatusData() {
  try {
    yield put(QuoFlexActions.getQuoFlexStatusDataSuccess(yield* call(quoFlexService.getQuoFlexStatusData)));
  } catch (failure) {
    yield put(QuoFlexActions.getQuoFlexStatusDataError(failure));
  }
}

export function* watchQuoFlexActions() {
  yield latest(QuoFlexActions.getQuoFlexStatusDataAttempt, getQuoFlexStatusData);
}
