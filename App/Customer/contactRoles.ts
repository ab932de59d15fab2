/** An entity of the customer hierarchy on which the signed-in user has a role. */
export interface ContactRole {
  entityId: string;
  /** Undefined, or not in the list, for a top entity. */
  parentEntityId?: string;
  entityClass: string;
  roleName?: string;
  /** Whether the role was given on this entity itself or inherited from one above. */
  roleType?: 'Explicit' | 'Implicit';
  holding?: { name: string };
  account?: { name: string; identityType?: string; identityNumber?: string };
  customer?: { customerId: string };
  ban?: { crmBanFaId: string; crmBanObjid?: string };
  subscriber?: Subscriber;
  /** Cable billing account. */
  orb_ban_extension?: { banId?: string; extensionId?: string };
  /** Cable line. */
  orbSubscriber?: { serialNo: string; productCatalog?: { family?: string } };
  /** Only set by `buildHierarchy`. Undefined for an entity without children. */
  children?: ContactRole[];
  /** Only set by `getLevelsBelow`: the selected entity of its level. */
  selected?: boolean;
}

export interface Subscriber {
  serialNumber: string;
  subscriberNumber?: string;
  primResourceTp?: string;
  isPrepaid?: 'true' | 'false';
}

/** Role of a cable customer on each of their entities. */
export const FIXED_CONTRACT_OWNER = 'Fixed Contract Owner';

const MOBILE_RESOURCES = ['GN', 'C'];

/** Removes lines that aren't mobile, and keeps all other entities. */
export const filterMobileSubscribers = (roles: ContactRole[]) =>
  roles.filter(({ entityClass, subscriber }) => {
    const resource = entityClass === 'Subscriber' && subscriber?.primResourceTp;
    return !resource || MOBILE_RESOURCES.includes(resource);
  });

/** Removes cable customers, unless there are no other entities. */
export function setORBHierarchy(roles: ContactRole[]) {
  const others = roles.filter(({ entityClass }) => entityClass !== 'ORBCustomer');
  return others.length > 0 ? others : roles;
}

/** Returns the top entities with their children, both in the order of the list. */
export function buildHierarchy(roles: ContactRole[]): ContactRole[] {
  const ids = new Set(roles.map(({ entityId }) => entityId));
  const childrenByParent = new Map<string | undefined, ContactRole[]>();
  for (const role of roles) {
    const parent = ids.has(role.parentEntityId ?? '') ? role.parentEntityId : undefined;
    childrenByParent.get(parent)?.push(role) ?? childrenByParent.set(parent, [role]);
  }
  const withChildren = (role: ContactRole): ContactRole => {
    // Some records have no ID. For `undefined`, the map contains the top entities.
    const children = role.entityId && childrenByParent.get(role.entityId);
    return children ? { ...role, children: children.map(withChildren) } : role;
  };
  return (childrenByParent.get(undefined) ?? []).map(withChildren);
}

/**
 * Returns the levels below a top entity, down to the billing account, with the selected entity marked in each. Without
 * `path`, the first entity of each level is selected.
 */
export function getLevelsBelow(top?: ContactRole, path?: ContactRole[]): ContactRole[][] {
  const { children = [] } = top ?? {};
  const selectedEntity = path ? children.find(({ entityId }) => entityId === path[0]?.entityId) : children[0];
  if (!selectedEntity) return [];
  const level = children.map((entity) => (entity === selectedEntity ? { ...entity, selected: true } : entity));
  return [level, ...(selectedEntity.entityClass === 'BAN' ? [] : getLevelsBelow(selectedEntity, path?.slice(1)))];
}
