import { createAppUser, type SignInData } from './appUser';
import { customerType, getCurrentUserRole, getPlanType, getVisitorType, userRole } from './kinds';

const tokens = { accessToken: 'a', refreshToken: 'r' };
const silver = { ...tokens, isSeamless: false, webUser: { username: 'ana' }, legacyUser: { qlContactID: 'C-1' } };
const business = { qlCustomerType: 'nonquorvel', qlEBUMigrated: true, qlCRMRole: 'Chooser', qlSsoUserRole: 'x' };

test.each<[string, SignInData, unknown]>([
  [
    'postpaid',
    { ...silver, legacyRole: { qlCustomerType: 'postpaid', qlSsoUserRole: 'ResCorp' } },
    ['postpaid', 'ResCorp'],
  ],
  [
    'postpaid with a business role',
    { ...silver, legacyRole: { qlCustomerType: 'postpaid', qlSsoUserRole: 'Chooser' } },
    ['postpaid', undefined],
  ],
  ['prepaid', { ...silver, legacyRole: { qlCustomerType: 'prepaid', qlSsoUserRole: 'any' } }, ['prepaid', 'any']],
  ['business', { ...silver, legacyRole: business }, ['EBU', 'Chooser']],
  [
    'business, as the service spells it',
    { ...silver, legacyRole: { ...business, qlEBUMigrated: 'true' } },
    ['EBU', 'Chooser'],
  ],
  ['not migrated', { ...silver, legacyRole: { ...business, qlEBUMigrated: false } }, ['nonquorvel', 'x']],
  ['no customer', { ...silver, legacyUser: {} }, ['nonquorvel', undefined]],
  ['customer who has chosen no line', silver, [undefined, undefined]],
  [
    'cable customer without contact id',
    { ...silver, legacyUser: {}, webUser: { selected_entity_class: 'ORB' } },
    [undefined, undefined],
  ],
  [
    'seamless without a subscription',
    { ...tokens, isSeamless: true, legacyRole: { qlCustomerType: 'nonquorvel', qlSsoUserRole: 'nonQLUser' } },
    ['nonquorvel', 'nonQLUser'],
  ],
])('customer type and role: %s', (_, data, expected) => {
  const restored = JSON.parse(JSON.stringify(createAppUser(data)));
  expect([customerType(restored), userRole(restored)]).toEqual(expected);
});

test.each<[string, Partial<SignInData> | null, string | undefined]>([
  ['nobody signed in', null, 'NonQuorvelUser'],
  ['a prepaid customer without a contact', { legacyRole: { qlCustomerType: 'prepaid' } }, 'PrepaidUser'],
  [
    'a prepaid role alone',
    { legacyUser: silver.legacyUser, legacyRole: { qlSsoUserRole: 'PrepaidUser' } },
    'PrepaidUser',
  ],
  [
    'a postpaid customer',
    { legacyUser: silver.legacyUser, legacyRole: { qlCustomerType: 'postpaid' } },
    'PostpaidUser',
  ],
  ['an account without a contract', {}, 'NonQuorvelUser'],
  [
    'a contact without a contract',
    { legacyUser: silver.legacyUser, legacyRole: { qlCustomerType: 'nonquorvel' } },
    'NonQuorvelUser',
  ],
  [
    'a business',
    { legacyUser: silver.legacyUser, legacyRole: { qlCustomerType: 'nonquorvel', qlEBUMigrated: 'true' } },
    undefined,
  ],
  ['a hybrid customer', { legacyUser: silver.legacyUser, legacyRole: { qlCustomerType: 'hybrid' } }, undefined],
])('who may buy what: %s', (_, data, role) => {
  const user = data && createAppUser({ ...tokens, isSeamless: false, ...data });
  expect(getCurrentUserRole(user)).toBe(role);
});

test.each([
  ['prepaid', false, false, 'prepaid', 'PayAsYouGo'],
  ['hybrid', false, true, 'prepaid_hybrid', 'PayMonthly'],
  ['nonquorvel', 'true', false, 'business', 'PayMonthly'],
  ['nonquorvel', 'false', true, 'business', ''],
  ['nonquorvel', 'false', false, 'prospect', ''],
  [undefined, true, true, 'prospect', ''],
])('%s, moved business %s, without a password %s', (kind, isMoved, isSeamless, visitor, plan) => {
  expect([getVisitorType(kind, isMoved, isSeamless), getPlanType(kind, isMoved)]).toEqual([visitor, plan]);
});
