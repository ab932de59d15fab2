import type { UserWithoutTokens } from '../../Customer/appUser';
import { getUserRole, isCable, isPostpaid, isPrepaid } from '../../Customer/kinds';
import { isPayerKnown } from '../../Customer/payer';
import type { Target } from '../../Navigation/contentTarget';

export function getPaymentTarget(user: UserWithoutTokens): Target {
  const role = getUserRole(user) ?? '';
  const { isSeamless } = user;
  if (!isSeamless && ['SubUser', 'PowerUser'].includes(role)) return { host: 'payAnotherBill' };
  if (role === 'nonQLUser') return { signInFor: 'Factura' };
  if (isSeamless && isPostpaid(user)) return { host: 'goToPayBillOwn' };
  if (!isSeamless && isCable(user)) return { route: ['BillingScreen'] };
  return { host: role === 'ResSub' ? 'goToPayBillOwn' : 'billingOverview' };
}

export function getConsumptionTarget(user: UserWithoutTokens, isNewTopUpOn: boolean): Target {
  if (user.isSeamless && isPostpaid(user)) return { signInFor: '' };
  if (isPrepaid(user) && isNewTopUpOn) return { topUpTab: 0 };
  return { host: 'servicesTale' };
}

/** The top-up sheet first asks for the payer's details if they are incomplete. */
export function getCreditTarget(user: UserWithoutTokens, isNewTopUpOn: boolean): Target {
  if (!isNewTopUpOn) return { host: 'goToOwnRecharge' };
  return { topUp: isPayerKnown(user) ? 'topUp' : 'topUpData' };
}
