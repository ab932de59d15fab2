import { put, takeEvery } from 'redux-saga/effects';
import { PAGE_VARIABLES } from '../Analytics/setup';
import { TaggingManager } from '../Analytics/TaggingManager';
import { TAGGING_CONSTANTS } from '../Analytics/taggingConstants';
import { apixApi } from '../Services/tealium';
import { SESSION_END_TYPES } from '../Store/auth';
import { TealiumActions } from '../Store/tealium';
import type { ActionOf } from '../Store/tools/slice';
import { call, watchLatest } from './tools/effects';

const { visitor_id_asset_active } = TAGGING_CONSTANTS.keys;
const tags = TaggingManager.sharedInstance();

/** Identifies the user to the tag service by a hash of the phone number. */
function* hashMsisdn({ payload: { data: input } }: ActionOf<typeof TealiumActions.getApixToken>) {
  try {
    yield put(TealiumActions.getApixTokenSuccess(yield* call(apixApi.getApixToken, input)));
  } catch {
    yield put(TealiumActions.getApixTokenFailure());
  }
  // Continue even without a new token, because the previous one may still be valid.
  try {
    const hashed = yield* call(apixApi.encryptMsisdn, input);
    yield put(TealiumActions.encryptMsisdnSuccess(hashed));
    tags.addCommonVariable(visitor_id_asset_active, hashed.acr);
  } catch {
    yield put(TealiumActions.encryptMsisdnFailure());
    tags.addCommonVariable(visitor_id_asset_active, undefined);
  }
}

export function* watchTealiumActions() {
  watchLatest(TealiumActions.getApixToken, hashMsisdn);
  // Remove the previous user's data.
  yield takeEvery(SESSION_END_TYPES, () => tags.setCommonVariables(PAGE_VARIABLES));
}
