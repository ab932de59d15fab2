import { getPaymentStatus, getStatusUnlessUndone, SETTLEMENT_MS } from '../Store/paymentLog';
import { store } from '../Store/store';
import { type ActiveOption, optionEndKey, optionKey } from '../Store/topUp';

/** Whether this option was ended so recently that the back ends may still list it. */
export const wasRecentlyEnded = (option: ActiveOption, number?: string) =>
  getPaymentStatus(store.getState().paymentLog, optionEndKey(option, false, number), SETTLEMENT_MS) === 'done';

/** After this time, the list probably shows whether a renewal has ended. `Sagas/prepaidOffers.ts` then reloads it. */
const RETRY_DELAY_MS = 2 * 60_000;

/**
 * Corrects a list of the customer's options, because the back ends return the old one for some time after an option or its
 * renewal was ended. If the option is bought again, the list stays as it is.
 */
export function applyRecentEnds<Option extends ActiveOption, Options extends { activeOffersList?: Option[] }>(
  options: Options,
  number?: string,
): Options {
  const { paymentLog } = store.getState();
  const activeOffersList = options.activeOffersList?.flatMap((option) => {
    const purchaseKey = optionKey(option.offerId, number);
    const getStatus = (isRenewalOnly: boolean, maxAgeMs = SETTLEMENT_MS) =>
      getStatusUnlessUndone(paymentLog, optionEndKey(option, isRenewalOnly, number), purchaseKey, maxAgeMs);
    if (getStatus(false) === 'done') return [];
    if (!option.isRenewable) return option;
    if (getStatus(true) === 'done') return { ...option, isRenewable: false };
    // If it is unknown whether the renewal has ended, ending it again could delete the option.
    return getStatus(true, RETRY_DELAY_MS) === 'unanswered' ? { ...option, isRenewalUnknown: true } : option;
  });
  return activeOffersList ? { ...options, activeOffersList } : options;
}
