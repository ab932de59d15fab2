import { createAppUser, customerType, isNonQuorvel, type SignInData, userRole } from './appUser';
import { setFixedBan, setOdsSsn } from './chosenIdentity';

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

test('a seamless user has the profile of the phone number only', () => {
  const user = createAppUser({
    ...silver,
    isSeamless: true,
    legacyRole: { qlSsoUsername: '40700100106' },
    contactRoles: [{ entityId: '1', entityClass: 'BAN' }],
  });
  expect(user).toMatchObject({ webUser: { phone_number: '40700100106' }, legacyUser: {}, contactRoles: [] });
  expect(isNonQuorvel(user)).toBe(false);
});

test('the account holder is completed from the contact roles', () => {
  const account = (identityType: string, identityNumber: string) => ({ name: '', identityType, identityNumber });
  const user = createAppUser({
    ...silver,
    contactRoles: [
      { entityId: '1', entityClass: 'Account', roleName: 'Chooser', account: account('Passport', 'P1') },
      { entityId: '2', entityClass: 'Account', roleName: 'Delegated Chooser', account: account('Fiscal Code', 'RO2') },
      { entityId: '3', entityClass: 'BAN', ban: { crmBanFaId: '3', crmBanObjid: '93' } },
      { entityId: '4', entityClass: 'BAN', ban: { crmBanFaId: '4', crmBanObjid: '94' } },
    ],
  });
  expect(setFixedBan(setOdsSsn(user)).legacyUser).toEqual({ qlContactID: 'C-1', qlOdsSsn: 'RO2', qlFixedBan: '93,94' });
});
