import { put } from 'redux-saga/effects';
import { failureOf } from '../Services/request';
import { simOnlyApi } from '../Services/simOnly';
import { ProfileSelectors } from '../Store/profile';
import { beginPurchase } from '../Store/purchase';
import { SimOnlyActions as on } from '../Store/simOnly';
import type { ActionOf } from '../Store/slice';
import { announce, tell } from './tools/announce';
import { banner } from './tools/banner';
import { call, latest, select } from './tools/effects';
import { fromHere } from './tools/here';
import { opens } from './tools/opens';

/** From the shop, and for whoever needs another card for the number they have. */
const ENTRIES = ['EshopDashboardScreen', 'SimReplacementScreen'] as const;

function* simOnlyEntryPoint() {
  const isHere = fromHere();
  beginPurchase('sim');
  try {
    yield* tell(yield* select(ProfileSelectors.selectPersonalInfo), 'refresh');
    yield put(isHere() ? on.getSimListAttempt() : on.getSimListError(null));
  } catch (error) {
    yield put(on.getSimListError(failureOf(error)));
    yield banner('danger', 'alert_error_message', ...ENTRIES);
  }
}

const getSimList = opens('SimListScreen', ENTRIES, simOnlyApi.getSimList, on.getSimListSuccess, on.getSimListError);

const getSimProduct = opens(
  'SimScreen',
  ['SimListScreen'],
  function* ({ simName }: ActionOf<typeof on.getSimProductAttempt>) {
    yield* announce(false);
    return yield* call(simOnlyApi.getSimProduct, simName);
  },
  on.getSimProductSuccess,
  on.getSimProductError,
);

export function* watchSimOnlyActions() {
  yield latest(on.simOnlyEntryPoint, simOnlyEntryPoint);
  yield latest(on.getSimListAttempt, getSimList);
  yield latest(on.getSimProductAttempt, getSimProduct);
}
