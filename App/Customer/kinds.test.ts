import { createAppUser, type SignInData } from './appUser';
import { getCurrentUserRole, getCustomerType, getPlanType, getUserRole, getVisitorType } from './kinds';

const tokens = { accessToken: 'a', refreshToken: 'r' };
const silver = { ...tokens, isSeamless: false, webUser: { username: 'ana' }, legacyUser: { qlContactID: 'C-1' } };
const business = { qlCustomerType: 'nonquorvel', qlEBUMigrated: true, qlCRMRole: 'Chooser', qlSsoUserRole: 'x' };

test.each<[string, SignInData, unknown]>([
  [
    'a postpaid customer',
    { ...silver, legacyRole: { qlCustomerType: 'postpaid', qlSsoUserRole: 'ResCorp' } },
    ['postpaid', 'ResCorp'],
  ],
  [
    'a postpaid customer with a business role',
    { ...silver, legacyRole: { qlCustomerType: 'postpaid', qlSsoUserRole: 'Chooser' } },
    ['postpaid', undefined],
  ],
  [
    'a prepaid customer',
    { ...silver, legacyRole: { qlCustomerType: 'prepaid', qlSsoUserRole: 'any' } },
    ['prepaid', 'any'],
  ],
  ['a business', { ...silver, legacyRole: business }, ['EBU', 'Chooser']],
  [
    'a business whose flag is a string',
    { ...silver, legacyRole: { ...business, qlEBUMigrated: 'true' } },
    ['EBU', 'Chooser'],
  ],
  [
    'a business that isn’t migrated',
    { ...silver, legacyRole: { ...business, qlEBUMigrated: false } },
    ['nonquorvel', 'x'],
  ],
  ['a non-customer', { ...silver, legacyUser: {} }, ['nonquorvel', undefined]],
  ['a customer who hasn’t selected a line', silver, [undefined, undefined]],
  [
    'a cable customer without a contact ID',
    { ...silver, legacyUser: {}, webUser: { selected_entity_class: 'ORB' } },
    [undefined, undefined],
  ],
  [
    'a seamless user without a subscription',
    { ...tokens, isSeamless: true, legacyRole: { qlCustomerType: 'nonquorvel', qlSsoUserRole: 'nonQLUser' } },
    ['nonquorvel', 'nonQLUser'],
  ],
])('returns the type and role of %s', (_, data, expected) => {
  const restored = JSON.parse(JSON.stringify(createAppUser(data)));
  expect([getCustomerType(restored), getUserRole(restored)]).toEqual(expected);
});

test.each<[string, Partial<SignInData> | null, string | undefined]>([
  ['a signed-out user', null, 'NonQuorvelUser'],
  ['a prepaid customer without a contact', { legacyRole: { qlCustomerType: 'prepaid' } }, 'PrepaidUser'],
  [
    'a user with only a prepaid role',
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
])('returns the shop role of %s', (_, data, role) => {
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
])(
  'returns the visitor and plan types: customer type %s, migrated %s, seamless %s',
  (customerType, isMigrated, isSeamless, visitor, plan) => {
    expect([getVisitorType(customerType, isMigrated, isSeamless), getPlanType(customerType, isMigrated)]).toEqual([
      visitor,
      plan,
    ]);
  },
);
