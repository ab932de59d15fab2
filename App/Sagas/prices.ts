import type { Action } from 'redux';
import { delay, put, race, take } from 'redux-saga/effects';
import { changeYourNumberService } from '../Services/changeYourNumber';
import { reportUnexpectedError } from '../Services/http/request';
import { quoFlexService } from '../Services/quoFlex';
import { qtvService } from '../Services/quorvelTv';
import { roamingApi } from '../Services/roaming';
import { topUpService } from '../Services/topUp';
import { ChangeYourNumberActions } from '../Store/changeYourNumber';
import { CountriesActions } from '../Store/countries';
import { PriceActions, type PriceList } from '../Store/prices';
import { QuoFlexActions } from '../Store/quoFlex';
import { QuorvelTvActions } from '../Store/quorvelTv';
import type { RootState } from '../Store/reducers';
import { selectRoamingLine } from '../Store/roamingState';
import type { ActionOf } from '../Store/tools/slice';
import { TopUpActions } from '../Store/topUp';
import { selectTvLine } from './quorvelTv';
import { call, select, watchEvery } from './tools/effects';
import { retryUntilResponse } from './tools/retryUntilResponse';

/** Loads each list, and returns the action that stores it. The previous prices stay on the screen in the meantime. */
const LOADERS: Record<PriceList, (state: RootState) => Promise<Action>> = {
  options: async () => TopUpActions.getAvailableOffersListSuccess(await topUpService.getOffers()),
  'TV options': async (state) =>
    QuorvelTvActions.getAvailableOffersSuccess(await qtvService.getAvailableOffers(selectTvLine(state))),
  'roaming options': async (state) =>
    CountriesActions.CSSuccess(await roamingApi.getCountries(selectRoamingLine(state))),
  'phone numbers': async () =>
    ChangeYourNumberActions.checkNumberEligibilitySuccess(await changeYourNumberService.checkNumberEligibility(true)),
  'Flex plans': async () => QuoFlexActions.getFlexOffersSuccess(await quoFlexService.getFlexOffers(true)),
};

const INITIAL_DELAY_MS = 5000;
const MAX_DELAY_MS = 30_000;

/** Repeats the request until it succeeds, because the previous prices may be wrong. */
function* loadPrices(list: PriceList) {
  const state = yield* select((state) => state);
  for (let delayMs = INITIAL_DELAY_MS; ; delayMs = Math.min(2 * delayMs, MAX_DELAY_MS)) {
    try {
      return yield* retryUntilResponse(() => LOADERS[list](state));
    } catch (error) {
      reportUnexpectedError(error);
      yield delay(delayMs);
    }
  }
}

function* reloadPrices({ list }: ActionOf<typeof PriceActions.reloadPrices>) {
  const isReplaced = (action: Action & { list?: PriceList }) =>
    (action.type === PriceActions.reloadPrices.type || action.type === PriceActions.endPriceReload.type) &&
    action.list === list;
  const { storeAction } = yield race({ storeAction: call(loadPrices, list), isReplaced: take(isReplaced) });
  if (!storeAction) return;
  yield put(storeAction);
  yield put(PriceActions.endPriceReload(list));
}

export function watchPriceActions() {
  watchEvery(PriceActions.reloadPrices, reloadPrices);
}
