import { getPhoneNumber } from '../Customer/appUser';
import type { Credit } from '../Store/dashboard';
import { store } from '../Store/store';
import { creditKey } from '../Store/topUp';
import { applyRecentPayments } from './recentPayments';

export function applyRecentPaymentsToCredit(credit: Credit): Credit {
  const balance = applyRecentPayments(creditKey(getPhoneNumber(store.getState().auth.user)), Number(credit.balance));
  return balance === Number(credit.balance) ? credit : { ...credit, balance, usable: credit.balance };
}
