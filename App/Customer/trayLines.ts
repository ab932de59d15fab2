import type { ContactRole } from './contactRoles';
import {
  findSelection,
  getSubscriberNumber,
  isORBUser,
  isSameSubscriber,
  type SelectedEntity,
} from './subscriberService';

export interface TrayIdentity {
  itemTitle: string;
  itemSubTitle: string;
  itemImage: string;
  itemExtraData: ContactRole;
  isCurrent?: boolean;
  navigation: { action: 'selectedEntityRequest' };
}

const CABLE_IMAGES: [RegExp, string][] = [
  [/internet/, 'orbRouterHifi'],
  [/fixed|business|telecom/, 'orbFixedLine'],
  [/digital|standard/, 'orbTv'],
];

export const mapOrbItemImage = (family = '') =>
  CABLE_IMAGES.find(([pattern]) => pattern.test(family.toLowerCase()))?.[1] ?? 'orbMobile';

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

/** Puts the user's lines before the other cards: the current line first, then the others in reverse order. */
export function addSubscribersToTray<Item>(items: Item[], { username, selectedEntity, ...lineLists }: TrayLines) {
  const selection = findSelection(selectedEntity, username);
  if (!selection) return items;
  const isCurrentLine = (line: ContactRole) => isSameSubscriber(line, selection);
  const ownLines = (lineLists.identityHierarchy ?? []).filter(({ entityClass }) => entityClass === 'Subscriber');
  const lines =
    [ownLines, lineLists.subscribers].find((list) => list.some(isCurrentLine)) ?? lineLists.previousSubscribers;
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

/** Creates the request for selecting a line in the tray. */
export function createIdentityRequest(line: ContactRole, selectedEntity: SelectedEntity[], username?: string) {
  const previousSelection = findSelection(selectedEntity, username);
  const isORB = previousSelection !== undefined && isORBUser(previousSelection);
  const data = isORB ? line : withoutCountry(line);
  const base = previousSelection && (line.ban || previousSelection.ban || isORB) ? previousSelection : data;
  const { subscriber, orbSubscriber } = data;
  const selected = { ...base, ...(subscriber ? { subscriber } : { orbSubscriber }), username };
  return { data, selected: { ...selected, selectedEntityId: line.entityId } };
}
