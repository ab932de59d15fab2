import type { AppUser, WebUser } from './appUser';
import { type ContactRole, FIXED_CONTRACT_OWNER } from './contactRoles';
import { checkSingleSubscriber, classObject } from './identityHierarchyHelper';

/** A chosen entity with its line, kept for the user who chose it. */
export interface SelectedEntity extends ContactRole {
  username?: string;
  /** Of the line, not of the entity. */
  selectedEntityId: string;
  /** Its billing account has no other line. */
  isOnlyLine?: boolean;
}

export const isORBUser = ({ roleName }: Pick<ContactRole, 'roleName'>) => roleName === FIXED_CONTRACT_OWNER;

/** As a text, also where the service writes it as a number. */
export const getSubscriberNumber = ({ subscriber, orbSubscriber }: Partial<ContactRole>) =>
  (subscriber?.serialNumber ?? orbSubscriber?.serialNo)?.toString();

/** A phone number comes with the country's 40, with a 0, or with neither. */
const removePhonePrefix = (number?: string) => number?.replace(/^(40|0)(?=\d{9}$)/, '');

export const isSameSubscriber = (one: Partial<ContactRole>, other: Partial<ContactRole>) => {
  const number = removePhonePrefix(getSubscriberNumber(one));
  return number !== undefined && number === removePhonePrefix(getSubscriberNumber(other));
};

/** What the phone remembers of this user's choice. */
export const findSelection = (selectedEntity: SelectedEntity[], username?: string) =>
  selectedEntity.find((selection) => username && selection.username === username);

interface IdentityState {
  user: AppUser | null;
  selectedEntity: SelectedEntity[];
}

/** Whether the session could act for another line than the one that is shown. */
export function hasSeveralLines({ user, selectedEntity }: IdentityState) {
  const { isSeamless, contactRoles = [], webUser } = user ?? {};
  if (isSeamless || contactRoles.length === 0 || checkSingleSubscriber(contactRoles)) return false;
  return contactRoles.length > 1 || !findSelection(selectedEntity, webUser?.username)?.isOnlyLine;
}

/**
 * Whether the service names another line than this phone remembers: one chosen on the web, on another phone, or here by
 * a choice whose answer never came.
 */
export function isChosenElsewhere(
  { username, selected_entity_id: serviceEntityId }: WebUser = {},
  { user, selectedEntity }: IdentityState,
) {
  const remembered = findSelection(selectedEntity, username)?.selectedEntityId ?? user?.webUser.selected_entity_id;
  return Boolean(serviceEntityId && remembered && serviceEntityId !== String(remembered)); // in some records ids are numbers
}

/** The other users of the phone keep theirs. */
export const replaceSelection = (selectedEntity: SelectedEntity[], selected: SelectedEntity) => [
  ...selectedEntity.filter(({ username }) => username !== selected.username),
  selected,
];

/** The fields by which a selection names its line. */
const lineIn = ({ subscriber, orbSubscriber }: ContactRole): Partial<ContactRole> =>
  subscriber
    ? { subscriber: { subscriberNumber: subscriber.subscriberNumber, serialNumber: subscriber.serialNumber } }
    : { orbSubscriber };

/** The record of a line chosen on this way through the hierarchy, from the top entity down to the billing account. */
export function createSelection(path: ContactRole[], line: ContactRole, username?: string): SelectedEntity {
  const [{ children, ...top }, ...below] = path;
  return Object.assign({}, top, ...below.map(classObject), lineIn(line), {
    username,
    selectedEntityId: line.entityId,
  });
}

/** The record of a line that the user holds a role on. */
export const createOwnLineSelection = (line: ContactRole, username?: string): SelectedEntity => ({
  ...line,
  username,
  selectedEntityId: line.entityId,
});

