import type { AppUser } from '../../Customer/appUser';
import { consumptionTarget, creditTarget, paymentTarget } from './targets';

const customer = (isSeamless: boolean, legacyRole: AppUser['legacyRole'], email = '') =>
  ({ isSeamless, legacyRole, webUserSeamless: {}, legacyUser: { qlSsoEmail: email } }) as AppUser;
const postpaid = { customerType: 'postpaid', qlCustomerType: 'postpaid', qlSsoUserRole: 'ResSub' };
const prepaid = { customerType: 'prepaid', qlCustomerType: 'prepaid' };
const business = { qlEBUMigrated: true, qlCustomerType: 'nonquorvel' };

test.each([
  ['a postpaid customer', false, postpaid, { host: 'goToPayBillOwn' }],
  ['the account’s owner', false, { ...postpaid, qlSsoUserRole: 'ResCorp' }, { host: 'billingOverview' }],
  ['one without a password', true, { ...postpaid, qlSsoUserRole: 'ResCorp' }, { host: 'goToPayBillOwn' }],
  ['somebody whose company pays', false, { ...business, qlCRMRole: 'SubUser' }, { host: 'payAnotherBill' }],
  ['somebody without a subscription', true, { qlSsoUserRole: 'nonQLUser' }, { signInFor: 'Factura' }],
  ['a cable customer', false, { qlCRMRole: 'FixedContractOwner' }, { route: 'BillingScreen' }],
])('the invoice of %s leads to', (_, isSeamless, role, target) => {
  expect(paymentTarget(customer(isSeamless, role))).toEqual(target);
});

test.each([
  ['a postpaid customer', false, postpaid, true, { host: 'servicesTale' }],
  ['one without a password', true, postpaid, true, { signInFor: '' }],
  ['a prepaid customer', false, prepaid, true, { topUpTab: 0 }],
  ['one without the app’s own top-up', false, prepaid, false, { host: 'servicesTale' }],
])('the consumption of %s leads to', (_, isSeamless, role, isNewTopUpOn, target) => {
  expect(consumptionTarget(customer(isSeamless, role), isNewTopUpOn)).toEqual(target);
});

test.each([
  ['ana@example.ro', true, { topUp: 'topUp' }],
  ['', true, { topUp: 'topUpData' }],
  ['ana@example.ro', false, { host: 'goToOwnRecharge' }],
])('the credit of "%s" leads to', (email, isNewTopUpOn, target) => {
  expect(creditTarget(customer(false, prepaid, email), isNewTopUpOn)).toEqual(target);
});
