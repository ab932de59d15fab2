/** An entity of the customer hierarchy on which the signed-in user holds a role. */
export interface ContactRole {
  entityId: string;
  /** Absent, or naming nothing of the list, for a top entity. */
  parentEntityId?: string;
  entityClass: string;
  roleName?: string;
  /** Whether the role was given on this very entity, or comes from one above it. */
  roleType?: 'Explicit' | 'Implicit';
  holding?: { name: string };
  account?: { name: string; identityType?: string; identityNumber?: string };
  customer?: { customerId: string };
  ban?: { crmBanFaId: string; crmBanObjid?: string };
  subscriber?: Subscriber;
  /** A cable billing account. */
  orb_ban_extension?: { banId?: string; extensionId?: string };
  /** A cable line. */
  orbSubscriber?: { serialNo: string; productCatalog?: { family?: string } };
  /** In the tree only; absent on an entity without children. */
  children?: ContactRole[];
  /** In the drop-downs only: chosen at its level. */
  selected?: boolean;
}

export interface Subscriber {
  serialNumber: string;
  subscriberNumber?: string;
  primResourceTp?: string;
  isPrepaid?: 'true' | 'false';
}

/** The role of a cable customer on each of its entities. */
export const FIXED_CONTRACT_OWNER = 'Fixed Contract Owner';

const MOBILE_RESOURCES = ['GN', 'C'];

/** Drops the lines that are no mobile ones; every other entity stays. */
export const filterMobileSubscribers = (roles: ContactRole[]) =>
  roles.filter(({ entityClass, subscriber }) => {
    const resource = entityClass === 'Subscriber' && subscriber?.primResourceTp;
    return !resource || MOBILE_RESOURCES.includes(resource);
  });

/** Drops the cable customers, unless there is nothing else. */
export function setORBHierarchy(roles: ContactRole[]) {
  const others = roles.filter(({ entityClass }) => entityClass !== 'ORBCustomer');
  return others.length > 0 ? others : roles;
}

/** The top entities with their children, both in the order of the list. */
export function buildHierarchy(roles: ContactRole[]): ContactRole[] {
  const ids = new Set(roles.map(({ entityId }) => entityId));
  const childrenByParent = new Map<string | undefined, ContactRole[]>();
  for (const role of roles) {
    const parent = ids.has(role.parentEntityId ?? '') ? role.parentEntityId : undefined;
    childrenByParent.get(parent)?.push(role) ?? childrenByParent.set(parent, [role]);
  }
  const withChildren = (role: ContactRole): ContactRole =>
    childrenByParent.has(role.entityId)
      ? { ...role, children: childrenByParent.get(role.entityId)?.map(withChildren) }
      : role;
  return (childrenByParent.get(undefined) ?? []).map(withChildren);
}

/**
 * The levels below a top entity, each with the chosen one marked, down to its billing account. Without a way each level
 * holds one entity.
 */
export function levelsBelow(top?: ContactRole, path?: ContactRole[]): ContactRole[][] {
  const { children = [] } = top ?? {};
  const chosen = path ? children.find(({ entityId }) => entityId === path[0]?.entityId) : children[0];
  if (!chosen) return [];
  const level = children.map((entity) => (entity === chosen ? { ...entity, selected: true } : entity));
  return [level, ...(chosen.entityClass === 'BAN' ? [] : levelsBelow(chosen, path?.slice(1)))];
}
