import { type AppUser, isTrue, type LegacyRole } from '../Customer/appUser';

type Flag = LegacyRole['qlEBUMigrated'];

/** The analysts' word for a customer's kind; without a contract of their own: a business, or a prospect. */
export function getVisitorType(customerType?: string, qlEBUMigrated?: Flag, isSeamless?: boolean) {
  if (customerType === 'prepaid' || customerType === 'postpaid') return customerType;
  if (customerType === 'hybrid') return 'prepaid_hybrid';
  return customerType === 'nonquorvel' && (isSeamless || isTrue(qlEBUMigrated)) ? 'business' : 'prospect';
}

export const visitorOf = ({ legacyRole, isSeamless }: Partial<AppUser> = {}) =>
  getVisitorType(legacyRole?.customerType, legacyRole?.qlEBUMigrated, isSeamless);

export function getPlanType(customerType?: string, qlEBUMigrated?: Flag) {
  if (customerType === 'prepaid') return 'PayAsYouGo';
  const paysMonthly =
    customerType === 'postpaid' ||
    customerType === 'hybrid' ||
    (customerType === 'nonquorvel' && isTrue(qlEBUMigrated));
  return paysMonthly ? 'PayMonthly' : '';
}
