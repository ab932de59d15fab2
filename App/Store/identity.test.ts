import type { ContactRole } from '../Customer/contactRoles';
import { IdentityActions, identityReducer } from './identity';

const entity = (entityId: string, entityClass: string, details: Partial<ContactRole> = {}) => ({
  entityId,
  entityClass,
  ...details,
});
const line = (id: string, primResourceTp?: string) =>
  entity(id, 'Subscriber', { parentEntityId: 'b', subscriber: { serialNumber: id, primResourceTp } });

test.each<[string, ContactRole[], object]>([
  [
    'children below their parents, and only mobile lines',
    [line('1', 'GN'), entity('b', 'BAN', { parentEntityId: 'gone' }), line('2', 'TV'), line('3')],
    { isORB: false, identityHierarchy: [{ entityId: 'b', children: [{ entityId: '1' }, { entityId: '3' }] }] },
  ],
  [
    'no cable customer if there are other entities',
    [entity('c', 'ORBCustomer'), entity('b', 'ORBBANExtension', { roleName: 'Fixed Contract Owner' })],
    { isORB: true, identityHierarchy: [{ entityId: 'b' }] },
  ],
  [
    'the cable customer if there is nothing else',
    [entity('c', 'ORBCustomer')],
    { identityHierarchy: [{ entityId: 'c' }] },
  ],
])('builds the hierarchy: %s', (_, roles, expected) => {
  expect(identityReducer(undefined, IdentityActions.getContactRolesSuccess(roles))).toMatchObject(expected);
});
