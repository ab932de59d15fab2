/** Some services send the flag as a text. */
type Flag = boolean | string | undefined;
const isTrue = (flag: Flag) => String(flag) === 'true';

/** The analysts' word for a customer's kind; without a contract of their own: a business, or a prospect. */
export function getVisitorType(customerType?: string, qlEBUMigrated?: Flag, isSeamless?: boolean) {
  if (customerType === 'prepaid' || customerType === 'postpaid') return customerType;
  if (customerType === 'hybrid') return 'prepaid_hybrid';
  return customerType === 'nonquorvel' && (isSeamless || isTrue(qlEBUMigrated)) ? 'business' : 'prospect';
}

export function getPlanType(customerType?: string, qlEBUMigrated?: Flag) {
  if (customerType === 'prepaid') return 'PayAsYouGo';
  const paysMonthly =
    customerType === 'postpaid' ||
    customerType === 'hybrid' ||
    (customerType === 'nonquorvel' && isTrue(qlEBUMigrated));
  return paysMonthly ? 'PayMonthly' : '';
}
