import { type ContactRole, FIXED_CONTRACT_OWNER } from './contactRoles';

export const ENTITY_CLASSES = {
  Holding: 'Holding',
  Account: 'Account',
  Customer: 'Customer',
  BAN: 'BAN',
  Subscriber: 'Subscriber',
  /** The role of cable customers, not a class. */
  FixedContractOwner: FIXED_CONTRACT_OWNER,
  orbSubscriber: 'ORBSubscriber',
} as const;
const { Holding, Account, BAN, Subscriber } = ENTITY_CLASSES;

/** Some holdings and accounts share a class, so this distinguishes them. */
const getDisplayedClass = ({ entityClass, account }: ContactRole) => {
  if (entityClass !== 'HoldingOrAccountOrOrgUnit') return entityClass;
  return account ? Account : Holding;
};

/** Returns only the field that describes the entity's own class, such as `{ account }`. */
export function pickClassField(entity: ContactRole): Partial<ContactRole> {
  const { orb_ban_extension } = entity;
  if (orb_ban_extension) return { orb_ban_extension };
  const name = getDisplayedClass(entity).toLowerCase() as 'holding' | 'account' | 'customer' | 'ban';
  return { [name]: entity[name] };
}

export function getEntityTitle(entity: ContactRole): string {
  const { holding, account, customer, ban, subscriber, orb_ban_extension: cable } = entity;
  const extension = cable && [cable.banId, cable.extensionId].filter(Boolean).join('-');
  if (extension) return extension;
  const titles: Record<string, string | undefined> = {
    Holding: holding?.name,
    Account: account?.name,
    Customer: customer?.customerId,
    BAN: ban?.crmBanFaId,
    Subscriber: subscriber?.serialNumber,
  };
  return titles[getDisplayedClass(entity)] ?? entity.entityId;
}

const IdentityImageMapping = {
  Subscriber: 'icLandlineOrCallMinutes',
  Holding: 'icInternetGlobeCountry',
  Account: 'icAccount',
  BAN: 'icBan',
  Customer: 'icBan',
  ORBBANExtension: 'icUsers',
  ORBBanRed: 'icOrbBanRed',
} as const;

export function getEntityImage(entity: ContactRole, isCurrent: boolean) {
  if (entity.orb_ban_extension) return IdentityImageMapping[isCurrent ? 'ORBBanRed' : 'ORBBANExtension'];
  return IdentityImageMapping[getDisplayedClass(entity) as 'Holding'] ?? IdentityImageMapping.BAN;
}

export const checkSingleSubscriber = (entities: ContactRole[] = []) =>
  entities.length === 1 && entities[0].entityClass === Subscriber;

/** Returns the entities from this one down to its only billing account, or undefined if there are several or none. */
export function findOnlyPathToAccount(entity: ContactRole): ContactRole[] | undefined {
  if (entity.entityClass === BAN) return [entity];
  const [child, ...others] = entity.children ?? [];
  const path = child && others.length === 0 ? findOnlyPathToAccount(child) : undefined;
  return path && [entity, ...path];
}
