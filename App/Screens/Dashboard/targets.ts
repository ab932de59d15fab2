import { type AppUser, type LegacyRole, userRole } from '../../Customer/appUser';
import { isCable } from '../../Customer/dashboardContent';
import { isPayerKnown } from '../../Customer/payer';
import type { nativeBridge } from '../../Platform/nativeBridge';

type Host = typeof nativeBridge;
/** An operation that takes nothing: it opens a screen of the host. */
type HostScreen = { [Name in keyof Host]: Parameters<Host[Name]> extends [] ? Name : never }[keyof Host];

/** Where a press on a tile leads. */
export type Target =
  | { host: HostScreen }
  | { route: 'BillingScreen' | 'TopUpDashboardScreen' }
  | { topUp: 'topUp' | 'topUpData' | 'topUpFAF' }
  /** To a sign-in with a password: for a feature by name, or for the whole app. */
  | { signInFor: string };

export function paymentTarget(user: AppUser, { customerType }: LegacyRole = {}): Target {
  const role = userRole(user) ?? '';
  const { isSeamless } = user;
  if (!isSeamless && ['SubUser', 'PowerUser'].includes(role)) return { host: 'payAnotherBill' };
  if (role === 'nonQLUser') return { signInFor: 'Factura' };
  if (isSeamless && customerType === 'postpaid') return { host: 'goToPayBillOwn' };
  if (!isSeamless && isCable(user)) return { route: 'BillingScreen' };
  return { host: role === 'ResSub' ? 'goToPayBillOwn' : 'billingOverview' };
}

export function consumptionTarget({ isSeamless, legacyRole }: AppUser, isNewTopUpOn: boolean): Target {
  if (isSeamless && legacyRole?.qlCustomerType === 'postpaid') return { signInFor: '' };
  if (legacyRole?.customerType === 'prepaid' && isNewTopUpOn) return { route: 'TopUpDashboardScreen' };
  return { host: 'servicesTale' };
}

/** The top-up sheet begins with the payer's data where they aren't known yet. */
export function creditTarget(user: AppUser, isNewTopUpOn: boolean): Target {
  if (!isNewTopUpOn) return { host: 'goToOwnRecharge' };
  return { topUp: isPayerKnown(user) ? 'topUp' : 'topUpData' };
}
