import { createAppUser } from './appUser';
import { setFixedBan, setOdsSsn } from './chosenIdentity';
import { isNonQuorvel } from './kinds';

const tokens = { accessToken: 'a', refreshToken: 'r' };
const silver = { ...tokens, isSeamless: false, webUser: { username: 'ana' }, legacyUser: { qlContactID: 'C-1' } };

test('creates a seamless user from the profile of the phone number only', () => {
  const user = createAppUser({
    ...silver,
    isSeamless: true,
    legacyRole: { qlSsoUsername: '40700100106' },
    contactRoles: [{ entityId: '1', entityClass: 'BAN' }],
  });
  expect(user).toMatchObject({ webUser: { phone_number: '40700100106' }, legacyUser: {}, contactRoles: [] });
  expect(isNonQuorvel(user)).toBe(false);
});

test('completes the account holder from the contact roles', () => {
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
