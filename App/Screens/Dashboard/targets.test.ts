import type { AppUser } from '../../Customer/appUser';
import { getConsumptionTarget, getCreditTarget, getPaymentTarget } from './targets';

const customer = (isSeamless: boolean, legacyRole: AppUser['legacyRole'], email = '') =>
  ({ isSeamless, legacyRole, webUserSeamless: {}, legacyUser: { qlSsoEmail: email } }) as AppUser;
const postpaid = { customerType: 'postpaid', qlCustomerType: 'postpaid', qlSsoUserRole: 'ResSub' };
const prepaid = { customerType: 'prepaid', qlCustomerType: 'prepaid' };
const business = { qlEBUMigrated: true, qlCustomerType: 'nonquorvel' };

test.each([
  ['a postpaid customer', false, postpaid, { host: 'goToPayBillOwn' }],
  ['an account owner', false, { ...postpaid, qlSsoUserRole: 'ResCorp' }, { host: 'billingOverview' }],
  ['a customer without a password', true, { ...postpaid, qlSsoUserRole: 'ResCorp' }, { host: 'goToPayBillOwn' }],
  ['an employee whose company pays', false, { ...business, qlCRMRole: 'SubUser' }, { host: 'payAnotherBill' }],
  ['a user without a subscription', true, { qlSsoUserRole: 'nonQLUser' }, { signInFor: 'Factura' }],
  ['a cable customer', false, { qlCRMRole: 'FixedContractOwner' }, { route: ['BillingScreen'] }],
])('opens the right screen for the invoice of %s', (_, isSeamless, role, target) => {
  expect(getPaymentTarget(customer(isSeamless, role))).toEqual(target);
});

test.each([
  ['a postpaid customer', false, postpaid, true, { host: 'servicesTale' }],
  ['a customer without a password', true, postpaid, true, { signInFor: '' }],
  ['a prepaid customer', false, prepaid, true, { topUpTab: 0 }],
  ['a prepaid customer without the app’s own top-up', false, prepaid, false, { host: 'servicesTale' }],
])('opens the right screen for the consumption of %s', (_, isSeamless, role, isNewTopUpOn, target) => {
  expect(getConsumptionTarget(customer(isSeamless, role), isNewTopUpOn)).toEqual(target);
});

test.each([
  ['ana@example.ro', true, { topUp: 'topUp' }],
  ['', true, { topUp: 'topUpData' }],
  ['ana@example.ro', false, { host: 'goToOwnRecharge' }],
])('opens the right top-up for the email address "%s"', (email, isNewTopUpOn, target) => {
  expect(getCreditTarget(customer(false, prepaid, email), isNewTopUpOn)).toEqual(target);
});
