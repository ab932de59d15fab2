import { put } from 'redux-saga/effects';
import { phoneNumber } from '../Customer/appUser';
import { voucherFault } from '../Localisation/alertErrors';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { changeYourNumberService } from '../Services/changeYourNumber';
import { failureOf } from '../Services/request';
import { type CynModalContent, newNumberOf, ChangeYourNumberActions as on } from '../Store/changeYourNumber';
import { isCounted } from '../Store/payments';
import type { ActionOf } from '../Store/slice';
import { creditChange, readCredit } from './credit';
import { asks, reads } from './tools/asks';
import { banner } from './tools/banner';
import { call, latest, leading, select } from './tools/effects';
import { fromHere, untilOn } from './tools/here';
import { pays } from './tools/payments';

const SCREEN = 'ChangeYourNumberScreen';

function* checkNumberVoucher({ voucherCode }: ActionOf<typeof on.checkNumberVoucherAttempt>) {
  try {
    const worth = yield* call(changeYourNumberService.checkNumberVoucher, voucherCode);
    yield put(on.checkNumberVoucherSuccess(worth, voucherCode));
  } catch (error) {
    const failure = failureOf(error);
    yield put(on.checkNumberVoucherError(failure));
    yield banner('danger', voucherFault(failure.code), SCREEN);
  }
}

export function* openCynModal(content: CynModalContent) {
  yield put(on.setCynModalContent(content));
  yield put(on.setCynModal(true));
}

function* tellOfNewNumber(answer?: unknown) {
  yield put(on.changeNumberSuccess(answer));
  yield* untilOn(SCREEN, 'DashboardScreen');
  yield* call(rootNavigationService.navigate, SCREEN);
  yield* openCynModal('changeNumberSuccess');
  yield put(on.resetVoucherCode());
}

function* changeNumber({ msisdn, voucher, price }: ActionOf<typeof on.changeNumberAttempt>) {
  const isHere = fromHere();
  const own = yield* select(({ auth }) => phoneNumber(auth.user));
  const creditChangeBy = yield* creditChange();
  const changes = creditChangeBy(-price);
  const { state, fault, answer } = yield* pays({
    what: newNumberOf(own),
    send: () => changeYourNumberService.changeNumber({ msisdn, voucher }),
    changes: () => changes,
    *readAnew() {
      const credit = yield* readCredit();
      const tiers = yield* call(changeYourNumberService.checkNumberEligibility);
      yield put(on.checkNumberEligibilitySuccess(tiers));
      const isPaid = price > 0 && credit !== undefined && changes.some((change) => isCounted(change, credit));
      // A number that was changed a moment ago can't be changed again: that nothing can be chosen any more shows that
      // it was.
      return isPaid || tiers.value?.every(({ eligible }) => eligible === false);
    },
    tellLate: tellOfNewNumber,
    minutesToCount: 2,
  });
  if (state === 'done') {
    yield* tellOfNewNumber(answer);
    return;
  }
  yield put(on.changeNumberError(fault));
  if (state === 'unanswered') yield* openCynModal('changeNumberUnknown');
  else if (fault?.code !== 'insufficient_funds') yield banner('danger', 'alert_error_message', SCREEN);
  // Somebody who has left the screen has no number chosen any more for which credit could be missing.
  else if (isHere()) yield* openCynModal('insufficientFunds');
}

export function* watchChangeYourNumberActions() {
  const { checkNumberEligibility, getNumbers } = changeYourNumberService;
  const failed = banner('danger', 'alert_error_message', SCREEN);
  yield latest(
    on.checkNumberEligibilityAttempt,
    reads(checkNumberEligibility, on.checkNumberEligibilitySuccess, on.checkNumberEligibilityError, failed),
  );
  yield latest(
    on.getNumbersAttempt,
    asks(({ name }) => getNumbers(name), on.getNumbersSuccess, on.getNumbersError, failed),
  );
  yield latest(on.checkNumberVoucherAttempt, checkNumberVoucher);
  yield leading(on.changeNumberAttempt, changeNumber);
}
