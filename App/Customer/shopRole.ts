import type { AppUser } from './appUser';

type ShopRole = 'PrepaidUser' | 'PostpaidUser' | 'NonQuorvelUser';

/** As what somebody may buy in the shop; without a role, nothing: a business, a hybrid customer. */
export function getCurrentUserRole(user: AppUser | null): ShopRole | undefined {
  const { legacyRole, legacyUser } = user ?? {};
  if (legacyRole?.customerType === 'prepaid' || legacyRole?.userRole === 'PrepaidUser') return 'PrepaidUser';
  if (legacyRole?.customerType === 'postpaid') return 'PostpaidUser';
  const isUnserved = legacyRole?.qlCustomerType === 'nonquorvel' && !legacyRole.qlEBUMigrated;
  return !legacyUser?.qlContactID || isUnserved ? 'NonQuorvelUser' : undefined;
}
