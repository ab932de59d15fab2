import { contactRole, legacyRole } from './identityRecords';

test('converts numbers to strings, removes invalid fields and keeps unknown ones', () => {
  const role = { entityId: 7, entityClass: 'BAN', ban: { crmBanFaId: { id: 1 } }, since: [2020] };
  expect(contactRole(role, '')).toEqual({ entityId: '7', entityClass: 'BAN', ban: {}, since: [2020] });
  expect(legacyRole({ qlCustomerType: {}, qlPhoneNumber: 40700100104, isPrepaid: true }, '')).toEqual({
    qlPhoneNumber: '40700100104',
    isPrepaid: true,
  });
});
