import type { Action } from 'redux';
import { eventChannel } from 'redux-saga';
import { all, cancelled, delay, put, race, take, takeLatest } from 'redux-saga/effects';
import { MAX_DATA_AGE_MS, onAppForeground } from '../Platform/appState';
import { reportUnexpectedError } from '../Services/http/request';
import { offerInAdvanceService } from '../Services/offerInAdvance';
import { quoFlexService } from '../Services/quoFlex';
import { qtvService } from '../Services/quorvelTv';
import { roamingApi } from '../Services/roaming';
import { topUpService } from '../Services/topUp';
import { ChangeYourNumberActions } from '../Store/changeYourNumber';
import { CountriesActions } from '../Store/countries';
import { OfferInAdvanceActions } from '../Store/offerInAdvance';
import { PRICE_LISTS, PriceActions, type PriceList } from '../Store/prices';
import { QuoFlexActions } from '../Store/quoFlex';
import { QuorvelTvActions } from '../Store/quorvelTv';
import type { RootState } from '../Store/reducers';
import { selectRoamingLine } from '../Store/roamingState';
import type { ActionOf } from '../Store/tools/slice';
import { TopUpActions } from '../Store/topUp';
import { loadNumberPrices } from './changeYourNumber';
import { selectTvLine } from './quorvelTv';
import { call, select, watchEvery } from './tools/effects';
import { retryUntilResponse } from './tools/retryUntilResponse';
import { varyDelay } from './tools/varyDelay';

/** `onSuccess` creates the action that stores the list. The previous prices stay on the screen until then. */
const createLoader = <T>(
  request: (state: RootState) => Promise<T>,
  onSuccess: ((response: T) => Action) & { type: string },
) => ({
  load: async (state: RootState) => onSuccess(await request(state)),
  successType: onSuccess.type,
});

const LOADERS: Record<PriceList, ReturnType<typeof createLoader>> = {
  options: createLoader(() => topUpService.getOffers(), TopUpActions.getAvailableOffersListSuccess),
  'TV options': createLoader(
    (state) => qtvService.getAvailableOffers(selectTvLine(state)),
    QuorvelTvActions.getAvailableOffersSuccess,
  ),
  'roaming options': createLoader(
    (state) => roamingApi.getCountries(selectRoamingLine(state)),
    CountriesActions.CSSuccess,
  ),
  'phone numbers': createLoader(() => loadNumberPrices(true), ChangeYourNumberActions.checkNumberEligibilitySuccess),
  'Flex plans': createLoader(() => quoFlexService.getFlexOffers(true), QuoFlexActions.getFlexOffersSuccess),
  'own Flex plan': createLoader(
    async () => ({ payload: await quoFlexService.getQuoFlexStatusData() }),
    QuoFlexActions.getQuoFlexStatusDataSuccess,
  ),
  'credit in advance': createLoader(
    () => offerInAdvanceService.getEIAOrder(true),
    OfferInAdvanceActions.getEiaOrderSuccess,
  ),
};

const INITIAL_DELAY_MS = 5000;
/** All users who return during an outage send these requests, also after they have left the screen. */
const MAX_DELAY_MS = 60_000;

/** Repeats the request until it succeeds, because the previous prices may be wrong. */
function* loadPrices(list: PriceList) {
  const state = yield* select((state) => state);
  for (let delayMs = INITIAL_DELAY_MS; ; delayMs = Math.min(2 * delayMs, MAX_DELAY_MS)) {
    try {
      return yield* retryUntilResponse(() => LOADERS[list].load(state));
    } catch (error) {
      reportUnexpectedError(error);
      yield delay(varyDelay(delayMs));
    }
  }
}

function* reloadPrices({ list }: ActionOf<typeof PriceActions.reloadPrices>): Generator {
  const isRestart = (action: Action & { list?: PriceList }) =>
    action.type === PriceActions.reloadPrices.type && action.list === list;
  try {
    const { storeAction } = yield race({
      storeAction: call(loadPrices, list),
      isRestarted: take(isRestart),
      /** Whether a screen has loaded them in the meantime, for example because the user has tapped its refresh button. */
      isLoaded: take(LOADERS[list].successType),
    });
    if (storeAction) yield put(storeAction);
  } finally {
    if (yield cancelled()) yield put(PriceActions.expirePrices([list])); // the user has selected another line
  }
}

const createReturnChannel = () =>
  eventChannel<true>((emit) => onAppForeground((awayMs) => awayMs >= MAX_DATA_AGE_MS && emit(true)));

/** Waits until the prices were loaded again, either by their screen or by `reloadPrices`. */
function* waitForPrices(list: PriceList) {
  yield take(LOADERS[list].successType);
  yield put(PriceActions.endPriceReload(list));
}

function* expirePrices() {
  yield put(PriceActions.expirePrices(PRICE_LISTS));
  yield all(PRICE_LISTS.map((list) => call(waitForPrices, list)));
}

export function* watchPriceActions() {
  watchEvery(PriceActions.reloadPrices, reloadPrices);
  yield takeLatest(yield* call(createReturnChannel), expirePrices);
}
