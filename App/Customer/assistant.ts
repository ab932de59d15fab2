import { type AppUser, isQuoFlexUserCheck } from './appUser';

/** The assistant counts as a non-customer whom the Flex plan may not. */
function isNonCustomer({ legacyUser, legacyRole }: AppUser) {
  const isUnknown = legacyUser !== undefined && !legacyUser.qlContactID;
  return isUnknown || (legacyRole?.qlCustomerType === 'nonquorvel' && !legacyRole.qlEBUMigrated);
}

/** By which kind of customer the tray's file switches the assistant. */
function kindOf(user: AppUser) {
  const { isSeamless, webUser, legacyRole: profile = {} } = user;
  if (isSeamless) return profile.qlCustomerType;
  if (isNonCustomer(user) || !profile.customerType || !webUser.contact_id) return 'nonquorvel';
  if (profile.subscriberType?.toLowerCase() === 'ebu') return 'ebu';
  return profile.customerType === 'prepaid' && isQuoFlexUserCheck(profile) ? 'quoFlex' : profile.customerType;
}

/** Whether the tray's file has the assistant for this customer. */
export function computeAssistantAvailability(user: AppUser, trayConfig: unknown): boolean {
  const kinds = new Map<string | undefined, { isKiruOn?: unknown } | null>(Object.entries(trayConfig ?? {}));
  return kinds.get(kindOf(user))?.isKiruOn === true;
}
