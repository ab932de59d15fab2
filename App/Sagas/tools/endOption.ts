import { ApiError } from '../../Services/http/apiResponse';
import { PaymentLogActions } from '../../Store/paymentLog';
import { store } from '../../Store/store';
import { type ActiveOption, optionEndKey, optionKey } from '../../Store/topUp';
import { type PaymentOptions, runPayment } from './runPayment';

/**
 * Ends an option, or only its renewal, and returns the outcome. `applyRecentEnds` then corrects the lists that still
 * contain it.
 */
export function* endOption<T>(
  option: ActiveOption,
  isRenewalOnly: boolean,
  number: string | undefined,
  options: Omit<PaymentOptions<T>, 'paymentKey'>,
) {
  const startedAt = Date.now();
  const allowNextPurchase = () => {
    if (!isRenewalOnly) store.dispatch(PaymentLogActions.endPurchase(optionKey(option.offerId, number), startedAt));
  };
  return yield* runPayment({
    ...options,
    paymentKey: optionEndKey(option, isRenewalOnly, number),
    // Part of the request, because the worker is cancelled if the user selects another line.
    async send() {
      try {
        const response = await options.send();
        allowNextPurchase();
        return response;
      } catch (error) {
        if (error instanceof ApiError && error.isOutcomeUnknown) allowNextPurchase();
        throw error;
      }
    },
  });
}
