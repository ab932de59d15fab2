import { put, race, take } from 'redux-saga/effects';
import { simReplacementTexts as texts } from '../Localisation/simReplacementTexts';
import { showAlert } from '../Navigation/alerts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { toApiError } from '../Services/http/request';
import { simReplacementApi } from '../Services/simReplacement';
import { SimReplacementActions, simReplacementKey } from '../Store/simReplacement';
import type { ActionOf } from '../Store/tools/slice';
import { showOutcome, watchChange } from './tools/changes';
import { waitForScreen } from './tools/currentScreen';
import { call, select, watchLatest } from './tools/effects';
import { createRetryingRequestSaga } from './tools/requestSaga';
import { runPayment } from './tools/runPayment';

const SCREEN = 'SimReplacementScreen';

const { getSimSerialInfoAttempt } = SimReplacementActions;
type Attempt = ActionOf<typeof getSimSerialInfoAttempt>;

/** Checks the new SIM card and activates it at once. This requires the data of the current card. */
function* replaceSim({ serial }: Attempt) {
  const isOtherCard = (action: Partial<Attempt>) =>
    action.type === getSimSerialInfoAttempt.type && action.serial !== serial;
  const { cards } = yield race({ cards: call(checkCards, serial), isReplaced: take(isOtherCard) });
  if (cards) yield* changeSimSerial(cards);
}

/** Returns the IDs of the current card and of the new one, or nothing if a request fails. */
function* checkCards(serial: string) {
  try {
    const knownCard = yield* select(({ simReplacement }) => simReplacement.simInfo);
    const currentCard = knownCard ? undefined : yield* call(simReplacementApi.getSimInfo);
    const blankCard = yield* call(simReplacementApi.getSimSerialInfo, serial);
    if (currentCard) yield* showOutcome(SimReplacementActions.getSimInfoSuccess(currentCard));
    yield* showOutcome(SimReplacementActions.getSimSerialInfoSuccess(blankCard));
    yield* showOutcome(SimReplacementActions.changeSimSerialAttempt());
    return { old_imsi: (knownCard ?? currentCard?.value)?.imsi, new_imsi: blankCard.value.imsi };
  } catch (error) {
    // Even without a response, nothing has been changed yet.
    yield* showOutcome(SimReplacementActions.getSimSerialInfoError(toApiError(error)), {}, SCREEN);
  }
}

/** Also shown to users who have left the screen, because their previous card no longer works. */
function* completeSimReplacement(response?: unknown) {
  yield put(SimReplacementActions.changeSimSerialSuccess(response));
  yield* waitForScreen(SCREEN, 'ScanBarCodeScreen', 'ShopsMapScreen', 'DashboardScreen');
  yield* call(rootNavigationService.navigate, 'PrimeSuccessScreen', { successMessage: 'simReplacement' });
}

function* changeSimSerial(cards: { old_imsi?: number | string; new_imsi?: number | string }) {
  const { state, error, response } = yield* runPayment({
    paymentKey: simReplacementKey(cards.old_imsi),
    content: cards,
    send: () => simReplacementApi.changeSimSerial(cards),
    *refreshAndVerify() {
      const card = yield* call(simReplacementApi.getSimInfo, true);
      yield put(SimReplacementActions.getSimInfoSuccess(card));
      return card.value.imsi !== undefined && card.value.imsi !== cards.old_imsi;
    },
    onLateSuccess: completeSimReplacement,
    refreshAfterMinutes: 2,
  });
  if (state === 'done') yield* completeSimReplacement(response);
  else if (state === 'refused') {
    const isShown = yield* showOutcome(SimReplacementActions.changeSimSerialError(error), error, SCREEN);
    // If the screen was opened again during the change, it lacks the PUK.
    const hasCard = yield* select(({ simReplacement }) => simReplacement.simInfo !== null);
    if (!isShown && hasCard) yield put(SimReplacementActions.getSimInfoAttempt());
  } else {
    yield* showOutcome(SimReplacementActions.changeSimSerialError(error), texts.lastChange.unanswered);
    yield put(SimReplacementActions.getSimInfoError(error)); // the PUK may belong to the previous card
  }
}

export function watchSimReplacementActions() {
  const { getSimInfo } = simReplacementApi;
  watchLatest(
    SimReplacementActions.getSimInfoAttempt,
    createRetryingRequestSaga(
      () => getSimInfo(),
      SimReplacementActions.getSimInfoSuccess,
      SimReplacementActions.getSimInfoError,
      () => showAlert('danger', 'alert_error_message', SCREEN),
    ),
  );
  watchChange(getSimSerialInfoAttempt, replaceSim, () => texts.change);
}
