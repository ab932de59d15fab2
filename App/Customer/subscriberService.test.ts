import type { ContactRole } from './contactRoles';
import { createSelection, findBillingAccount } from './subscriberService';

const UNIT = 'HoldingOrAccountOrOrgUnit';
const holding: ContactRole = { entityId: 'H', entityClass: UNIT, holding: { name: 'Grup' } };
const account: ContactRole = { entityId: 'A', entityClass: UNIT, account: { name: 'Firma' } };
const ban: ContactRole = { entityId: 'B', entityClass: 'BAN', ban: { crmBanFaId: '44', crmBanObjid: '9' } };
const line: ContactRole = {
  entityId: 'S04',
  entityClass: 'Subscriber',
  subscriber: { serialNumber: '40700100104', subscriberNumber: '7', primResourceTp: 'GN' },
};

test('keeps the whole path in a selection, and finds its billing account again', () => {
  const selection = createSelection([{ ...holding, children: [account] }, account, ban], line, 'ana');
  expect(selection).toEqual({
    ...{ ...holding, account: account.account, ban: ban.ban },
    ...{ subscriber: { serialNumber: '40700100104', subscriberNumber: '7' }, username: 'ana', selectedEntityId: 'S04' },
  });
  expect(findBillingAccount(selection, [holding, account, ban])).toBe(ban);
});
