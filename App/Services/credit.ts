import { phoneNumber } from '../Customer/appUser';
import type { Credit } from '../Store/dashboard';
import { store } from '../Store/store';
import { creditOf } from '../Store/topUp';
import { countedAmount } from './counted';

/** The credit as it is once all is counted that was paid in the last minutes. */
export function countedCredit(credit: Credit): Credit {
  const balance = countedAmount(creditOf(phoneNumber(store.getState().auth.user)), Number(credit.balance));
  return balance === Number(credit.balance) ? credit : { ...credit, balance, usable: credit.balance };
}
