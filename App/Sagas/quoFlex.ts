import { put } from 'redux-saga/effects';
import { quoFlexService } from '../Services/quoFlex';
import { failureOf } from '../Services/request';
import { QuoFlexActions } from '../Store/quoFlex';
import { call, latest } from './effects';

function* getQuoFlexStatusData() {
  try {
    const payload = yield* call(quoFlexService.getQuoFlexStatusData);
    yield put(QuoFlexActions.getQuoFlexStatusDataSuccess({ payload }));
  } catch (error) {
    yield put(QuoFlexActions.getQuoFlexStatusDataError(failureOf(error)));
  }
}

export function* watchQuoFlexActions() {
  yield latest(QuoFlexActions.getQuoFlexStatusDataAttempt, getQuoFlexStatusData);
}
