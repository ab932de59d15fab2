import type { ContactRole } from './contactRoles';
import { findOnlyPathToAccount, getEntityImage, getEntityTitle } from './identityHierarchyHelper';
import {
  addSubscribersToTray,
  createIdentityRequest,
  createOwnLineSelection,
  createSelection,
  findBillingAccount,
} from './subscriberService';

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
const mobile = (serialNumber: string): ContactRole => ({
  entityId: `S${serialNumber.slice(-2)}`,
  entityClass: 'Subscriber',
  subscriber: { serialNumber, subscriberNumber: '7', primResourceTp: 'GN' },
});
const cableLine = (serialNo: string, family: string): ContactRole => ({
  ...{ entityId: serialNo, entityClass: 'ORBSubscriber', roleName: 'Fixed Contract Owner' },
  orbSubscriber: { serialNo, productCatalog: { family } },
});
const [first, second, third] = ['40700100104', '40700100114', '40700100124'].map(mobile);

test.each([
  ['Grup', 'icInternetGlobeCountry', holding],
  ['Firma', 'icAccount', account],
  ['44', 'icBan', ban],
  ['55-1', 'icUsers', cable],
  ['40700100104', 'icLandlineOrCallMinutes', first],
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
  ['no billing account if there is only a line', { ...account, children: [first] }, undefined],
])('finds %s', (_, entity, expected) => {
  expect(findOnlyPathToAccount(entity)?.map(({ entityId }) => entityId)).toEqual(expected);
});

test('keeps the whole path in a selection, and finds its billing account again', () => {
  const selection = createSelection([{ ...holding, children: [account] }, account, ban], first, 'ana');
  expect(selection).toEqual({
    ...{ ...holding, account: account.account, ban: ban.ban },
    ...{ subscriber: { serialNumber: '40700100104', subscriberNumber: '7' }, username: 'ana', selectedEntityId: 'S04' },
  });
  expect(findBillingAccount(selection, [holding, account, ban])).toBe(ban);
});

const getTrayTitles = (lines: {
  selected?: ContactRole;
  hierarchy?: ContactRole[];
  current?: ContactRole[];
  previous?: ContactRole[];
}) =>
  addSubscribersToTray(['TV'], {
    username: 'ana',
    selectedEntity: lines.selected ? [createOwnLineSelection(lines.selected, 'ana')] : [],
    identityHierarchy: lines.hierarchy ?? null,
    subscribers: lines.current ?? [],
    previousSubscribers: lines.previous ?? [],
  }).map((item) => (typeof item === 'string' ? item : item.itemTitle));

const numberOf = ({ subscriber }: ContactRole) => subscriber?.serialNumber;
test.each([
  ['no line before one is selected', { current: [first] }, []],
  ['the current line first', { selected: second, current: [first, second, third] }, [second, third, first]],
  [
    'the current line once, whatever the format of its number',
    { selected: mobile('700100114'), current: [first, second] },
    [second, first],
  ],
  [
    'the lines from which the current one was selected',
    { selected: second, current: [third], previous: [first, second] },
    [second, first],
  ],
  ['the user’s own lines', { selected: first, hierarchy: [first, ban, third], current: [second] }, [first, third]],
  ['a current line that no longer exists', { selected: third, previous: [first, second] }, [third, second, first]],
])('shows in the tray: %s', (_, lines, expected) => {
  expect(getTrayTitles(lines)).toEqual([...expected.map(numberOf), 'TV']);
});

test('accepts a line whose phone number the service sends as a number', () => {
  const line = { ...second, subscriber: { serialNumber: 40700100114 as unknown as string } };
  expect(getTrayTitles({ selected: second, current: [first, line] })).toEqual([...[second, first].map(numberOf), 'TV']);
  expect(
    createIdentityRequest(line, [createOwnLineSelection(first, 'ana')], 'ana').selected.subscriber?.serialNumber,
  ).toBe('700100114');
});

test('shows cable lines in the tray by their product', () => {
  const lines = [cableLine('71', 'TV Digital'), cableLine('72', 'Internet')];
  expect(getTrayTitles({ selected: lines[1], current: lines })).toEqual(['Internet', 'TV Digital', 'TV']);
  const unknown = cableLine('73', null as unknown as string);
  expect(getTrayTitles({ selected: lines[1], current: [...lines, unknown] })).toEqual([
    'Internet',
    '',
    'TV Digital',
    'TV',
  ]);
});

test('keeps the billing account when another line is selected in the tray, and does not change that line’s record', () => {
  const previous = createSelection([ban], first, 'ana');
  const { data, selected } = createIdentityRequest(second, [previous], 'ana');
  expect(data.subscriber?.serialNumber).toBe('700100114');
  expect(selected).toMatchObject({ ...ban, subscriber: { serialNumber: '700100114' }, selectedEntityId: 'S14' });
  expect(second.subscriber?.serialNumber).toBe('40700100114');
});
