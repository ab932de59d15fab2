import type { ContactRole } from './contactRoles';
import { createOwnLineSelection, createSelection } from './subscriberService';
import { addSubscribersToTray, createIdentityRequest } from './trayLines';

const ban: ContactRole = { entityId: 'B', entityClass: 'BAN', ban: { crmBanFaId: '44', crmBanObjid: '9' } };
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
