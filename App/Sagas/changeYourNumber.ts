import { put } from 'redux-saga/effects';
import { voucherFault } from '../Localisation/alertErrors';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { changeYourNumberService } from '../Services/changeYourNumber';
import { failureOf } from '../Services/request';
import { ChangeYourNumberActions, type CynModalContent } from '../Store/changeYourNumber';
import type { ActionOf } from '../Store/slice';
import { asks } from './tools/asks';
import { banner } from './tools/banner';
import { call, latest, leading } from './tools/effects';
import { fromHere, untilOn } from './tools/here';

const SCREEN = 'ChangeYourNumberScreen';

function* checkNumberVoucher({ voucherCode }: ActionOf<typeof ChangeYourNumberActions.checkNumberVoucherAttempt>) {
  try {
    const worth = yield* call(changeYourNumberService.checkNumberVoucher, voucherCode);
    yield put(ChangeYourNumberActions.checkNumberVoucherSuccess(worth, voucherCode));
  } catch (error) {
    const failure = failureOf(error);
    yield put(ChangeYourNumberActions.checkNumberVoucherError(failure));
    yield banner('danger', voucherFault(failure.code), SCREEN);
  }
}

export function* openCynModal(content: CynModalContent) {
  yield put(ChangeYourNumberActions.setCynModalContent(content));
  yield put(ChangeYourNumberActions.setCynModal(true));
}

function* changeNumber({ msisdn, voucher }: ActionOf<typeof ChangeYourNumberActions.changeNumberAttempt>) {
  const isHere = fromHere();
  try {
    const answer = yield* call(changeYourNumberService.changeNumber, { msisdn, voucher });
    yield put(ChangeYourNumberActions.changeNumberSuccess(answer));
    yield* untilOn(SCREEN, 'DashboardScreen');
    yield* call(rootNavigationService.navigate, SCREEN);
    yield* openCynModal('changeNumberSuccess');
    yield put(ChangeYourNumberActions.resetVoucherCode());
  } catch (error) {
    const failure = failureOf(error);
    yield put(ChangeYourNumberActions.changeNumberError(failure));
    if (failure.code === 'insufficient_funds') {
      // Who comes back later begins anew: nothing is chosen yet that credit could be missing for.
      if (isHere()) yield* openCynModal('insufficientFunds');
    } else if (failure.isOutcomeUnknown) yield* openCynModal('changeNumberUnknown');
    else yield banner('danger', 'alert_error_message', SCREEN);
  }
}

export function* watchChangeYourNumberActions() {
  const on = ChangeYourNumberActions;
  const { checkNumberEligibility, getNumbers } = changeYourNumberService;
  const failed = banner('danger', 'alert_error_message', SCREEN);
  yield latest(
    on.checkNumberEligibilityAttempt,
    asks(checkNumberEligibility, on.checkNumberEligibilitySuccess, on.checkNumberEligibilityError, failed),
  );
  yield latest(
    on.getNumbersAttempt,
    asks(({ name }) => getNumbers(name), on.getNumbersSuccess, on.getNumbersError, failed),
  );
  yield latest(on.checkNumberVoucherAttempt, checkNumberVoucher);
  // Each change costs: a second press makes none.
  yield leading(on.changeNumberAttempt, changeNumber);
}
