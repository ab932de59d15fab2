import { waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import type { Action } from 'redux';
import { httpError, mockApi, NO_RESPONSE } from '../../tools/mockApi';
import { createAppUser, type SignInData } from '../Customer/appUser';
import { buildHierarchy, type ContactRole } from '../Customer/contactRoles';
import { createOwnLineSelection, type SelectedEntity } from '../Customer/subscriberService';
import { hostBridge } from '../Platform/hostBridge';
import { initializeApi } from '../Services/providers';
import { request } from '../Services/request';
import { SessionManager } from '../Services/sessionManager';
import { createStore } from '../Shell/createStore';
import { AppActions } from '../Store/app';
import { AuthActions } from '../Store/auth';
import { DashboardActions } from '../Store/dashboard';
import { IdentityActions } from '../Store/identity';
import { anything } from '../Store/schema';
import { TopUpActions } from '../Store/topUp';

const LINES = 'post bans/subscribers';
const CHOICE = 'post selectedidentity/sca';
const ROLES = 'get contact-roles';

const line = (serialNumber: string, parentEntityId = 'B'): ContactRole => ({
  entityId: `S-${serialNumber}`,
  parentEntityId,
  entityClass: 'Subscriber',
  subscriber: { serialNumber, subscriberNumber: serialNumber.slice(-2), primResourceTp: 'GN' },
});
const ban = (entityId: string, above: Partial<ContactRole> = {}): ContactRole => ({
  ...above,
  entityId,
  entityClass: 'BAN',
  ban: { crmBanFaId: `44-${entityId}`, crmBanObjid: `9-${entityId}` },
});
const [first, second] = [line('40700100104'), line('40700100114')];
const account: ContactRole = { entityId: 'A', entityClass: 'Account', account: { name: 'Firma' } };
const cable: ContactRole = {
  entityId: 'O',
  entityClass: 'ORBBANExtension',
  roleName: 'Fixed Contract Owner',
  orb_ban_extension: { banId: '55', extensionId: '1' },
};
const television: ContactRole = {
  entityId: 'T',
  entityClass: 'ORBSubscriber',
  roleName: 'Fixed Contract Owner',
  orbSubscriber: { serialNo: '71' },
};

const tokens = { accessToken: 'a2', refreshToken: 'r2' };
const choiceResponse = (legacyRole: object) => ({
  payload: { tokens, response: { legacyRole, ancestors: { ban: {} } } },
});
const service = {
  [LINES]: [first, second],
  [CHOICE]: choiceResponse({ qlPhoneNumber: '0700100114', qlCustomerType: 'postpaid' }),
};

const toSelectedEntity = (
  entity: ContactRole,
  { entityId, subscriber, orbSubscriber }: ContactRole,
  username = 'ana',
) => ({ ...entity, subscriber, orbSubscriber, username, selectedEntityId: entityId }) as SelectedEntity;

interface Start {
  contactRoles?: ContactRole[];
  selectedEntity?: SelectedEntity[];
  /** The line that the sign-in service names. */
  selected?: ContactRole;
  isConnected?: boolean;
  hasFigures?: boolean;
  /** The sign-in service said nothing. */
  isInDoubt?: boolean;
  answered?: object;
}

/** Else what waits for a connection would wait for ever. */
let logOut = () => {};
afterEach(() => logOut());

/** A start of somebody with a password. */
function startApp({ contactRoles, selectedEntity = [], selected, answered, ...more }: Start) {
  const { isConnected = true, hasFigures = true, isInDoubt = false } = more;
  const calls = mockApi({ ...service, ...answered });
  const store = createStore();
  logOut = () => store.dispatch(AuthActions.userLogoutSuccess());
  const userData: SignInData = {
    ...{ accessToken: 'a', refreshToken: 'r', isSeamless: false, contactRoles, legacyRole: { qlPhoneNumber: '1' } },
    webUser: { username: 'ana', selected_entity_id: selected?.entityId },
  };
  const user = createAppUser(userData);
  store.dispatch(AuthActions.selectedIdentitySuccess({ user, selected: selectedEntity, isAssociating: false }));
  store.dispatch(AuthActions.userLogoutSuccess());
  store.dispatch(AppActions.changeNetworkStatus(isConnected));
  store.dispatch(DashboardActions.resetDashboard()); // as the landing screen does
  if (isInDoubt) store.dispatch(AuthActions.doubtLine(true));
  store.dispatch(AuthActions.loginSuccess({ userData }, { id: '' }, true));
  if (hasFigures) store.dispatch(DashboardActions.loadDashboardFailure());
  initializeApi();
  const sent = () => calls.filter(({ call }) => [LINES, CHOICE].includes(call));
  return { store, sent, respond: (more: object) => mockApi({ ...service, ...more }) };
}

beforeEach(() => jest.spyOn(console, 'error').mockImplementation());

const [ASKED, SILENT] = [true, false];
test.each<[string, Start, boolean, object[]]>([
  ['a lone line is chosen', { contactRoles: [first] }, SILENT, [{ entityId: first.entityId, refreshToken: 'r' }]],
  ['one of several is asked for', { contactRoles: [first, second] }, ASKED, []],
  [
    'the line of the last time is chosen',
    { contactRoles: [ban('B'), ban('C')], selected: second, selectedEntity: [toSelectedEntity(ban('B'), second)] },
    SILENT,
    [ban('B'), second],
  ],
  [
    'it is found by its number, however that was kept',
    {
      contactRoles: [ban('B'), ban('C')],
      selected: second,
      selectedEntity: [toSelectedEntity(ban('B'), { ...line('700100114'), entityId: second.entityId })],
    },
    SILENT,
    [ban('B'), second],
  ],
  [
    'it is found by its id, though an older record has that as a number',
    {
      contactRoles: [first, { ...second, entityId: '7' }],
      selected: { ...second, entityId: '7' },
      selectedEntity: [{ ...createOwnLineSelection(second, 'ana'), selectedEntityId: 7 as never }],
    },
    SILENT,
    [{ subscriber: second.subscriber }],
  ],
  [
    'a company is asked for the billing account, not for its top entity',
    {
      contactRoles: [account, ban('B', { parentEntityId: 'A' })],
      selected: first,
      selectedEntity: [toSelectedEntity({ ...account, ban: ban('B').ban }, first)],
    },
    SILENT,
    [ban('B', { parentEntityId: 'A' }), first],
  ],
  [
    'a line that the operator has removed is asked for again',
    {
      contactRoles: [ban('B'), ban('C')],
      selected: second,
      selectedEntity: [toSelectedEntity(ban('B'), second)],
      answered: { [LINES]: [first] },
    },
    ASKED,
    [ban('B')],
  ],
  [
    'another user’s line is not taken',
    {
      contactRoles: [ban('B'), ban('C')],
      selected: second,
      selectedEntity: [toSelectedEntity(ban('B'), second, 'dan')],
    },
    ASKED,
    [],
  ],
  ['somebody who is no customer is asked nothing', {}, SILENT, []],
])('at a start %s', async (_, given, isAsked, expected) => {
  const { store, sent } = startApp(given);
  await waitFor(() => expect(sent().map(({ body }) => body)).toMatchObject(expected));
  const isChosen = expected.length > 0 && !isAsked;
  await waitFor(() =>
    expect(store.getState()).toMatchObject({
      auth: { isIdentitySelected: isChosen, loading: false },
      identity: { isSelectorShown: isAsked },
    }),
  );
});

test('a line was chosen elsewhere: that of the phone counts all the same, and the customer is asked once', async () => {
  const { store, sent } = startApp({
    contactRoles: [first, second],
    selected: first,
    selectedEntity: [createOwnLineSelection(second, 'ana')],
  });
  const expected = { auth: { isIdentitySelected: true }, identity: { isSelectorShown: true } };
  await waitFor(() => expect(store.getState()).toMatchObject(expected));
  expect(sent().map(({ body }) => body)).toMatchObject([{ entityId: second.entityId }]);
  store.dispatch(IdentityActions.leaveSelector());
  await new Promise(setImmediate);
  expect(store.getState().identity.isSelectorShown).toBe(false);
});

test('where nobody said for whom the session acts, a line is chosen before anything is read', async () => {
  let give = (_: unknown) => {};
  const { store, respond } = startApp({ ...remembered, isConnected: false, hasFigures: false, isInDoubt: true });
  const calls = respond({ [CHOICE]: new Promise((resolve) => (give = resolve)), 'get bill': {} });
  store.dispatch(AppActions.changeNetworkStatus(true));
  const bill = request('MW', { url: 'bill' }, anything);
  await waitFor(() => expect(calls.map(({ call }) => call)).toEqual([LINES, CHOICE]));
  give(choiceResponse({ qlPhoneNumber: '1' }));
  await bill;
  expect(store.getState().auth.isIdentitySelected).toBe(true);
});

const twoLines = {
  contactRoles: [first, second],
  selected: second,
  selectedEntity: [createOwnLineSelection(second, 'ana')],
};
const ofAccount = { contactRoles: [ban('B')], selected: second, selectedEntity: [toSelectedEntity(ban('B'), second)] };
test.each<[string, Start, boolean]>([
  ['one of several lines is neither read nor paid for', twoLines, false],
  ['one of several of a billing account isn’t either', ofAccount, false],
  ['a lone line is', { contactRoles: [first] }, true],
  ['the only line of a billing account is', { ...ofAccount, answered: { [LINES]: [second] } }, true],
])('while nobody can say for whom the session acts, %s', async (_, given, isSent) => {
  const isDown = { [CHOICE]: httpError(503, {}), [LINES]: httpError(503, {}) };
  const { store, respond } = startApp(given);
  await waitFor(() => expect(store.getState().auth.isIdentitySelected).toBe(true));
  store.dispatch(AuthActions.doubtLine(true));
  const pay = () => request('MW', { method: 'post', url: 'pay' }, anything);
  const outcome = async () => {
    const calls = respond({ ...isDown, 'post pay': {} });
    await pay().catch(({ isSent }) => expect(isSent).toBe(false));
    return calls.some(({ call }) => call === 'post pay');
  };
  expect(await outcome()).toBe(isSent);
  respond({ 'post pay': {} });
  await pay(); // the next press tells the service first
});

test.each<[string, Record<string, unknown>, object]>([
  ['is silent', { [CHOICE]: NO_RESPONSE }, service],
  ['is refused', { [CHOICE]: httpError(500, {}) }, { [CHOICE]: httpError(500, {}), 'get userinfo/': { webUser: {} } }],
])('where the choice for a line in doubt %s, the next press is carried out', async (_, before, after) => {
  const { store } = startApp(twoLines);
  await waitFor(() => expect(store.getState().auth.isIdentitySelected).toBe(true));
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
  store.dispatch(AuthActions.doubtLine(true));
  mockApi(before);
  const pay = () => request('MW', { method: 'post', url: 'pay' }, anything);
  const isSent = pay().catch((error) => error.isSent);
  await jest.advanceTimersByTimeAsync(20_000);
  expect(await isSent).toBe(false);
  const calls = mockApi({ ...after, 'post pay': {} });
  const paid = pay();
  await jest.advanceTimersByTimeAsync(1000);
  await paid;
  jest.useRealTimers();
  expect(calls.filter(({ call }) => call === 'post pay')).toHaveLength(1);
});

test('after a log-out nobody asks on for whom the session acts', async () => {
  const { store } = startApp(twoLines);
  await waitFor(() => expect(store.getState().auth.isIdentitySelected).toBe(true));
  store.dispatch(AuthActions.doubtLine(true));
  let give = (_: unknown) => {};
  const calls = mockApi({ [CHOICE]: new Promise((resolve) => (give = resolve)) });
  const bill = request('MW', { url: 'bill' }, anything).catch((error) => error);
  await waitFor(() => expect(calls).toHaveLength(1));
  store.dispatch(AuthActions.userLogoutRequest());
  give(service[CHOICE]);
  expect(await bill).toMatchObject({ isSent: false });
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(calls.map(({ call }) => call).filter((call) => call !== 'post logout/sca')).toEqual([CHOICE]);
});

/** The customer comes back from elsewhere, and the service names this line, if it answers. */
async function returnToApp(named?: Promise<ContactRole>, answered = {}, before?: Action) {
  const heard = jest.spyOn(AppState, 'addEventListener');
  const { store, respond } = startApp(twoLines);
  await waitFor(() => expect(store.getState().auth.isIdentitySelected).toBe(true));
  const webUser = ({ entityId }: ContactRole) => ({ username: 'ana', contact_id: 'C-1', selected_entity_id: entityId });
  if (before) store.dispatch(before);
  const calls = respond({
    'get userinfo/': named?.then((line) => ({ webUser: webUser(line) })),
    'get bill': {},
    ...answered,
  });
  for (const state of ['inactive', 'background', 'active'] as const)
    for (const [, tell] of heard.mock.calls) tell(state);
  return { store, calls, respond };
}

test('who comes back in a dead spot need press nothing once it is over', async () => {
  const { store, respond } = await returnToApp(undefined, { [CHOICE]: httpError(503, {}) });
  await expect(request('MW', { url: 'bill' }, anything)).rejects.toMatchObject({ isSent: false });
  respond({});
  await waitFor(() => {
    store.dispatch(AppActions.changeNetworkStatus(true)); // again, should the last call still fail meanwhile
    expect(store.getState().auth.isLineDoubted).toBe(false);
  });
});

test.each<[string, Promise<ContactRole> | undefined, boolean]>([
  ['another line was chosen on the web', Promise.resolve(first), true],
  ['nobody says for whom the session acts', undefined, false],
])('after a while in the background %s: the line is chosen before anything is read', async (_, named, isAsked) => {
  const { store, calls } = await returnToApp(named);
  await request('MW', { url: 'bill' }, anything);
  const order = calls.filter(({ call }) => [CHOICE, 'get bill'].includes(call));
  expect(order).toMatchObject([{ call: CHOICE, body: { entityId: second.entityId } }, { call: 'get bill' }]);
  await waitFor(() => expect(store.getState().identity.isSelectorShown).toBe(isAsked));
});

test('a line was chosen on the web: the bank’s page stays for whoever comes back from the bank’s app', async () => {
  const { store, calls } = await returnToApp(Promise.resolve(first), {}, TopUpActions.showTopUpModal(true));
  await request('MW', { url: 'bill' }, anything);
  const order = calls.filter(({ call }) => [CHOICE, 'get bill'].includes(call));
  expect(order).toMatchObject([{ call: CHOICE, body: { entityId: second.entityId } }, { call: 'get bill' }]);
  expect(store.getState()).toMatchObject({ topUp: { isModalVisible: true } });
});

test('who chooses a line right after the return isn’t asked about the former', async () => {
  let give = (_: ContactRole) => {};
  const { store, calls } = await returnToApp(new Promise((resolve) => (give = resolve)));
  store.dispatch(choiceOf(first));
  await waitFor(() => expect(store.getState().auth.isIdentitySelected).toBe(true));
  give(second);
  await request('MW', { url: 'bill' }, anything);
  expect(calls.filter(({ call }) => call === CHOICE)).toMatchObject([{ body: { entityId: first.entityId } }]);
  expect(store.getState().identity.isSelectorShown).toBe(false);
});

test('a number that its customer has no more is not chosen again', async () => {
  const { store, sent } = startApp({
    contactRoles: [first],
    selected: first,
    selectedEntity: [createOwnLineSelection(second, 'ana')],
  });
  await waitFor(() => expect(store.getState().auth.isIdentitySelected).toBe(true));
  expect(sent().map(({ body }) => body)).toMatchObject([{ entityId: first.entityId }]);
});

test('the figures are asked for first: with a choice their calls would be refused and sent once more', async () => {
  const { store, sent } = startApp({ contactRoles: [first], hasFigures: false });
  await new Promise(process.nextTick);
  expect(sent()).toEqual([]);
  store.dispatch(DashboardActions.loadDashboardFailure());
  await waitFor(() => expect(sent()).toHaveLength(1));
});

const remembered = {
  contactRoles: [ban('B'), ban('C')],
  selected: second,
  selectedEntity: [toSelectedEntity(ban('B'), second)],
};

test.each([
  ['refused list', { [LINES]: httpError(500, {}) }],
  ['refused choice', { [CHOICE]: httpError(404, {}) }],
])('at a start a %s forgets the line of the last time', async (_, answered) => {
  const { store } = startApp({ ...remembered, answered });
  await waitFor(() => expect(store.getState().auth).toMatchObject({ error: true, selectedEntity: [] }));
});

test.each<[string, boolean, object]>([
  ['a connection', false, {}],
  ['an answer', true, { [LINES]: undefined }],
  ['a service', true, { [CHOICE]: httpError(503, {}) }],
])(
  'a start without %s keeps the line, and chooses it when the connection is back',
  async (_, isConnected, answered) => {
    const { store, sent, respond } = startApp({ ...remembered, isConnected, answered });
    await waitFor(() => expect(sent().length > 0).toBe(isConnected));
    await new Promise(process.nextTick);
    expect(store.getState().auth).toMatchObject({ error: false, selectedEntity: [{ username: 'ana' }] });
    respond({});
    await waitFor(() => {
      store.dispatch(AppActions.changeNetworkStatus(true)); // again, should the last call still fail meanwhile
      expect(store.getState().auth.isIdentitySelected).toBe(true);
    });
  },
);

test.each<[string, object, object[]]>([
  ['without a connection keeps', { [LINES]: undefined, [CHOICE]: undefined }, [{ username: 'ana' }]],
  ['that the service refuses forgets', { [LINES]: httpError(500, {}), [CHOICE]: httpError(500, {}) }, []],
])('another choice %s the present line', async (_, answered, selectedEntity) => {
  for (const next of [
    AuthActions.subscribersRequest(ban('B')),
    AuthActions.selectedIdentityRequest({ data: first, selected: toSelectedEntity(ban('B'), first) }),
  ]) {
    const { store, respond } = startApp(remembered);
    await waitFor(() => expect(store.getState().auth.isIdentitySelected).toBe(true));
    respond(answered);
    store.dispatch(next);
    await waitFor(() => expect(store.getState().identity.hasFailed).toBe(true));
    expect(store.getState().auth.selectedEntity).toMatchObject(selectedEntity);
  }
});

test('whoever links a first service is a customer from then on', async () => {
  const webUser = { username: 'ana', contact_id: 'C-1' };
  const answered = { [ROLES]: [first], 'get userinfo/': { webUser, legacyUser: { qlContactID: 'C-1' } } };
  const { store } = startApp({ answered });
  const { user } = store.getState().auth;
  if (user) store.dispatch(AuthActions.associateServicesRequest({ user }));
  await waitFor(() => expect(store.getState().auth.isIdentitySelected).toBe(true));
  expect(store.getState().auth.user).toMatchObject({ webUser, legacyUser: { qlContactID: 'C-1' } });
});

const named = (number: string, accessToken: string) => ({
  payload: {
    tokens: { accessToken, refreshToken: `r-${accessToken}` },
    response: { legacyRole: { qlPhoneNumber: number, qlSid: number } },
  },
});
const choiceOf = (one: ContactRole) =>
  AuthActions.selectedIdentityRequest({ data: one, selected: toSelectedEntity(ban('B'), one) });

test.each<[string, object, { number: string; token: string; hasFailed: boolean }]>([
  ['the newer counts', named('40700100114', 'b'), { number: '40700100114', token: 'b', hasFailed: false }],
  ['where it fails, the older', httpError(500, {}), { number: '40700100104', token: 'a', hasFailed: true }],
  [
    'where new tokens don’t help it either, the older with these',
    httpError(401, {}),
    { number: '40700100104', token: 'renewed', hasFailed: true },
  ],
])('another line is chosen while the first choice is slow: %s', async (_, response, expected) => {
  const { store } = startApp(remembered);
  await waitFor(() => expect(store.getState().auth.isIdentitySelected).toBe(true));
  let give = (_: unknown) => {};
  const slow = mockApi({ [CHOICE]: new Promise((resolve) => (give = resolve)) });
  store.dispatch(choiceOf(first));
  await waitFor(() => expect(slow).toHaveLength(1));
  const later = mockApi({
    [CHOICE]: response,
    'post refresh/sca': { accessToken: 'renewed', refreshToken: 'r3' },
  });
  store.dispatch(choiceOf(line('40700100124')));
  store.dispatch(choiceOf(second));
  await new Promise(setImmediate);
  expect(later).toEqual([]);
  give(named('40700100104', 'a'));
  const acting = () => {
    const { auth, identity } = store.getState();
    const { legacyRole, accessToken } = auth.user ?? {};
    return { number: legacyRole?.qlPhoneNumber, token: accessToken, hasFailed: identity.hasFailed };
  };
  await waitFor(() => expect(acting()).toEqual(expected));
  expect(SessionManager.TOKEN_SESSSION).toBe(expected.token);
  expect(later.filter(({ call }) => call === CHOICE)).toHaveLength(expected.token === 'renewed' ? 2 : 1);
});

test('an overtaken choice that is answered late brings no dead tokens, and nobody reads its line’s figures', async () => {
  const { store } = startApp(remembered);
  await waitFor(() => expect(store.getState().auth.isIdentitySelected).toBe(true));
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
  let giveFirst = (_: unknown) => {};
  mockApi({ [CHOICE]: new Promise((resolve) => (giveFirst = resolve)) });
  store.dispatch(choiceOf(first));
  await jest.advanceTimersByTimeAsync(0);
  mockApi({ [CHOICE]: named('40700100114', 'b') });
  store.dispatch(choiceOf(second));
  await jest.advanceTimersByTimeAsync(20_000);
  expect(SessionManager.TOKEN_SESSSION).toBe('b');

  let giveAgain = (_: unknown) => {};
  const later = mockApi({ [CHOICE]: new Promise((resolve) => (giveAgain = resolve)), 'get bill': {} });
  giveFirst(named('40700100104', 'a'));
  await jest.advanceTimersByTimeAsync(0);
  expect(SessionManager.TOKEN_SESSSION).toBe('b');
  const bill = request('MW', { url: 'bill' }, anything);
  await jest.advanceTimersByTimeAsync(0);
  expect(later.map(({ call }) => call)).toEqual([CHOICE]);
  giveAgain(named('40700100114', 'c'));
  await jest.advanceTimersByTimeAsync(0);
  await bill;
  jest.useRealTimers();
  expect(SessionManager.TOKEN_SESSSION).toBe('c');
  expect(store.getState().auth.user?.legacyRole?.qlPhoneNumber).toBe('40700100114');
});

test('of two choices under way the newer brings the tokens, though the older is answered first', async () => {
  const { store } = startApp(remembered);
  await waitFor(() => expect(store.getState().auth.isIdentitySelected).toBe(true));
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
  const give: ((response: unknown) => void)[] = [];
  for (const one of [first, second]) {
    mockApi({ [CHOICE]: new Promise((resolve) => give.push(resolve)) });
    store.dispatch(choiceOf(one));
    await jest.advanceTimersByTimeAsync(20_000);
  }
  for (const response of [named('40700100104', 'a'), named('40700100114', 'b')]) {
    give.shift()?.(response);
    await jest.advanceTimersByTimeAsync(0);
  }
  jest.useRealTimers();
  expect(SessionManager.TOKEN_SESSSION).toBe('b');
  await waitFor(() => expect(store.getState().auth.user).toMatchObject({ accessToken: 'b' }));
});

const host = (call: 'setUserInfo' | 'setProfileHierarchy' | 'setSelectedNumberBan' | 'setSelectedMsisdn') =>
  jest.mocked(hostBridge[call]).mock.lastCall?.[0];

test('another mobile line: the whole app acts for it, and the host', async () => {
  const roles = [account, ban('B', { parentEntityId: 'A' })];
  const { store } = startApp({ contactRoles: roles, answered: { [LINES]: [first, second] } });
  store.dispatch(AuthActions.subscribersRequest(roles[1]));
  await waitFor(() => expect(store.getState().auth.subscribers).toEqual([first, second]));
  const selected = toSelectedEntity({ ...account, ban: ban('B').ban }, second);
  store.dispatch(AuthActions.selectedIdentityRequest({ data: second, selected }));
  await waitFor(() => expect(store.getState().auth.postIdentity).toBe(true));

  const { auth, identity } = store.getState();
  expect(auth).toMatchObject({ selectedEntity: [selected], previousSubscribers: [first, second], loading: false });
  expect(auth.user).toMatchObject({
    ...tokens,
    legacyRole: { qlPhoneNumber: '40700100114', customerType: 'postpaid' },
    legacyUser: { qlFixedBan: '9-B' },
    webUser: { username: 'ana', selected_entity_id: second.entityId },
  });
  expect(identity.isSelectorShown).toBe(false);
  expect(SessionManager.TOKEN_SESSSION).toBe('a2');
  expect(JSON.parse(host('setUserInfo') ?? '')).toMatchObject({ accessToken: 'a2', legacyUser: { qlFixedBan: '9-B' } });
  expect(JSON.parse(host('setProfileHierarchy') ?? '')).toEqual(ban('B').ban);
  expect([host('setSelectedNumberBan'), host('setSelectedMsisdn')]).toEqual(['44-B', '40700100114']);
});

test('a cable line has the number of its customer, whatever it was chosen from', async () => {
  const orbLegacyRole = { orbCustomerType: 'postpaid', orbCustomerMobilePhone: '40700100101', qlEntityID: 'T' };
  const response = { payload: { tokens, response: { orbLegacyRole, orbAncestors: { orb_ban_extension: {} } } } };
  const { store } = startApp({ contactRoles: [cable], answered: { [CHOICE]: response } });
  store.dispatch(
    AuthActions.selectedIdentityRequest({ data: television, selected: toSelectedEntity(cable, television) }),
  );
  await waitFor(() => expect(store.getState().auth.postIdentity).toBe(true));
  expect(store.getState().auth.user).toMatchObject({
    legacyRole: { qlPhoneNumber: '40700100101', customerType: 'postpaid', qlEntityID: 'T' },
    ancestors: { orb_ban_extension: {} },
  });
  expect([host('setProfileHierarchy'), host('setSelectedNumberBan')]).toEqual(['null', '55']);
});

test.each<[string, ContactRole[], object]>([
  [
    'a billing account: its line is asked for',
    [ban('B'), ban('C')],
    { auth: { newBANAdded: true, isAssociating: true }, identity: { isSelectorShown: true } },
  ],
  [
    'a line: it is chosen',
    [ban('B'), second],
    {
      auth: { isAssociating: true, selectedEntity: [{ selectedEntityId: second.entityId }] },
      identity: { isSelectorShown: false },
    },
  ],
  [
    'nothing: all stays as it was',
    [ban('B')],
    { auth: { loading: false, selectedEntity: [{ selectedEntityId: first.entityId }] } },
  ],
])('linked on the association page: %s', async (_, fresh, expected) => {
  const { store } = startApp({
    contactRoles: [ban('B')],
    selected: first,
    selectedEntity: [toSelectedEntity(ban('B'), first)],
    answered: { [ROLES]: fresh },
  });
  await waitFor(() => expect(store.getState().auth.isIdentitySelected).toBe(true));
  const { user } = store.getState().auth;
  if (user) store.dispatch(AuthActions.associateServicesRequest({ user }));
  await waitFor(() => expect(store.getState()).toMatchObject(expected));
  expect(store.getState().identity.identityHierarchy).toEqual(buildHierarchy(fresh));
});
