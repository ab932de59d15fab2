import { put } from 'redux-saga/effects';
import { landingApi } from '../Services/flexLanding';
import { reportUnexpectedError } from '../Services/http/request';
import { FlexLandingActions } from '../Store/flexLanding';
import type { ActionOf } from '../Store/tools/slice';
import { watchLatest } from './tools/effects';
import { retryUntilResponse } from './tools/retryUntilResponse';

function* reloadLanding({ onLoaded }: ActionOf<typeof FlexLandingActions.reloadQuoFlexLanding>) {
  try {
    const config = yield* retryUntilResponse(landingApi.getConfig);
    yield put(FlexLandingActions.getQuoFlexLandingSuccess(config));
    onLoaded(config);
  } catch (error) {
    reportUnexpectedError(error);
  }
}

export function watchFlexLandingActions() {
  watchLatest(FlexLandingActions.reloadQuoFlexLanding, reloadLanding);
}
