import { put } from 'redux-saga/effects';
import type { VisibleContent } from '../Customer/dashboardContent';
import { toApiError } from '../Services/http/request';
import { zoomPlatformApi } from '../Services/quoZoomPlatform';
import { QuoZoomPlatformActions } from '../Store/quoZoomPlatform';
import { call, select, watchLatest } from './tools/effects';

function* getZoomArticlesAttemptSaga() {
  try {
    const content = yield* select(({ dashboard }) => dashboard.dashboardConfig);
    const { zoomFeed }: Partial<VisibleContent> = JSON.parse(content ?? '{}');
    if (zoomFeed)
      yield put(QuoZoomPlatformActions.getZoomArticlesSuccess(yield* call(zoomPlatformApi.getZoomArticles, zoomFeed)));
  } catch (error) {
    yield put(QuoZoomPlatformActions.getZoomArticlesError(toApiError(error)));
  }
}

export function watchQuoZoomPlatformActions() {
  watchLatest(QuoZoomPlatformActions.getZoomArticlesAttempt, getZoomArticlesAttemptSaga);
}
