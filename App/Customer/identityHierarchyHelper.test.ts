import type { ContactRole } from './contactRoles';
import { findOnlyPathToAccount, getEntityImage, getEntityTitle } from './identityHierarchyHelper';

const UNIT = 'HoldingOrAccountOrOrgUnit';
const holding: ContactRole = { entityId: 'H', entityClass: UNIT, holding: { name: 'Grup' } };
const account: ContactRole = { entityId: 'A', entityClass: UNIT, account: { name: 'Firma' } };
const ban: ContactRole = { entityId: 'B', entityClass: 'BAN', ban: { crmBanFaId: '44', crmBanObjid: '9' } };
const cable: ContactRole = {
  entityId: 'O',
  entityClass: 'ORBBANExtension',
  roleName: 'Fixed Contract Owner',
  orb_ban_extension: { banId: '55', extensionId: '1' },
};
const line: ContactRole = {
  entityId: 'S04',
  entityClass: 'Subscriber',
  subscriber: { serialNumber: '40700100104', subscriberNumber: '7', primResourceTp: 'GN' },
};

test.each([
  ['Grup', 'icInternetGlobeCountry', holding],
  ['Firma', 'icAccount', account],
  ['44', 'icBan', ban],
  ['55-1', 'icUsers', cable],
  ['40700100104', 'icLandlineOrCallMinutes', line],
])('shows an entity as "%s" with the image %s', (title, image, entity) => {
  expect([getEntityTitle(entity), getEntityImage(entity, false)]).toEqual([title, image]);
});

test.each<[string, ContactRole, string[] | undefined]>([
  [
    'the billing account below single children',
    { ...holding, children: [{ ...account, children: [ban] }] },
    ['H', 'A', 'B'],
  ],
  [
    'no billing account if there are several',
    { ...holding, children: [{ ...account, children: [ban, ban] }] },
    undefined,
  ],
  ['no billing account if there is only a line', { ...account, children: [line] }, undefined],
])('finds %s', (_, entity, expected) => {
  expect(findOnlyPathToAccount(entity)?.map(({ entityId }) => entityId)).toEqual(expected);
});
