import { createAppUser, type SignInData } from './appUser';
import { getCurrentUserRole } from './shopRole';

const legacyUser = { qlContactID: 'C-1' };

test.each<[string, Partial<SignInData> | null, string | undefined]>([
  ['nobody signed in', null, 'NonQuorvelUser'],
  ['a prepaid customer without a contact', { legacyRole: { qlCustomerType: 'prepaid' } }, 'PrepaidUser'],
  ['a prepaid role alone', { legacyUser, legacyRole: { qlSsoUserRole: 'PrepaidUser' } }, 'PrepaidUser'],
  ['a postpaid customer', { legacyUser, legacyRole: { qlCustomerType: 'postpaid' } }, 'PostpaidUser'],
  ['an account without a contract', {}, 'NonQuorvelUser'],
  ['a contact without a contract', { legacyUser, legacyRole: { qlCustomerType: 'nonquorvel' } }, 'NonQuorvelUser'],
  ['a business', { legacyUser, legacyRole: { qlCustomerType: 'nonquorvel', qlEBUMigrated: 'true' } }, undefined],
  ['a hybrid customer', { legacyUser, legacyRole: { qlCustomerType: 'hybrid' } }, undefined],
])('who may buy what: %s', (_, data, role) => {
  const user = data && createAppUser({ accessToken: 'a', refreshToken: 'r', isSeamless: false, ...data });
  expect(getCurrentUserRole(user)).toBe(role);
});
