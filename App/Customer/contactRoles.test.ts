import { buildHierarchy, type ContactRole } from './contactRoles';

test('nests entities below their parents, and keeps those without an ID', () => {
  const company: ContactRole = { entityId: 'A', entityClass: 'Account' };
  const account: ContactRole = { entityId: 'B', parentEntityId: 'A', entityClass: 'BAN' };
  const unidentified = { entityClass: 'BAN' } as ContactRole;
  expect(buildHierarchy([company, unidentified, account])).toEqual([{ ...company, children: [account] }, unidentified]);
});
