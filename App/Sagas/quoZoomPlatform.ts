import { put } from 'redux-saga/effects';
import type { DashboardContent } from '../Customer/dashboardContent';
import { dashboardApi } from '../Services/dashboard';
import { zoomPlatformApi } from '../Services/quoZoomPlatform';
import { failureOf } from '../Services/request';
import { QuoZoomPlatformActions } from '../Store/quoZoomPlatform';
import { call, latest } from './tools/effects';

function* getZoomArticlesAttemptSaga() {
  try {
    const { all } = (yield* call(dashboardApi.getDashboardConfig)) as DashboardContent;
    const feed = all?.zoomConfigs?.zoom_link;
    if (feed)
      yield put(QuoZoomPlatformActions.getZoomArticlesSuccess(yield* call(zoomPlatformApi.getZoomArticles, feed)));
  } catch (error) {
    yield put(QuoZoomPlatformActions.getZoomArticlesError(failureOf(error)));
  }
}

export function* watchQuoZoomPlatformActions() {
  yield latest(QuoZoomPlatformActions.getZoomArticlesAttempt, getZoomArticlesAttemptSaga);
}
