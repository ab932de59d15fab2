import type { ContactRole } from '../Customer/contactRoles';
import { IdentityActions, identityReducer } from './identity';

const entity = (entityId: string, entityClass: string, more: Partial<ContactRole> = {}) => ({
  entityId,
  entityClass,
  ...more,
});
const line = (id: string, primResourceTp?: string) =>
  entity(id, 'Subscriber', { parentEntityId: 'b', subscriber: { serialNumber: id, primResourceTp } });

test.each<[string, ContactRole[], object]>([
  [
    'children stand under their parents, in order, without the lines that are no mobile ones',
    [line('1', 'GN'), entity('b', 'BAN', { parentEntityId: 'gone' }), line('2', 'TV'), line('3')],
    { isORB: false, identityHierarchy: [{ entityId: 'b', children: [{ entityId: '1' }, { entityId: '3' }] }] },
  ],
  [
    'a cable customer entity gives way to others',
    [entity('c', 'ORBCustomer'), entity('b', 'ORBBANExtension', { roleName: 'Fixed Contract Owner' })],
    { isORB: true, identityHierarchy: [{ entityId: 'b' }] },
  ],
  ['cable customer entities alone stay', [entity('c', 'ORBCustomer')], { identityHierarchy: [{ entityId: 'c' }] }],
])('hierarchy: %s', (_, roles, expected) => {
  expect(identityReducer(undefined, IdentityActions.getContactRolesSuccess(roles))).toMatchObject(expected);
});
