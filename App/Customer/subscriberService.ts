import type { AppUser, WebUser } from './appUser';
import { type ContactRole, FIXED_CONTRACT_OWNER } from './contactRoles';
import { pickClassField } from './identityHierarchyHelper';

/** The service expects the session's refresh token in some entities. */
export type SelectableEntity = ContactRole & { refreshToken?: string };

/** A selected entity with its line, stored for the user who selected it. */
export interface SelectedEntity extends ContactRole {
  username?: string;
  /** ID of the line, not of the entity. */
  selectedEntityId: string;
  /** Stored by earlier versions. */
  isOnlyLine?: boolean;
}

export const isORBUser = ({ roleName }: Pick<ContactRole, 'roleName'>) => roleName === FIXED_CONTRACT_OWNER;

/** Returns a string, although the service sometimes sends a number. */
export const getSubscriberNumber = ({ subscriber, orbSubscriber }: Partial<ContactRole>) =>
  (subscriber?.serialNumber ?? orbSubscriber?.serialNo)?.toString();

/** Phone numbers may start with the country code 40, with a 0, or with neither. */
const removePhonePrefix = (number?: string) => number?.replace(/^(40|0)(?=\d{9}$)/, '');

export const isSameSubscriber = (one: Partial<ContactRole>, other: Partial<ContactRole>) => {
  const number = removePhonePrefix(getSubscriberNumber(one));
  return number !== undefined && number === removePhonePrefix(getSubscriberNumber(other));
};

export const findSelection = (selectedEntity: SelectedEntity[], username?: string) =>
  selectedEntity.find((selection) => username && selection.username === username);

interface IdentityState {
  user: AppUser | null;
  selectedEntity: SelectedEntity[];
}

/**
 * Whether the session could act for a different line than the displayed one. That includes customers with a single line,
 * because they can link another one on the web at any time. Users without a password always act for their phone number.
 */
export const canChangeLine = (user: AppUser | null) => Boolean(user?.contactRoles && !user.isSeamless);

/** Whether the user's lines were too many to be stored, and haven't been loaded since the start of the app. */
export const hasMissingLines = (user: AppUser | null) => Boolean(user?.storedRoles && !user.contactRoles?.length);

/**
 * Whether the service has a different line selected than this phone. That line was selected on the web, on another
 * phone, or here by a request that got no response.
 */
export function isChosenElsewhere(
  { username, selected_entity_id: serviceEntityId }: WebUser = {},
  { user, selectedEntity }: IdentityState,
) {
  const storedEntityId = findSelection(selectedEntity, username)?.selectedEntityId ?? user?.webUser.selected_entity_id;
  // Some stored IDs are numbers.
  return Boolean(serviceEntityId && storedEntityId && serviceEntityId !== String(storedEntityId));
}

/** Keeps the selections of the phone's other users. */
export const replaceSelection = (selectedEntity: SelectedEntity[], selected: SelectedEntity) => [
  ...selectedEntity.filter(({ username }) => username !== selected.username),
  selected,
];

/** Returns the fields that identify the line in a selection. */
const getLineFields = ({ subscriber, orbSubscriber }: ContactRole): Partial<ContactRole> =>
  subscriber
    ? { subscriber: { subscriberNumber: subscriber.subscriberNumber, serialNumber: subscriber.serialNumber } }
    : { orbSubscriber };

/** Creates the selection of a line below a billing account. `path` leads from the top entity down to this account. */
export function createSelection(path: ContactRole[], line: ContactRole, username?: string): SelectedEntity {
  const [{ children, ...topEntity }, ...lowerEntities] = path;
  return Object.assign({}, topEntity, ...lowerEntities.map(pickClassField), getLineFields(line), {
    username,
    selectedEntityId: line.entityId,
  });
}

/** Creates the selection of a line on which the user has a role. */
export const createOwnLineSelection = (line: ContactRole, username?: string): SelectedEntity => ({
  ...line,
  username,
  selectedEntityId: line.entityId,
});

/**
 * Returns the billing account from which the line was selected, or undefined if the user has a role on the line itself.
 */
export function findBillingAccount(
  selection: SelectedEntity,
  contactRoles: ContactRole[] = [],
): ContactRole | undefined {
  const { username, selectedEntityId, isOnlyLine, subscriber, orbSubscriber, ...entity } = selection;
  const { ban, orb_ban_extension } = entity;
  if (!ban && !orb_ban_extension) return undefined;
  // A selection starts with the top entity, but the service expects the account itself.
  return contactRoles.find((role) => isAccountOf(selection, role)) ?? entity;
}

const isAccountOf = ({ ban }: SelectedEntity, role: ContactRole) =>
  role.entityClass === 'BAN' && Boolean(ban?.crmBanObjid) && role.ban?.crmBanObjid === ban?.crmBanObjid;

/** Returns the user's roles on the selected line and on its billing account. */
export const filterSelectedRoles = (contactRoles: ContactRole[], selection?: SelectedEntity) =>
  contactRoles.filter(
    (role) => selection && (role.entityId === String(selection.selectedEntityId) || isAccountOf(selection, role)),
  );