/** The billing account whose lines a selection was made from; none for a line that the user holds a role on. */
export function findBillingAccount(
  selection: SelectedEntity,
  contactRoles: ContactRole[] = [],
): ContactRole | undefined {
  const { username, selectedEntityId, isOnlyLine, subscriber, orbSubscriber, ...entity } = selection;
  const { ban, orb_ban_extension } = entity;
  if (!ban && !orb_ban_extension) return undefined;
  // A selection begins with the top entity: the service wants the account itself.
  const isOwn = (role: ContactRole) => role.entityClass === 'BAN' && role.ban?.crmBanObjid === ban?.crmBanObjid;
  return (ban?.crmBanObjid && contactRoles.find(isOwn)) || entity;
}

/** A line among the cards of the tray. */
export interface TrayIdentity {
  itemTitle: string;
  itemSubTitle: string;
  itemImage: string;
  itemExtraData: ContactRole;
  /** Its figures are what the dashboard shows. */
  isCurrent?: boolean;
  navigation: { action: 'selectedEntityRequest' };
}

const CABLE_IMAGES: [RegExp, string][] = [
  [/internet/, 'orbRouterHifi'],
  [/fixed|business|telecom/, 'orbFixedLine'],
  [/digital|standard/, 'orbTv'],
];

export const mapOrbItemImage = (family = '') =>
  CABLE_IMAGES.find(([words]) => words.test(family.toLowerCase()))?.[1] ?? 'orbMobile';

export function constructTrayItem(line: ContactRole, isORB: boolean): TrayIdentity {
  const number = getSubscriberNumber(line) ?? '';
  const family = line.orbSubscriber?.productCatalog?.family ?? '';
  return {
    ...(isORB
      ? { itemTitle: family, itemSubTitle: number, itemImage: mapOrbItemImage(family) }
      : { itemTitle: number, itemSubTitle: '', itemImage: 'mobileIcon' }),
    itemExtraData: line,
    navigation: { action: 'selectedEntityRequest' },
  };
}

interface TrayLines {
  username?: string;
  selectedEntity: SelectedEntity[];
  identityHierarchy: ContactRole[] | null;
  subscribers: ContactRole[];
  previousSubscribers: ContactRole[];
}

/** The user's lines in front of the tray's own cards: the present one, then the others, the last of the list first. */
export function addSubscribersToTray<Item>(items: Item[], { username, selectedEntity, ...known }: TrayLines) {
  const selection = findSelection(selectedEntity, username);
  if (!selection) return items;
  const isCurrentLine = (line: ContactRole) => isSameSubscriber(line, selection);
  const ownLines = (known.identityHierarchy ?? []).filter(({ entityClass }) => entityClass === 'Subscriber');
  const lines = [ownLines, known.subscribers].find((list) => list.some(isCurrentLine)) ?? known.previousSubscribers;
  const currentLine = lines.find(isCurrentLine) ?? selection;
  const others = lines.filter((line) => line !== currentLine).reverse();
  const [first, ...rest] = [currentLine, ...others].map((line) => constructTrayItem(line, isORBUser(selection)));
  return [{ ...first, isCurrent: true }, ...rest, ...items];
}

function withoutCountry({ subscriber, ...entity }: ContactRole): ContactRole {
  if (!subscriber) return entity;
  const serialNumber = getSubscriberNumber({ subscriber })?.replace(/^40(?=\d{9}$)/, '') ?? '';
  return { ...entity, subscriber: { ...subscriber, serialNumber } };
}

/** The identity request for a line pressed in the tray, which offers lines only to who has chosen one before. */
export function createIdentityRequest(line: ContactRole, selectedEntity: SelectedEntity[], username?: string) {
  const previousSelection = findSelection(selectedEntity, username);
  const isORB = previousSelection !== undefined && isORBUser(previousSelection);
  const data = isORB ? line : withoutCountry(line);
  const base = previousSelection && (line.ban || previousSelection.ban || isORB) ? previousSelection : data;
  const { subscriber, orbSubscriber } = data;
  const selected = { ...base, ...(subscriber ? { subscriber } : { orbSubscriber }), username };
  return { data, selected: { ...selected, selectedEntityId: line.entityId } };
}
